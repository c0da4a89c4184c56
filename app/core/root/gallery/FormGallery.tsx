import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DropDownInput, type DropDownInputHandle } from '@/components/form/DropDownInput';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { MobileNumberTF } from '@/components/form/MobileNumberTF';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { BottomPopupModal } from '@/components/modals/BottomPopupModal';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { AgePicker } from '@/components/pickers/AgePicker';
import { DOBPicker } from '@/components/pickers/DateOfBirthPicker';
import { Text } from '@/components/Text';
import { TabbedComponent as CardTabs } from '@/components/tabs/CardTabs';
import { TabbedComponent as ResponsiveTabs } from '@/components/tabs/ResponsiveTabs';
import { ShowMoreText } from '@/components/tabs/ShowMoreText';
import { TwoTabHeader } from '@/components/tabs/TwoTabHeader';
import { showSnackBar } from '@/core/notices/snackbar';
import { Section } from './Section';

function Fields() {
  const [texts, setTexts] = useState<Record<string, string>>({
    fee: '₹ 800',
    uhid: 'SNJ004512',
    years: '36',
    note: 'Knee pain since last week, worse when climbing stairs',
  });
  const [phone, setPhone] = useState('9845023817');
  const field = (attrName: string) => ({
    attrName,
    value: texts[attrName] ?? '',
    updateMasterState: (name: string, text: string) => setTexts({ ...texts, [name]: text }),
    noAutoFocus: true,
  });
  return (
    <Section title="Fields">
      <FloatingTitleTextInputField {...field('name')} title="Patient Name" isRequired />
      <FloatingTitleTextInputField {...field('fee')} title="Consultation Fee" />
      <FloatingTitleTextInputField
        {...field('email')}
        title="Email"
        error="Please enter an email"
      />
      <MobileNumberTF value={phone} valueChanged={setPhone} autofocus={false} />
      <MobileNumberTF
        value="98450"
        valueChanged={() => {}}
        autofocus={false}
        error="Please enter valid phone number"
      />
      <FloatingTitleTextInputField {...field('uhid')} title="UHID" isEditable={false} />
      <FloatingTitleTextInputField {...field('state')} title="Karnataka" isEditable={false} />
      <View style={styles.row}>
        <FloatingTitleTextInputField {...field('years')} title="Years" isShowUpdownArrow />
        <FloatingTitleTextInputField {...field('months')} title="Months" isShowUpdownArrow />
        <FloatingTitleTextInputField
          {...field('days')}
          title="Days"
          isShowUpdownArrow
          isEditable={false}
        />
      </View>
      <FloatingTitleTextInputField {...field('note')} title="Purpose of Consultation" multiline />
    </Section>
  );
}

const genders = ['Female', 'Male', 'Others'];
const methods = ['Cash', 'Card', 'UPI'];
const referrals = [
  { name: 'Select a doctor' },
  { name: 'Dr. Ananya Iyer' },
  { name: 'Dr. Kavitha Menon', isDisabled: true },
  { name: 'Dr. Rohan Deshmukh' },
  { name: 'Organization' },
];

function Choices() {
  const [gender, setGender] = useState(0);
  const [referral, setReferral] = useState('Select a doctor');
  const [method, setMethod] = useState(methods[0]);
  const methodList = useRef<DropDownInputHandle>(null);
  return (
    <Section title="Drop-downs">
      <View style={[styles.dropDown, styles.above]}>
        <DropDownInput
          accessibilityLabel="Gender"
          data={genders}
          value={genders[gender]}
          selectedIndex={gender}
          onPress={setGender}
          listStyle={styles.list}
        />
      </View>
      <View style={[styles.dropDown, styles.aboveNext]}>
        <DropDownInput
          accessibilityLabel="Referred by"
          data={referrals}
          value={referral}
          onPress={(_, name = '') => setReferral(name)}
          makeFirstItemGray
          listStyle={styles.list}
        />
      </View>
      <View style={[styles.dropDown, styles.aboveLast]}>
        <DropDownInput data={[]} value="Still loading" isLoading listStyle={styles.list} />
      </View>
      <View style={styles.dropDown}>
        <DropDownInput data={genders} value="Locked" disableDropdown />
      </View>
      <Button
        variant="secondary"
        title={`Paid by ${method}`}
        onPress={() => methodList.current?.openDropDown()}
      />
      <View>
        <DropDownInput
          ref={methodList}
          hideSelectedView
          data={methods}
          onPress={(index) => setMethod(methods[index])}
          listStyle={styles.ownerList}
        />
      </View>
    </Section>
  );
}

