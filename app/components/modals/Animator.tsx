import { Component, type ReactNode } from 'react';
import {
  Animated,
  PanResponder,
  type PanResponderGestureState,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

/** Where the sheet's top edge is, from the top of the window. */
export interface DrawerPosition {
  x: 0;
  y: number;
}

interface Props {
  currentPosition: DrawerPosition;
  setCurrentPosition: (position: DrawerPosition) => void;
  toggleThreshold: number;
  upPosition: DrawerPosition;
  downPosition: DrawerPosition;
  roundedEdges: boolean;
  shadow: boolean;
  containerHeight: number;
  backgroundColor: string;
  onExpanded: () => void;
  onCollapsed: () => void;
  stopDrag?: boolean;
  screenHeight: number;
  screenWidth: number;
  children: ReactNode;
}

type Gesture = Pick<PanResponderGestureState, 'dy'>;

/** Draws the sheet, follows the finger and runs the way between the two resting positions. */
export class Animator extends Component<Props> {
  position = new Animated.ValueXY(this.props.currentPosition);

  panResponder = PanResponder.create({
    onStartShouldSetPanResponder: () => !this.props.stopDrag,
    onPanResponderMove: (_event, gesture) => this._handlePanResponderMove(gesture),
    onPanResponderRelease: (_event, gesture) => this._handlePanResponderRelease(gesture),
    onPanResponderTerminate: () => this._resetPosition(),
  });

  override render() {
    const { containerHeight, screenHeight, screenWidth, backgroundColor } = this.props;
    const sheet: ViewStyle = {
      width: screenWidth,
      height: containerHeight + Math.sqrt(screenHeight),
      backgroundColor,
    };
    return (
      <Animated.View
        style={[
          styles.sheet,
          sheet,
          this.props.roundedEdges && styles.roundedEdges,
          this.props.shadow && styles.shadow,
          this.position.getLayout(),
        ]}
        {...this.panResponder.panHandlers}
      >
        {this.props.children}
      </Animated.View>
    );
  }

  _swipeInBounds({ dy }: Gesture): boolean {
    return this.props.currentPosition.y + dy > this.props.upPosition.y;
  }

  /** How far the sheet yields when it is pulled above its up position. */
  _calculateEase({ dy }: Gesture): number {
    return Math.min(Math.sqrt(-dy), Math.sqrt(this.props.screenHeight));
  }

  _transitionTo(position: DrawerPosition, callback: () => void): void {
    this.springTo(position);
    this.props.setCurrentPosition(position);
    callback();
  }

  _resetPosition(): void {
    this.springTo(this.props.currentPosition);
  }

  _handlePanResponderMove = (gesture: Gesture): void => {
    const { currentPosition, upPosition } = this.props;
    const y = this._swipeInBounds(gesture)
      ? currentPosition.y + gesture.dy
      : upPosition.y - this._calculateEase(gesture);
    this.position.setValue({ x: 0, y });
  };

  _handlePanResponderRelease = ({ dy }: Gesture): void => {
    const { toggleThreshold, currentPosition, downPosition } = this.props;
    if (dy > toggleThreshold) this.collapse();
    else if (dy < -toggleThreshold && currentPosition === downPosition) this.expand();
    else this._resetPosition();
  };

  expand = (): void => this._transitionTo(this.props.upPosition, this.props.onExpanded);

  collapse = (): void => this._transitionTo(this.props.downPosition, this.props.onCollapsed);

  private springTo(position: DrawerPosition): void {
    Animated.spring(this.position, { toValue: position, useNativeDriver: false }).start();
  }
}

const styles = StyleSheet.create({
  sheet: { position: 'absolute' },
  roundedEdges: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  shadow: { boxShadow: '0px 0px 3px #CECDCD' },
});
