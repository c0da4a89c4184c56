import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { NoDocumentsArt } from '@/assets/art/NoDocumentsArt';
import { Button } from '@/components/Button';
import { DropDownInput } from '@/components/form/DropDownInput';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { EmptyView } from '@/components/lists/EmptyView';
import { FailedView } from '@/components/lists/FailedView';
import { Screen } from '@/components/Screen';
import { ScrollingPage } from '@/components/ScrollingPage';
import { Text } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import { isIOS } from '@/core/device';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { useSettled } from '@/core/requests/useSettled';
import { palette } from '@/core/theme';
import { useOnReconnect } from '@/core/useNetwork';
import { getHelpNSupport } from '@/services/accounts';
import {
  categoriesOf,
  entriesFor,
  entriesIn,
  FAQ_REQUEST,
  type FaqRecord,
  type FaqSection,
} from '../faq';
import { useOfflineNotice } from '../useOfflineNotice';
import { Questions } from './Questions';

const FIRST_CHOICE_MS = 100;

interface Props {
  navigation: AppNavigation;
  section: FaqSection;
  ticketRoute: 'ZohoTicket' | 'ZohoTicketPatient';
  foldMs: number;
  /** Of the area in which the questions scroll below the category; on iOS the whole page scrolls. */
  area: ViewStyle;
}

/** The questions of one side, by category, and the way to the help desk. */
export function FaqPage(props: Props) {
  const { navigation, section, ticketRoute } = props;
  const load = useLoaded([section], async (need) =>
    entriesFor(section, (await need(() => getHelpNSupport(FAQ_REQUEST))).result),
  );
  useOnReconnect(() => {
    if (load.face !== 'ready') void load.reload();
  });
  useOfflineNotice();
  const isFirstDue = useSettled(load.face === 'ready', FIRST_CHOICE_MS);

  const ticket = <RaiseTicket onPress={() => openRoute(navigation, ticketRoute)} />;
  return (
    <Screen>
      <UniversalNavigationHeader
        title="Frequently Asked Questions"
        goBack={() => navigation.goBack()}
      />
      {load.face === 'loading' && <ContentSpinner />}
      {load.face === 'failed' && (
        <ScrollingPage>
          <FailedView
            title="The questions could not be loaded"
            text={load.message}
            onRetry={load.reload}
          />
          {ticket}
        </ScrollingPage>
      )}
      {load.face === 'ready' && (
        <Categories {...props} entries={load.data} isFirstDue={isFirstDue} end={ticket} />
      )}
    </Screen>
  );
}

interface CategoriesProps extends Props {
  entries: FaqRecord[];
  /** From now on the first category stands for a choice that has not been made. */
  isFirstDue: boolean;
  end: ReactNode;
}

function Categories({ entries, isFirstDue, foldMs, area, end }: CategoriesProps) {
  const categories = categoriesOf(entries);
  const [choice, setChoice] = useState<{ category: string; turn: number }>();
  const category = choice?.category ?? (isFirstDue ? categories[0] : undefined);
  const sides = usePageSides();

  const chooser = (
    <View style={[styles.chooser, sides]}>
      <Text variant="action" style={styles.label} text="SELECT CATEGORY" />
      <View style={styles.field}>
        <DropDownInput
          accessibilityLabel="Category"
          data={categories}
          value={category ?? 'Select a category'}
          disableDropdown={categories.length === 0}
          innerStyle={styles.box}
          listStyle={styles.list}
          onPress={(at) => setChoice({ category: categories[at], turn: (choice?.turn ?? 0) + 1 })}
        />
      </View>
    </View>
  );
  const questions = (
    <View style={[styles.questions, sides]}>
      {categories.length === 0 && (
        <EmptyView picture={<NoDocumentsArt width={250} height={120} />} title="No Questions Yet" />
      )}
      {/* Each choice begins with all answers closed. */}
      {category !== undefined && (
        <Questions key={choice?.turn} entries={entriesIn(category, entries)} foldMs={foldMs} />
      )}
      {(category !== undefined || categories.length === 0) && end}
    </View>
  );

  if (isIOS) {
    return (
      <ScrollView>
        {chooser}
        {questions}
      </ScrollView>
    );
  }
  return (
    <>
      {chooser}
      <ScrollView style={[styles.area, area]}>{questions}</ScrollView>
    </>
  );
}

function RaiseTicket({ onPress }: { onPress: () => void }) {
  return (
    <View style={styles.ticket}>
      <Text variant="secondary" text="Didn’t Find What You Were Looking For?" />
      <Button
        title=" Raise a Ticket "
        accessibilityLabel="Raise a Ticket"
        style={styles.button}
        onPress={onPress}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chooser: { zIndex: 1, gap: 8, paddingTop: 16, paddingBottom: 8 },
  label: { color: palette.brownishGrey },
  field: { height: 60 },
  box: { height: 60, marginVertical: 0, paddingLeft: 14, borderColor: palette.warmGrey12 },
  // A row that is cut shows that there are more.
  list: { top: 62, maxHeight: 132, overflow: 'hidden' },
  area: { flexGrow: 0, flexShrink: 1 },
  questions: { gap: 16, paddingTop: 8, paddingBottom: 24 },
  ticket: { alignItems: 'center', gap: 12, marginTop: 8 },
  button: { minWidth: 200 },
});
