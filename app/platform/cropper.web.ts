import { dragFrame, type Frame, type Grip } from './cropFrame';
import { layerBar, layerButton, openLayer } from './layer.web';

const gripStyles: Record<Exclude<Grip, 'all'>, string> = {
  topLeft: 'left:-14px;top:-14px;cursor:nwse-resize',
  topRight: 'right:-14px;top:-14px;cursor:nesw-resize',
  bottomLeft: 'left:-14px;bottom:-14px;cursor:nesw-resize',
  bottomRight: 'right:-14px;bottom:-14px;cursor:nwse-resize',
};

/**
 * Lets the user choose a part of a picture with a frame of any shape. Answers with the part in the
 * picture's own pixels, or null when the user cancels.
 */
export function chooseCrop(picture: HTMLImageElement): Promise<Frame | null> {
  return new Promise((resolve) => {
    const finish = (part: Frame | null) => {
      layer.close();
      resolve(part);
    };
    const layer = openLayer('Edit Photo', () => finish(null));
    const room = document.createElement('div');
    room.style.cssText =
      'flex:1;min-height:0;margin:32px 24px 8px;display:flex;align-items:center;justify-content:center';
    layer.element.append(
      room,
      layerBar(
        layerButton('Cancel', false, () => finish(null)),
        layerButton('Choose', true, () => finish(partOf(frame))),
      ),
    );

    const scale = Math.min(
      room.clientWidth / picture.naturalWidth,
      room.clientHeight / picture.naturalHeight,
    );
    const shown = { width: picture.naturalWidth * scale, height: picture.naturalHeight * scale };
    const partOf = ({ left, top, width, height }: Frame): Frame => ({
      left: left / scale,
      top: top / scale,
      width: width / scale,
      height: height / scale,
    });

    const stage = document.createElement('div');
    stage.style.cssText = `position:relative;width:${shown.width}px;height:${shown.height}px`;
    picture.alt = '';
    picture.draggable = false;
    picture.style.cssText = 'width:100%;height:100%;display:block';
    const border = document.createElement('div');
    border.style.cssText =
      'position:absolute;box-sizing:border-box;border:2px solid #fff;cursor:move';
    // The shade around the frame covers the picture only.
    const shade = document.createElement('div');
    shade.style.cssText = 'position:absolute;inset:0;overflow:hidden;pointer-events:none';
    const hole = document.createElement('div');
    hole.style.cssText = 'position:absolute;box-shadow:0 0 0 100vmax #0009';
    shade.append(hole);
    stage.append(picture, shade, border);
    room.append(stage);

    let frame: Frame = { left: 0, top: 0, ...shown };
    const draw = () => {
      for (const { style } of [border, hole]) {
        style.left = `${frame.left}px`;
        style.top = `${frame.top}px`;
        style.width = `${frame.width}px`;
        style.height = `${frame.height}px`;
      }
    };
    const makeGrip = (element: HTMLElement, grip: Grip) => {
      element.onpointerdown = (start) => {
        start.stopPropagation();
        element.setPointerCapture(start.pointerId);
        const before = frame;
        element.onpointermove = (event) => {
          const [x, y] = [event.clientX - start.clientX, event.clientY - start.clientY];
          frame = dragFrame(before, grip, x, y, shown);
          draw();
        };
      };
      element.onpointerup = () => {
        element.onpointermove = null;
      };
    };
    makeGrip(border, 'all');
    for (const [grip, place] of Object.entries(gripStyles)) {
      const corner = document.createElement('div');
      corner.style.cssText = `position:absolute;width:28px;height:28px;${place}`;
      const dot = document.createElement('div');
      dot.style.cssText = 'width:12px;height:12px;margin:8px;border-radius:6px;background:#fff';
      corner.append(dot);
      makeGrip(corner, grip as Grip);
      border.append(corner);
    }
    draw();
  });
}
