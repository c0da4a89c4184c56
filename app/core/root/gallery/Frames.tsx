import { StyleSheet, View } from 'react-native';
import { PatientArt } from '@/assets/art/PatientArt';
import { ActionBar } from '@/components/ActionBar';
import { AvatarImage } from '@/components/AvatarImage';
import { Badge } from '@/components/Badge';
import { Card } from '@/components/Card';
import { DateBox } from '@/components/DateBox';
import { Divider } from '@/components/Divider';
import { Fact } from '@/components/Fact';
import { NavigationHeaderMyClinic } from '@/components/headers/NavigationHeaderMyClinic';
import { PrescriptionHeaderView } from '@/components/headers/PrescriptionHeaderView';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { UniversalNavigationHeaderWithArrow } from '@/components/headers/UniversalNavigationHeaderWithArrow';
import { Text } from '@/components/Text';
import { ImageWithBottomTextView } from '@/components/views/ImageWithBottomTextView';
import { LoginImageWithNVR } from '@/components/views/LoginImageWithNVR';
import { PrescriptionCardWithHeader } from '@/components/views/PrescriptionCardWithHeader';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { Section } from './Section';

export function Badges() {
  return (
    <Section title="Badges">
      <View style={styles.wrap}>
        <Badge
          text="Confirmed"
          color={palette.apptConfirmedBorderBG}
          tint={palette.apptConfirmedBG}
        />
        <Badge
          text="Checked in"
          color={palette.apptCheckinBorederBG}
          tint={palette.apptChechinBG}
        />
        <Badge text="In progress" color={palette.green1} tint={palette.green2} />
        <Badge
          text="Completed"
          color={palette.apptCompletedBorderBG}
          tint={palette.apptCompletedBG}
        />
        <Badge
          text="Cancelled"
          color={palette.apptCancledBorderBG}
          tint={palette.apptcancelledBG}
        />
        <Badge text="No show" color={palette.apptNoshowBorderBG} tint={palette.apptNoshowBG} />
        <Badge text="Walk in" />
        <Badge text="Customised" />
      </View>
    </Section>
  );
}

export function AppointmentCard() {
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <DateBox day={12} month="Mar" tint={palette.apptConfirmedBG} />
        <Fact caption="Patient Details" isStrong value="Sunita Kulkarni" />
      </View>
      <View style={styles.facts}>
        <Fact caption="Time" isStrong style={styles.fact} value="09:15 AM" />
        <Fact caption="Status" style={styles.fact}>
          <Badge
            text="Confirmed"
            color={palette.apptConfirmedBorderBG}
            tint={palette.apptConfirmedBG}
          />
        </Fact>
        <Fact caption="Doctor Name" style={styles.fact} value="Dr. Ananya Iyer" />
        <Fact caption="Payment Method" style={styles.fact} value="Pay at Clinic" />
      </View>
      <ActionBar
        leads
        actions={[
          { icon: 'account-check-outline', label: 'Mark Check In', onPress: emptyFunction },
          { icon: 'account-off-outline', label: 'Mark No Show', onPress: emptyFunction },
          { icon: 'dots-horizontal', label: 'More Options', onPress: emptyFunction },
        ]}
      />
    </Card>
  );
}

export function Headers() {
  return (
    <Section title="Headers">
      <View style={styles.edgeToEdge}>
        <NavigationHeaderMyClinic
          isDashboard
          initials="AI"
          onPressSearch={emptyFunction}
          style={styles.dashboard}
        />
        <NavigationHeaderMyClinic />
        <UniversalNavigationHeader
          title="My Patients"
          isShow
          showRightView
          rightView={() => <Text style={styles.right}>Edit</Text>}
        />
        <UniversalNavigationHeader title="Without an arrow" hideBack />
        <UniversalNavigationHeader title="For clinic staff" isStaff goBack={emptyFunction} />
        <PrescriptionHeaderView title="Diagnosis" stackString="3/6" goBack={emptyFunction} />
        <UniversalNavigationHeaderWithArrow title="Health ID" />
        <LoginImageWithNVR
          showBack
          containerStyle={styles.banner}
          rightImageSource={<PatientArt width={200} height={200} />}
        />
      </View>
    </Section>
  );
}

export function Avatars() {
  return (
    <Section title="Avatars">
      <View style={[styles.row, styles.centred]}>
        <AvatarImage initials="sk" backgroundColor={palette.navyTwo} />
        <AvatarImage initials="a" size={35} fontSize={14} />
        <AvatarImage />
        <AvatarImage source="check-bold" size={35} />
        <AvatarImage initials="r" imageURL="data:image/png;base64,broken" />
      </View>
      <Divider />
      <Divider variant="dashed" style={{ color: palette.warmGrey12 }} />
      <PrescriptionCardWithHeader header="Files" rightIcon="upload-outline">
        <Text>A section of the prescription</Text>
      </PrescriptionCardWithHeader>
      <ImageWithBottomTextView
        imageSource={<PatientArt width={210} height={140} />}
        bottomText="A picture and its caption"
      />
    </Section>
  );
}

const styles = StyleSheet.create({
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { marginBottom: 20 },
  row: { flexDirection: 'row', gap: 12 },
  centred: { alignItems: 'center' },
  facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, marginTop: 8 },
  fact: { width: '50%' },
  edgeToEdge: { marginHorizontal: -16 },
  right: { marginRight: 20, color: palette.navyTwo },
  dashboard: { backgroundColor: palette.primary },
  banner: { height: 220 },
});
