import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { camalize } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { SELECTED_DOCTORS_SPECIALIZATION_FILTER } from '../slice';
import { isSpecialized, setSelectedFilter, sortingFiltersDoctorAccounts } from './filters';

interface Props {
  close: () => void;
  selectedSortingFilter: number;
  applyBttnPressed: (sortId: number, specialization: string[]) => void;
  resetAllPressed: () => void;
}

interface Option {
  name: string;
  id: string | number;
}

/** Which accounts are listed, and in which order. Nothing changes before "Apply". */
export function MultiDocAccFilter(props: Props) {
  const { close, selectedSortingFilter, applyBttnPressed, resetAllPressed } = props;
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const { isTablet } = useWindowSize();
  const dispatch = useDispatch();
  const [chosen, setChosen] = useState(clinic.selectedDoctorsSpecializationFilter.map(String));
  const [sortId, setSortId] = useState(selectedSortingFilter);
  const [active, setActive] = useState(0);

  const sections = [
    {
      title: 'Specilisation',
      options: clinic.selectedDoctorsSpecialization as Option[],
      isSet: isSpecialized(chosen),
      isTicked: ({ id }: Option) => chosen.includes(String(id)),
      choose: ({ id }: Option) => setChosen(setSelectedFilter(chosen, String(id))),
    },
    {
      title: 'Sort By',
      options: sortingFiltersDoctorAccounts as Option[],
      isSet: sortId !== 1,
      isTicked: ({ id }: Option) => id === sortId,
      choose: ({ id }: Option) => setSortId(Number(id)),
    },
  ];
  const { options, isTicked, choose } = sections[active];

  const apply = () => {
    const specialization = chosen.length ? chosen : [''];
    close();
    dispatch({ type: SELECTED_DOCTORS_SPECIALIZATION_FILTER, payload: specialization });
    applyBttnPressed(sortId, specialization);
  };
  const reset = () => {
    close();
    dispatch({ type: SELECTED_DOCTORS_SPECIALIZATION_FILTER, payload: [''] });
    resetAllPressed();
  };

  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        Filter
      </Text>
      <View style={styles.columns}>
        <View accessibilityRole="tablist" style={[styles.sections, { flex: isTablet ? 0.7 : 1.5 }]}>
          {sections.map(({ title, isSet }, index) => (
            <Pressable
              key={title}
              accessibilityRole="tab"
              accessibilityLabel={isSet ? `${title}, set` : title}
              aria-selected={index === active}
              style={[styles.section, index === active && styles.activeSection]}
              onPress={() => setActive(index)}
            >
              <Text style={index === active && styles.activeTitle}>{title}</Text>
              {isSet && <View style={styles.dot} />}
            </Pressable>
          ))}
        </View>
        <FlatList
          key={active}
          data={options}
          extraData={[chosen, sortId]}
          keyExtractor={({ id }) => String(id)}
          style={styles.options}
          renderItem={({ item, index }) => {
            const ticked = isTicked(item);
            const name = camalize(item.name);
            return (
              <Pressable
                accessibilityRole={active === 0 ? 'checkbox' : 'radio'}
                accessibilityLabel={name}
                aria-checked={ticked}
                style={({ pressed }) => [
                  styles.option,
                  index > 0 && styles.line,
                  pressed && styles.pressed,
                ]}
                onPress={() => choose(item)}
              >
                <Icon
                  name={ticked ? 'check-circle' : 'check-circle-outline'}
                  size={22}
                  color={ticked ? palette.primary : palette.warmGrey12}
                />
                <Text style={styles.name}>{name}</Text>
              </Pressable>
            );
          }}
        />
      </View>
      <View style={styles.buttons}>
        <Button variant="secondary" title="Reset All" style={styles.button} onPress={reset} />
        <Button title="Apply" style={styles.button} onPress={apply} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12, fontSize: 20, fontFamily: typography.secondary },
  // The sections reach the sheet's edge.
  columns: {
    height: 300,
    flexShrink: 1,
    flexDirection: 'row',
    marginHorizontal: -25,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: palette.whiteTwo,
  },
  sections: { backgroundColor: palette.warmGrey9 },
  section: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 22,
    paddingRight: 8,
    borderLeftWidth: 3,
    borderLeftColor: 'transparent',
  },
  activeSection: { borderLeftColor: palette.indicator, backgroundColor: palette.white },
  activeTitle: { fontFamily: typography.secondary },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: palette.red2 },
  options: { flex: 2 },
  option: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 12,
    paddingVertical: 8,
  },
  line: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  pressed: { opacity: 0.6 },
  name: { flex: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, paddingTop: 16 },
  button: { height: 44, minWidth: 120 },
});
