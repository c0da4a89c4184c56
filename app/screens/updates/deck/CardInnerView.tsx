import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { isIOS } from '@/core/device';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { EmptyPicture } from '../cards/JournalPicture';
import { badgeOf, pictureOf } from '../cards/journal';
import { TypeBadge } from '../cards/TypeBadge';
import type { MedJournalRecord } from '../records';
import { useMedTheme } from '../theme/useMedTheme';

const ImagesCard = {
  leftArrow: 'arrow-left',
  rightArrow: 'arrow-right',
  View: 'eye-outline',
} as const;

const RAISED_ON_DARK = '#404760';

interface Props {
  item: MedJournalRecord;
  showEmptyImage: boolean;
  onError: () => void;
  /** The view button; only the top card has one that works. */
  onPress?: () => void;
  swipedLeft: () => void;
  swipeRight: () => void;
  marginBottom: number;
  cardLength: number;
}

/** What a card of the deck shows. */
export function CardInnerView(props: Props) {
  const { item, showEmptyImage, onError, onPress, marginBottom, cardLength } = props;
  const theme = useMedTheme();
  const uri = pictureOf(item);
  const arrow = {
    repeats: true,
    size: 44,
    color: theme.arrowButtonCard,
    disabled: cardLength < 2,
    isReachable: onPress !== undefined,
  };
  return (
    <>
      <View style={[styles.picture, { backgroundColor: theme.backgroundColor }]}>
        {showEmptyImage || !uri ? (
          <EmptyPicture />
        ) : (
          <Image
            source={isIOS ? { uri, cache: 'force-cache' } : { uri }}
            resizeMode="cover"
            style={StyleSheet.absoluteFill}
            onError={isIOS ? undefined : onError}
          />
        )}
      </View>
      <TypeBadge
        kind={badgeOf(item.journal) ?? 'premium'}
        size={18}
        style={[
          styles.badge,
          {
            borderColor: theme.swipeCardBackgrnd,
            backgroundColor: theme.isDark ? RAISED_ON_DARK : palette.warmGrey7,
          },
        ]}
      />
      <View style={styles.texts}>
        <Text variant="strong" numberOfLines={2} style={[styles.title, { color: theme.BW_Color }]}>
          {item.journal.title}
        </Text>
        <Text
          variant="caption"
          numberOfLines={3}
          style={[styles.summary, { color: theme.listCardSubtitle }]}
          text={item.journal.description}
        />
      </View>
      <View style={[styles.buttons, { marginBottom }]}>
        <RoundButton
          {...arrow}
          label="Swipe left"
          icon={ImagesCard.leftArrow}
          onTouch={props.swipedLeft}
        />
        <RoundButton
          label="View article"
          icon={ImagesCard.View}
          size={70}
          color={theme.isDark ? RAISED_ON_DARK : palette.primary}
          isReachable={arrow.isReachable}
          onTouch={onPress}
        />
        <RoundButton
          {...arrow}
          label="Swipe right"
          icon={ImagesCard.rightArrow}
          onTouch={props.swipeRight}
        />
      </View>
    </>
  );
}

interface ButtonProps {
  label: string;
  icon: IconName;
  size: number;
  color: string;
  disabled?: boolean;
  /** By the tab key. */
  isReachable: boolean;
  repeats?: boolean;
  onTouch?: () => void;
}

function RoundButton(props: ButtonProps) {
  const { label, icon, size, color, disabled, isReachable, repeats, onTouch } = props;
  // A screen reader presses without a finger coming down.
  const wasTouched = useRef(false);
  return (
    <Pressable
      repeats={repeats}
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      tabIndex={isReachable && !disabled ? 0 : -1}
      style={[
        styles.round,
        { width: size, height: size, backgroundColor: color },
        disabled && styles.dimmed,
      ]}
      onPressIn={() => {
        wasTouched.current = true;
        onTouch?.();
      }}
      onPress={() => {
        if (!wasTouched.current) onTouch?.();
        wasTouched.current = false;
      }}
    >
      <Icon name={icon} size={size > 44 ? 32 : 20} color={palette.white} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: 200, overflow: 'hidden', borderRadius: 15 },
  badge: { width: 32, height: 32, marginTop: -13, borderWidth: 3 },
  texts: {
    maxWidth: '100%',
    // More in large text.
    minHeight: 100,
    alignItems: 'center',
    gap: 10,
    marginTop: 13,
    marginBottom: 8,
  },
  title: { width: 261, maxWidth: '100%', fontSize: 13, textAlign: 'center' },
  summary: { width: 280, maxWidth: '100%', textAlign: 'center' },
  buttons: {
    width: 200,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  round: { alignItems: 'center', justifyContent: 'center', borderRadius: 35 },
  dimmed: { opacity: 0.4 },
});
