import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardAvoider } from '@/components/KeyboardAvoider';
import { Animator, type DrawerPosition } from './Animator';

export interface DrawerProps {
  containerHeight: number;
  /** Raises the up position. */
  offset: number;
  startUp: boolean;
  /** How far the sheet moves down when it collapses; 0 for two thirds of its height. */
  downDisplay: number;
  backgroundColor: string;
  roundedEdges: boolean;
  shadow: boolean;
  onExpanded: () => void;
  onCollapsed: () => void;
  stopDrag?: boolean;
  children?: ReactNode;
  screenHeight: number;
  screenWidth: number;
}

/** Knows the two resting positions, worked out once, and in which of them the sheet is. */
export class Drawer extends Component<DrawerProps, { currentPosition: DrawerPosition }> {
  TOGGLE_THRESHOLD = this.props.containerHeight / 11;
  DOWN_DISPLAY = this.props.downDisplay || this.props.containerHeight / 1.5;
  UP_POSITION = this._calculateUpPosition(
    this.props.screenHeight,
    this.props.containerHeight,
    this.props.offset,
  );
  DOWN_POSITION = this._calculateDownPosition(this.UP_POSITION, this.DOWN_DISPLAY);
  override state = { currentPosition: this.props.startUp ? this.UP_POSITION : this.DOWN_POSITION };

  /** Moves the sheet from outside: `expand()` and `collapse()`. */
  refDrawer: Animator | null = null;

  override render() {
    const { screenHeight, backgroundColor, children } = this.props;
    return (
      <Animator
        ref={(animator) => {
          this.refDrawer = animator;
        }}
        currentPosition={this.state.currentPosition}
        setCurrentPosition={this.setCurrentPosition}
        toggleThreshold={this.TOGGLE_THRESHOLD}
        upPosition={this.UP_POSITION}
        downPosition={this.DOWN_POSITION}
        roundedEdges={this.props.roundedEdges}
        shadow={this.props.shadow}
        containerHeight={this.props.containerHeight}
        backgroundColor={backgroundColor}
        onExpanded={this.props.onExpanded}
        onCollapsed={this.props.onCollapsed}
        stopDrag={this.props.stopDrag}
        screenHeight={screenHeight}
        screenWidth={this.props.screenWidth}
      >
        <KeyboardAvoider style={styles.content}>{children}</KeyboardAvoider>
        {/* Comes into view when the sheet is pulled above its up position. */}
        <View style={{ height: Math.sqrt(screenHeight), backgroundColor }} />
      </Animator>
    );
  }

  setCurrentPosition = (currentPosition: DrawerPosition): void => {
    this.setState({ currentPosition });
  };

  _calculateUpPosition(
    screenHeight: number,
    containerHeight: number,
    offset: number,
  ): DrawerPosition {
    return { x: 0, y: screenHeight - (containerHeight + offset) };
  }

  _calculateDownPosition(upPosition: DrawerPosition, downDisplay: number): DrawerPosition {
    return { x: 0, y: upPosition.y + downDisplay };
  }
}

const styles = StyleSheet.create({ content: { flex: 1 } });
