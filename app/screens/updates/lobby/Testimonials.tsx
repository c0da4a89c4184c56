import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { WebinarArt } from '@/assets/art/WebinarArt';
import { Card } from '@/components/Card';
import { Divider } from '@/components/Divider';
import { Text } from '@/components/Text';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { PersonAvatar } from '../webinar/Person';
import type { WebinarPersonRecord } from '../webinarRecords';
import { Pager } from './Pager';

/** The lower half of the lobby: what doctors say of these webinars. */
export const Testimonials = memo(function Testimonials(props: { people?: WebinarPersonRecord[] }) {
  const cards = (props.people ?? []).map((person, index) => (
    <Card key={index} style={styles.card}>
      <ScrollView nestedScrollEnabled contentContainerStyle={styles.content}>
        <View style={styles.row}>
          <PersonAvatar person={person} />
          <View style={styles.names}>
            <Text variant="secondary" text={camelCaseName(person).name} />
            <Divider />
            <Text variant="caption" text={person.designation} />
          </View>
        </View>
        <Text variant="input" text={person.testimonial} />
      </ScrollView>
    </Card>
  ));
  return (
    <View style={styles.half}>
      <View style={[styles.circle, { left: -70, bottom: -110 }]} />
      <View style={[styles.circle, { right: -100, top: -120 }]} />
      {cards.length > 0 ? (
        <Pager pages={cards} noun="Testimonial" dotColor={palette.silverTwo} turnsAfterMs={6000} />
      ) : (
        <WebinarArt width={300} height={144} style={styles.placeholder} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  half: { flex: 1, justifyContent: 'center', overflow: 'hidden', paddingTop: 12 },
  circle: {
    position: 'absolute',
    width: 220,
    height: 220,
    borderRadius: 110,
    backgroundColor: palette.fentPrimary,
  },
  card: { width: '100%', maxWidth: 640, maxHeight: '94%', paddingTop: 16, paddingBottom: 16 },
  content: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1, gap: 4 },
  placeholder: { alignSelf: 'center' },
});
