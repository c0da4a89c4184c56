/*
 * Stacks an article's picture, a spinner, a shade and the caller's children in one frame, each
 * drawn over the one before, so that text lies on the shade. Two remembered addresses, the last
 * one settled and the last one failed, are compared with the current path to decide between
 * picture, spinner and placeholder.
 */
import { type ReactNode, useId, useState } from 'react';
import {
  ActivityIndicator,
  Image,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { fileIconsPath } from '@/core/records/fileTypes';
import { palette } from '@/core/theme';
import { useMedTheme } from '../theme/useMedTheme';

interface Props {
  path: string | undefined;
  /** How high the shade at its foot is, on which white text can be read. */
  shade: number;
  style: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** An article's picture, with a spinner while it loads and a placeholder when it can't be had. */
export function JournalPicture({ path, shade, style, children }: Props) {
  // By address, because a list hands the same card one article after another.
  const [settled, setSettled] = useState<string>();
  // Nothing has to be reset when the path changes. After 'a' has failed, a card that is given 'b'
  // finds failed !== 'b' and tries the new picture, with the spinner back until 'b' has settled.
  const [failed, setFailed] = useState<string>();
  const { backgroundColor } = useMedTheme();
  // An absent path and a failed one are treated alike, and both rule out the spinner, since
  // nothing is left to wait for.
  const isMissing = !path || failed === path;
  return (
    <View style={[styles.frame, { backgroundColor }, style]}>
      {isMissing ? (
        <EmptyPicture />
      ) : (
        <Image
          source={{ uri: path }}
          resizeMode="cover"
          style={StyleSheet.absoluteFill}
          onLoadEnd={() => setSettled(path)}
          onError={() => setFailed(path)}
        />
      )}
      {!isMissing && settled !== path && (
        <ActivityIndicator aria-hidden color={palette.primary} style={StyleSheet.absoluteFill} />
      )}
      <Shade height={shade} />
      {children}
    </View>
  );
}

/**
 * Takes its size from the parent and adds none, so the parent needs a height of its own. The image
 * is fitted whole into half of that width and height.
 */
export function EmptyPicture() {
  return (
    <View style={styles.empty}>
      <Image source={fileIconsPath.empty_image} resizeMode="contain" style={styles.emptyImage} />
    </View>
  );
}

/**
 * Darkens slowly at first and quickly near the foot. At a height of 90 the opacity reaches 0.3 at
 * 54 from the top and 1 at the bottom edge.
 */
function Shade({ height }: { height: number }) {
  // Each shade needs its own gradient id, because on the web ids belong to the whole page and a
  // reference would find the first match. The signs that React puts around its ids are stripped
  // for use in the url: ':r1:' becomes 'shader1'.
  const id = `shade${useId().replace(/\W/g, '')}`;
  return (
    <View style={[styles.shade, { height }]}>
      <Svg width="100%" height="100%" aria-hidden>
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
            <Stop offset={0} stopColor={palette.blackTwo} stopOpacity={0} />
            <Stop offset={0.6} stopColor={palette.blackTwo} stopOpacity={0.3} />
            <Stop offset={1} stopColor={palette.blackTwo} stopOpacity={1} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}

/**
 * The frame clips the picture to its own shape. The shade takes no touches, so they reach what
 * lies beneath it.
 */
const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  empty: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  emptyImage: { width: '50%', height: '50%' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});
