import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';

const stars = [1, 2, 3, 4, 5];

interface Props {
  /** Two parts with a "." between them. */
  rateData: string;
  startPressed: (rateValue: number) => void;
  close: () => void;
}

/** Asks for the stars of the last consultation, without keeping anybody from their work. */
export function DashboardRateScreen({ rateData, startPressed, close }: Props) {
  const [chosen, setChosen] = useState(0);
  const [patient, day] = rateData.split('.');
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Text accessibilityRole="header" style={styles.title}>
          Rate your experience
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close rating"
          hitSlop={12}
          onPress={close}
        >
          <Icon name="close" color={palette.brownishGrey} />
        </Pressable>
      </View>
      <Text style={styles.text}>{`${patient} • ${day}`}</Text>
      <View style={styles.stars}>
        {stars.map((star) => (
          <Pressable
            key={star}
            accessibilityRole="button"
            accessibilityLabel={star === 1 ? '1 star' : `${star} stars`}
            style={({ pressed }) => [styles.star, pressed && styles.pressed]}
            onPress={() => {
              setChosen(star);
              startPressed(star);
            }}
          >
            <Icon
              name={star <= chosen ? 'star' : 'star-outline'}
              size={32}
              color={star <= chosen ? palette.marigold : palette.navyTwo}
            />
          </Pressable>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingTop: 16,
    paddingBottom: 12,
    paddingHorizontal: 16,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
    boxShadow: '0px -2px 12px rgba(0, 0, 0, 0.2)',
  },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 17, fontFamily: typography.secondary },
  text: { marginTop: 2, color: palette.brownishGrey },
  stars: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginTop: 8 },
  star: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
