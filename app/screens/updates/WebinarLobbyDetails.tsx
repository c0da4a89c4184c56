/*
 * Shows one part of the open webinar at a time: the agenda, a group of people or the help desk.
 * The route names the tab to begin with, and later choices are kept in local state. The chosen
 * title is first looked up among the tabs, and the result decides what is drawn. The join bar
 * stays below every part.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { HelpDesk } from './lobby/HelpDesk';
import { JoinBar } from './lobby/JoinBar';
import { LobbyTabs } from './lobby/LobbyTabs';
import { Agenda } from './webinar/Agenda';
import { Person } from './webinar/Person';
import { agendaOf, lobbyItems, lobbyItemsOf, peopleOf } from './webinar/sections';
import { useOpenWebinar } from './webinar/useWebinar';

/** The entries of the lobby's menu, one tab each. It shows what the lobby beneath has loaded. */
export function WebinarLobbyDetails({ navigation, route }: ScreenProps<'WebinarLobbyDetails'>) {
  const { isTablet } = useWindowSize();
  const webinar = useOpenWebinar();
  // The initialiser runs once, so the row of tabs stays as it was on opening even if the webinar
  // changes meanwhile. The content of a tab is still worked out anew on each render.
  const [tabs] = useState(() => lobbyItemsOf(webinar));
  const [selected, setSelected] = useState(route.params.selecedItem);
  // A title that isn't among the tabs becomes undefined, so a route can't bring up the agenda or
  // the help desk when the menu doesn't offer it.
  const shown = tabs.find((tab) => tab === selected);
  // Groups are found by title, so the tab and the group must carry exactly the same string.
  const section = peopleOf(webinar).find(({ title }) => title === shown);

  // The key mounts a new scroll view for each tab, so the next part starts at its top. A single
  // tab needs no row to choose from.
  return (
    <Screen>
      <UniversalNavigationHeader title="Webinar Details" goBack={navigation.goBack} />
      {tabs.length > 1 && <LobbyTabs tabs={tabs} selected={selected} onSelect={setSelected} />}
      <ScrollView key={shown} contentContainerStyle={[styles.page, isTablet && styles.widePage]}>
        {shown === lobbyItems.agenda && (
          <Card style={styles.card}>
            <Agenda items={agendaOf(webinar)} />
          </Card>
        )}
        {section?.people.map((person, index) => (
          <Card key={index} style={styles.card}>
            <Person person={person} roleWord={section.role} />
          </Card>
        ))}
        {shown === lobbyItems.helpDesk && <HelpDesk details={webinar.webinarDetails} />}
      </ScrollView>
      <JoinBar />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: 16 },
  widePage: { padding: 24 },
  card: { paddingTop: 16, paddingBottom: 16 },
});
