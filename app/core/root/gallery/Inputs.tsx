import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Autocomplete } from '@/components/form/Autocomplete';
import { SearchBar } from '@/components/form/SearchBar';
import { SearchBarWithBackBttn } from '@/components/form/SearchBarWithBackBttn';
import { TextField } from '@/components/form/TextField';
import { TextInputWithLeftRightView } from '@/components/form/TextInputWithLeftRightView';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { countryFlagCodeView } from '@/components/views/countryFlagCodeView';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Section } from './Section';

const cities = ['Bengaluru', 'Belagavi', 'Ballari'];

export function Inputs() {
  const [phone, setPhone] = useState('');
  const [search, setSearch] = useState('Kulkarni');
  const [city, setCity] = useState('');
  const [pincode, setPincode] = useState('5600');
  return (
    <Section title="Inputs">
      <TextInputWithLeftRightView
        value={phone}
        onChangeText={setPhone}
        placeholder="Enter Phone Number"
        leftView={countryFlagCodeView}
        rightView={() => (
          <Pressable accessibilityRole="button" accessibilityLabel="Next" style={styles.next}>
            <Icon name="arrow-right" size={20} color={palette.white} />
          </Pressable>
        )}
      />
      <TextInputWithLeftRightView
        value="98450"
        leftView={countryFlagCodeView}
        showError
        errorText="Please enter valid phone number"
      />
      <SearchBar searchText={search} onChangeSearchText={setSearch} placeholder="Search Patient" />
      <SearchBarWithBackBttn placeholder="Search Doctor" />
      <TextField label="City" required placeholder="Where you practise" />
      <TextField
        label="Pincode"
        value={pincode}
        onChangeText={setPincode}
        errorMessage="Please enter valid pincode"
        icon="map-marker-outline"
      />
      <TextField label="State" value="Karnataka" disabled />
      <Autocomplete
        placeholder="City"
        value={city}
        onChangeText={setCity}
        data={cities.filter((name) => city && name.toLowerCase().startsWith(city.toLowerCase()))}
        itemLayout={(name) => <Text>{name}</Text>}
        onSelect={(index) => setCity(cities[index])}
        iconRight="magnify"
      />
    </Section>
  );
}

const styles = StyleSheet.create({
  next: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    backgroundColor: palette.primary,
  },
});
