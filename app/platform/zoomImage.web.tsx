import { type PointerEvent, useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { ZoomImageProps } from './zoomImage.types';
import { limitShift, limitZoom, zoomAfterDoubleTap } from './zoomRules';

const styles = StyleSheet.create({
  view: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
});

const surfaceStyle = { cursor: 'grab', touchAction: 'none', userSelect: 'none' } as const;

/** Zoomed with the wheel, two fingers or a double click, moved by dragging. */
export function ZoomImage(props: ZoomImageProps) {
  const { uri, width, height, minZoom = 1, maxZoom = 3, zoomStep = 1, inset = 0 } = props;
  const limits = { minZoom, maxZoom, zoomStep };
  const [{ zoom, x, y }, setPlace] = useState({ zoom: 1, x: 0, y: 0 });
  const surface = useRef<HTMLDivElement>(null);
  const pointers = useRef(new Map<number, { x: number; y: number }>());

  function move(byX: number, byY: number, zoomOf: (zoom: number) => number = (same) => same) {
    setPlace((before) => {
      const next = limitZoom(zoomOf(before.zoom), limits);
      return {
        zoom: next,
        x: limitShift(before.x + byX, width * next, width - 2 * inset),
        y: limitShift(before.y + byY, height * next, height - 2 * inset),
      };
    });
  }

  function distance() {
    const [first, second] = [...pointers.current.values()];
    return Math.hypot(first.x - second.x, first.y - second.y);
  }

  function handleMove(event: PointerEvent) {
    const before = pointers.current.get(event.pointerId);
    if (!before) return;
    const isPinch = pointers.current.size === 2;
    const apart = isPinch ? distance() : 1;
    pointers.current.set(event.pointerId, { x: event.clientX, y: event.clientY });
    if (isPinch) {
      const ratio = distance() / apart;
      move(0, 0, (value) => value * ratio);
    } else move(event.clientX - before.x, event.clientY - before.y);
  }

  const release = (event: PointerEvent) => pointers.current.delete(event.pointerId);

  // React listens to the wheel passively; the page would scroll along.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `move` reads nothing but the properties
  useEffect(() => {
    const element = surface.current;
    const handleWheel = (event: WheelEvent) => {
      event.preventDefault();
      const ratio = Math.exp(-event.deltaY / 500);
      move(0, 0, (value) => value * ratio);
    };
    element?.addEventListener('wheel', handleWheel, { passive: false });
    return () => element?.removeEventListener('wheel', handleWheel);
  }, [width, height, minZoom, maxZoom, inset]);

  return (
    <View style={[styles.view, { padding: inset }, props.style]}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the picture itself is what is announced */}
      <div
        ref={surface}
        style={surfaceStyle}
        onPointerDown={(event) => {
          event.currentTarget.setPointerCapture(event.pointerId);
          pointers.current.set(event.pointerId, { x: event.clientX, y: event.clientY });
        }}
        onPointerMove={handleMove}
        onPointerUp={release}
        onPointerCancel={release}
        onDoubleClick={() => move(0, 0, (value) => zoomAfterDoubleTap(value, limits))}
      >
        <View style={{ transform: [{ translateX: x }, { translateY: y }, { scale: zoom }] }}>
          <Image
            source={{ uri }}
            style={{ width, height }}
            resizeMode="contain"
            accessibilityRole="image"
            accessibilityLabel={props.accessibilityLabel}
            onLoad={props.onLoad}
            onError={props.onError}
          />
        </View>
      </div>
    </View>
  );
}
