import { type ReactNode, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '../core/theme';
import { DoctorSelector } from './DoctorSelector';
import { Icon } from './Icon';
import { SlideUpAlert } from './SlideUpAlert';
import { Text } from './Text';

interface Props {
  title?: string;
  goBack?: () => void;
  hideBack?: boolean;
  /** Room on all sides of the back arrow. */
  paddingValue?: number;
  /** Room to the right of the back arrow, for clinic staff. */
  marginRight?: number;
  isStaff?: boolean;
  hideDoctor?: boolean;
  /** Shows the information icon after the title. */
  isShow?: boolean;
  showRightView?: boolean;
  rightView?: () => ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The common header: an arrow, the title, and what the screen or the clinic's staff need at the right. */
export function UniversalNavigationHeader({
  title,
  goBack,
  hideBack = false,
  paddingValue = 20,
  marginRight = 20,
  isStaff = false,
  hideDoctor = false,
  isShow = false,
  showRightView = false,
  rightView,
  style,
}: Props) {
  const [isInfoOpen, setIsInfoOpen] = useState(false);
  const isStaffLook = isStaff && !hideDoctor;
  const arrowRoom = isStaffLook ? { paddingVertical: 12, marginRight } : { padding: paddingValue };

  return (
    <View style={[styles.row, isStaffLook && styles.staffRow, style]}>
      {!hideBack && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Go back"
          hitSlop={{ top: 10, bottom: 10, left: 10 }}
          style={({ pressed }) => [arrowRoom, pressed && styles.pressed]}
          onPress={goBack}
        >
          <Icon name="arrow-left" size={22} color={palette.black} />
        </Pressable>
      )}
      <View style={[styles.middle, hideBack && !isStaffLook && styles.withoutArrow]}>
        <Text variant="header" accessibilityRole="header" numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {isShow && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="About this list"
            hitSlop={15}
            style={styles.info}
            onPress={() => setIsInfoOpen(true)}
          >
            <Icon name="information-outline" size={15} />
          </Pressable>
        )}
      </View>
      {isStaffLook && <DoctorSelector isStaff={isStaff} />}
      {!isStaff && showRightView && rightView?.()}
      {isInfoOpen && (
        <SlideUpAlert
          boldtext="All the completed appointments will be displayed here."
          close={() => setIsInfoOpen(false)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    width: '100%',
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  staffRow: { paddingHorizontal: 25, borderBottomColor: palette.lightGrey },
  middle: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  withoutArrow: { marginLeft: 20 },
  title: { flexShrink: 1 },
  info: { marginLeft: 10 },
  pressed: { opacity: 0.6 },
});
