import type { ReactNode } from 'react';
import {
  type ImageStyle,
  Keyboard,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Button } from '@/components/Button';
import { Icon, type IconName } from '@/components/Icon';
import { Picture, type PictureSource } from '@/components/Picture';
import { Text } from '@/components/Text';
import { useBackButton } from '@/components/useBackButton';
import { palette, typography } from '@/core/theme';
import { AlertModal } from './AlertModal';

interface Props {
  /** A picture of 80 by 80, or the name of a glyph, which gets a pale circle behind it. */
  imageIcon?: PictureSource;
  customImageStyle?: StyleProp<ImageStyle>;
  title?: string;
  subHeading?: string;
  containt?: ReactNode;
  /** Brings `containt` closer to what stands above it. */
  removeTopMargin?: boolean;
  containtConsult?: ReactNode;
  makeContentBold?: string;
  highlightedContaint?: string;
  positiveBtnTitle?: string;
  positiveAction?: () => void;
  btnStyle?: StyleProp<ViewStyle>;
  negativeBtnTitle?: string;
  negativeAction?: () => void;
  hideNegative?: boolean;
  /** The second button decides something, so the back key must not press it. */
  ignoresBack?: boolean;
}

/** The standard question or notice. Its second button is also what the hardware back key does. */
export function ConfirmationAlertModal(props: Props) {
  const { positiveAction, negativeAction, hideNegative = false } = props;
  useBackButton(() => {
    if (hideNegative || props.ignoresBack) return false;
    negativeAction?.();
    return true;
  });
  const press = (action?: () => void) => () => {
    Keyboard.dismiss();
    action?.();
  };

  return (
    <AlertModal
      accessibilityLabel={props.title || props.subHeading || props.positiveBtnTitle}
      child={
        <View style={styles.column}>
          {props.imageIcon !== undefined && (
            <DialogPicture source={props.imageIcon} style={props.customImageStyle} />
          )}
          <DialogTexts {...props} />
          <Button
            title={props.positiveBtnTitle}
            style={[styles.positive, props.btnStyle]}
            onPress={press(positiveAction)}
          />
          {!hideNegative && (
            <Button
              title={props.negativeBtnTitle}
              style={styles.negative}
              textStyle={styles.negativeLabel}
              onPress={press(negativeAction)}
            />
          )}
        </View>
      }
    />
  );
}

function DialogPicture({
  source,
  style,
}: {
  source: PictureSource;
  style?: StyleProp<ImageStyle>;
}) {
  if (typeof source !== 'string') {
    return <Picture source={source} style={style ?? styles.picture} />;
  }
  return (
    <View style={styles.circle}>
      <Icon name={source as IconName} size={40} />
    </View>
  );
}

function DialogTexts(props: Props) {
  const { imageIcon, title, subHeading, containt, containtConsult, highlightedContaint } = props;
  const face: TextStyle = { fontFamily: props.makeContentBold || typography.primary };
  return (
    <>
      {title ? (
        <Text
          accessibilityRole="header"
          style={[styles.title, { marginTop: imageIcon === undefined ? -15 : 15 }]}
        >
          {title}
        </Text>
      ) : null}
      {subHeading ? <Text style={styles.subHeading}>{subHeading}</Text> : null}
      {containt ? (
        <Text
          accessibilityRole={title ? undefined : 'header'}
          style={[styles.text, face, { marginTop: props.removeTopMargin ? 10 : 12 }]}
        >
          {containt}
        </Text>
      ) : null}
      {containtConsult ? <Text style={[styles.consult, face]}>{containtConsult}</Text> : null}
      {highlightedContaint ? <Text style={styles.highlighted}>{highlightedContaint}</Text> : null}
    </>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingHorizontal: 15 },
  picture: { width: 80, height: 80, resizeMode: 'contain' },
  circle: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 40,
    backgroundColor: palette.lightPrimary1,
  },
  title: { fontFamily: typography.secondary, fontSize: 20, textAlign: 'center' },
  subHeading: { marginTop: 8, fontFamily: typography.secondary, textAlign: 'center' },
  text: { textAlign: 'center' },
  consult: { marginTop: 4, fontSize: 16, textAlign: 'center' },
  highlighted: { marginTop: 20, fontFamily: typography.secondary, textAlign: 'center' },
  positive: { width: '100%', height: 50, marginTop: 30 },
  // Looks 25 points high, 16 below the first button; a finger finds 45.
  negative: { height: 45, marginTop: 6, marginBottom: -10, backgroundColor: palette.white },
  negativeLabel: { color: '#17BAE0' },
});
