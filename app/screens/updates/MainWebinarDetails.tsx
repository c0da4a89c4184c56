import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { staffAccessPermissions } from '@/core/session/permissions';
import { palette } from '@/core/theme';
import { env } from '@/services/settings';
import { Agenda } from './webinar/Agenda';
import { Brochure } from './webinar/Brochure';
import { DateAndTime } from './webinar/DateAndTime';
import { Contacts, IncompleteLine, NextStepBar, NoWebinarYet } from './webinar/frame';
import { PeopleAccordion } from './webinar/PeopleAccordion';
import { agendaOf, peopleOf } from './webinar/sections';
import { getMillisecondsFromDateStr, isLobbyNear } from './webinar/timing';
import { useWebinar } from './webinar/useWebinar';

/** Everything about one webinar, before its start or after its end. */
export function MainWebinarDetails({ navigation, route }: ScreenProps<'MainWebinarDetails'>) {
  const { webinar_id, isPastAppointment, isPersistingRegisterState } = route.params;
  const { isTablet } = useWindowSize();
  const { webinar, face, isIncomplete, load } = useWebinar(route.params);
  const { webinarDetails: details, webinarBrochurePath: brochure } = webinar;
  const agenda = agendaOf(webinar);
  const people = peopleOf(webinar);
  // Judged when the details arrive, and not again while the screen stays open.
  const isNear = useMemo(() => {
    const until = (time?: string) => getMillisecondsFromDateStr(time) - Date.now();
    // An invitation may be opened days later.
    const isOver = until(details.end_date_time) <= 0;
    return isLobbyNear(until(details.start_date_time)) && !isOver;
  }, [details]);
  const mayJoin =
    isNear &&
    staffAccessPermissions.join_webinar_allow &&
    !isPastAppointment &&
    !isPersistingRegisterState;
  const block = [styles.block, isTablet && styles.half];

  return (
    <Screen>
      <UniversalNavigationHeader title="Webinars Details" goBack={navigation.goBack} />
      {face === 'ready' ? (
        <ScrollView contentContainerStyle={[styles.page, isTablet && styles.widePage]}>
          <Text variant="button" accessibilityRole="header" text={details.title} />
          {details.start_date_time ? (
            <DateAndTime
              item={{
                webinar_start_date_time: details.start_date_time,
                webinar_end_date_time: details.end_date_time,
              }}
            />
          ) : null}
          {isIncomplete && <IncompleteLine onRetry={load} />}
          <View style={styles.box}>
            <View style={styles.blocks}>
              {details.description ? (
                <View style={block}>
                  <Text variant="caption" text="Description" />
                  <Text text={details.description} />
                </View>
              ) : null}
              {agenda.length > 0 && (
                <View style={block}>
                  <Text variant="caption" text="Agenda" />
                  <Agenda items={agenda} />
                </View>
              )}
              {people.length > 0 && (
                <View style={block}>
                  <View style={styles.people}>
                    <PeopleAccordion sections={people} />
                  </View>
                </View>
              )}
              <View style={block}>
                <Text variant="caption" text="Contact Us" />
                <Contacts email={env.supportEmail} phone={env.supportPhoneNumber} />
              </View>
            </View>
            {brochure ? <Brochure brochure={brochure} navigation={navigation} /> : null}
          </View>
        </ScrollView>
      ) : (
        <NoWebinarYet hasFailed={face === 'failed'} onRetry={load} />
      )}
      {face === 'ready' && mayJoin && (
        <NextStepBar
          title="Join Now"
          onPress={() => navigation.push('WebinarLobby', { webinar_id })}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 8, padding: 16, paddingBottom: 100 },
  widePage: { paddingHorizontal: 24 },
  box: {
    gap: 20,
    marginTop: 8,
    padding: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  blocks: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 20 },
  block: { width: '100%', gap: 6 },
  half: { width: '48%' },
  people: { marginHorizontal: -8, marginTop: -8 },
});
