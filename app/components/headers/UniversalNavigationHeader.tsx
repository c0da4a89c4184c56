import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { SlideUpAlert } from '@/components/modals/SlideUpAlert';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { DoctorSelector } from './DoctorSelector';
import { TitleBar } from './TitleBar';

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
    <TitleBar
      title={title}
      goBack={goBack}
      hideBack={hideBack}
      arrowStyle={arrowRoom}
      titleStyle={hideBack && !isStaffLook && styles.withoutArrow}
      style={[isStaffLook && styles.staffRow, style]}
      afterTitle={
        isShow && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="About this list"
            hitSlop={15}
            style={styles.info}
            onPress={() => setIsInfoOpen(true)}
          >
            <Icon name="information-outline" size={15} />
          </Pressable>
        )
      }
    >
      {isStaffLook && <DoctorSelector isStaff={isStaff} />}
      {!isStaff && showRightView && rightView?.()}
      {isInfoOpen && (
        <SlideUpAlert
          boldtext="All the completed appointments will be displayed here."
          close={() => setIsInfoOpen(false)}
        />
      )}
    </TitleBar>
  );
}

const styles = StyleSheet.create({
  staffRow: { paddingHorizontal: 25, borderBottomColor: palette.lightGrey },
  withoutArrow: { marginLeft: 20 },
  info: { marginLeft: 10 },
});
