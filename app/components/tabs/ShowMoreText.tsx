/*
 * Shows a text cut to a number of lines and, when the cut hides something, a link that unfolds and
 * folds it. The text is laid out twice, once with the limit and once as an absolute copy without
 * it, and both layouts write into one Size. Until both heights are known everything is drawn at
 * opacity 0; then the copy goes, and a link appears if the clamped height is the smaller.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Text } from '@/components/Text';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  /** The most lines shown at first. */
  numberOfLines: number;
  textStyle?: StyleProp<TextStyle>;
  viewMoreStyle?: StyleProp<TextStyle>;
  /** Draws the link itself, given what it has to do. */
  renderViewMore?: (expand: () => void) => ReactNode;
  renderViewLess?: (collapse: () => void) => ReactNode;
  afterExpand?: () => void;
  afterCollapse?: () => void;
  children?: ReactNode;
}

interface Size {
  clampedHeight: number;
  /** Without a limit; 0 until it has been measured. */
  fullHeight: number;
  width?: number;
}

const unknownSize: Size = { clampedHeight: 0, fullHeight: 0 };

/** A text that has become wider or narrower is measured anew. */
function withClamped(size: Size, { height, width }: { height: number; width: number }): Size {
  // The first layout has no earlier width and must not count as a change, or a full height that
  // arrived before it would be lost. Going from 300 to 200 wide sets the full height to 0, which
  // brings the copy back to measure again.
  const isResized = size.width !== undefined && size.width !== width;
  return { clampedHeight: height, fullHeight: isResized ? 0 : size.fullHeight, width };
}

/** Cuts a long text after a few lines and offers the rest. */
export function ShowMoreText(props: Props) {
  const { children } = props;
  const text = Array.isArray(children) ? children.join('') : children;
  // The text serves as key, so a new text mounts a new MeasuredText, folded and unmeasured.
  // Children that are neither a string nor an array get no key and keep the old state.
  return <MeasuredText {...props} key={typeof text === 'string' ? text : undefined} />;
}

function MeasuredText({
  numberOfLines,
  textStyle,
  viewMoreStyle,
  renderViewMore,
  renderViewLess,
  afterExpand = emptyFunction,
  afterCollapse = emptyFunction,
  children,
}: Props) {
  const [{ clampedHeight, fullHeight }, setSize] = useState<Size>(unknownSize);
  const [isExpanded, setIsExpanded] = useState(false);
  const isMeasuring = clampedHeight === 0 || fullHeight === 0;

  const expand = () => {
    setIsExpanded(true);
    afterExpand();
  };
  const collapse = () => {
    setIsExpanded(false);
    afterCollapse();
  };
  const link = (label: string, onPress: () => void) => (
    <Pressable accessibilityRole="button" accessibilityLabel={label} hitSlop={12} onPress={onPress}>
      <Text style={[styles.link, viewMoreStyle]}>{label}</Text>
    </Pressable>
  );
  // A renderer that returns null or undefined gets the default link as well, not just a missing
  // one.
  const more = () => renderViewMore?.(expand) ?? link('Show More', expand);
  const less = () => renderViewLess?.(collapse) ?? link('Show Less', collapse);

  return (
    <View style={isMeasuring && styles.unseen}>
      <Text
        numberOfLines={isExpanded ? undefined : numberOfLines}
        onLayout={({ nativeEvent: { layout } }) => {
          // Unfolded, the text has its full height. Storing that as the clamped one would turn 40
          // of 100 into 100 of 100 and take the link for folding away.
          if (!isExpanded) setSize((previous) => withClamped(previous, layout));
        }}
        style={textStyle}
      >
        {children}
      </Text>
      {isMeasuring && (
        <Text
          aria-hidden
          onLayout={({ nativeEvent: { layout } }) =>
            setSize((previous) => ({ ...previous, fullHeight: layout.height }))
          }
          style={[textStyle, styles.copy]}
        >
          {children}
        </Text>
      )}
      {clampedHeight < fullHeight && (isExpanded ? less() : more())}
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
  copy: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0 },
  link: { fontFamily: typography.secondary, color: palette.primary },
});