function Pickers() {
  const [open, setOpen] = useState<'age' | 'birth' | 'popup' | null>(null);
  const [age, setAge] = useState({ years: '36', months: '', days: '' });
  const [birth, setBirth] = useState('05/03/1990');
  const close = () => setOpen(null);
  return (
    <Section title="Pickers">
      <Button
        variant="secondary"
        title={`Age: ${age.years || '00'} Years`}
        onPress={() => setOpen('age')}
      />
      <Button
        variant="secondary"
        title={`Date of Birth: ${birth}`}
        onPress={() => setOpen('birth')}
      />
      <Button variant="secondary" title="Information" onPress={() => setOpen('popup')} />
      {open === 'age' && <AgePicker age={age} setAge={setAge} hidePicker={close} />}
      {open === 'birth' && (
        <DOBPicker selectedDateString={birth} setDate={setBirth} hidePicker={close} />
      )}
      <DynamicCrossModal isModalwithCloseButton={open === 'popup'} onClose={close} hideNotch>
        <BottomPopupModal
          showIndicator
          boldtext="Step 1"
          title="Duration And Fees"
          body="Set how long a consultation takes and what it costs"
          close={close}
        />
      </DynamicCrossModal>
    </Section>
  );
}

const longNote =
  'Patient reports less pain since the last visit. Continue the exercises twice a day, keep the ' +
  'knee warm and avoid long walks on hard ground. Review after two weeks with the new X-ray.';
const shortNote = 'A text that fits has no link.';

function Tabs() {
  const [card, setCard] = useState(0);
  const [page, setPage] = useState(0);
  const [isUnfolded, setIsUnfolded] = useState(true);
  return (
    <>
      <Section title="Tabs and headers">
        <View style={styles.edgeToEdge}>
          <TwoTabHeader leftHeading="List" rightHeading="Queue" onDropdownPress={setIsUnfolded}>
            {isUnfolded && <Text style={styles.content}>The section below the tabs</Text>}
          </TwoTabHeader>
          <NavigationHeader
            title="Set Availability"
            stack="2/3"
            info={() => showSnackBar('How to set your availability')}
          />
          <NavigationHeader title="Past Prescription" hideBack hideCounter isNotShowInfo />
        </View>
        <ShowMoreText numberOfLines={2}>{longNote}</ShowMoreText>
        <ShowMoreText numberOfLines={2}>{shortNote}</ShowMoreText>
      </Section>
      <View style={styles.edgeToEdge}>
        <CardTabs
          tab1Heading="Plan Vacation"
          tab2Heading="Upcoming Vacation"
          onTabChanged={setCard}
          child={<Text style={styles.content}>{card === 0 ? 'A form' : 'A list'}</Text>}
        />
      </View>
      <ResponsiveTabs
        isRemoveBorder
        isRemoveMargin
        tab1Heading="Next Appointments"
        tab2Heading="Patient Accounts"
        onTabChanged={setPage}
        child={<Text style={styles.content}>{page === 0 ? 'Appointments' : 'Accounts'}</Text>}
      />
    </>
  );
}

/** Every field, picker and tab switcher in every state. */
export function FormGallery() {
  return (
    <View>
      <Fields />
      {/* Its lists reach over the next section. */}
      <View style={styles.above}>
        <Choices />
      </View>
      <Pickers />
      <Tabs />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  dropDown: { height: 58 },
  above: { zIndex: 3 },
  aboveNext: { zIndex: 2 },
  aboveLast: { zIndex: 1 },
  list: { top: 60 },
  ownerList: { top: 0 },
  edgeToEdge: { marginHorizontal: -16 },
  content: { padding: 16, textAlign: 'center' },
});
