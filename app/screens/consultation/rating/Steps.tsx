import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { FeedbackArt } from '@/assets/art/FeedbackArt';
import { Divider } from '@/components/Divider';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { Text } from '@/components/Text';
import { useReducedMotion } from '@/core/reducedMotion';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { COMMENT_LIMIT, featuresFor, overallLabels, type Rating } from './rating';
import { Stars } from './Stars';

const SLIDE = { from: 20, to: -160, ms: 800 };
const OVERALL = 'Overall Experience';

interface Props {
  rating: Rating;
  change: (change: Partial<Rating>) => void;
}

/** Slides away once a star is chosen. */
export function OverallStep({ rating, change, onGone }: Props & { onGone: () => void }) {
  const [translateY] = useState(() => new Animated.Value(SLIDE.from));
  const isStill = useReducedMotion();
  const isChosen = rating.overall > 0;
  useEffect(() => {
    if (!isChosen) return;
    const slide = Animated.timing(translateY, {
      toValue: isStill ? SLIDE.from : SLIDE.to,
      duration: SLIDE.ms,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    slide.start(({ finished }) => finished && onGone());
    return () => slide.stop();
  }, [isChosen, isStill, onGone, translateY]);

  return (
    <Animated.View style={[styles.overall, { transform: [{ translateY }] }]}>
      <FeedbackArt size={140} />
      <Text variant="title" accessibilityRole="header" style={styles.title}>
        {OVERALL}
      </Text>
      <Text style={styles.question}>Let us know what you think about the platform</Text>
      <Stars
        subject={OVERALL}
        size={40}
        chosen={rating.overall}
        onChoose={(overall) => change({ overall })}
      />
    </Animated.View>
  );
}

export function FeatureStep({ rating, change }: Props) {
  const { length } = rating.comment;
  return (
    <View style={styles.features}>
      <View style={styles.centred}>
        <Text variant="title">{overallLabels[rating.overall - 1]}</Text>
        <Stars
          subject={OVERALL}
          size={40}
          chosen={rating.overall}
          onChoose={(overall) => change({ overall })}
        />
      </View>
      <Divider />
      <View>
        <Text variant="secondary" accessibilityRole="header">
          Rate Features
        </Text>
        {featuresFor(UserData).map(({ field, label }) => (
          <View key={field} style={styles.feature}>
            <Text style={styles.label}>{label}</Text>
            <Stars
              subject={label}
              size={26}
              chosen={rating.features[field] ?? 0}
              onChoose={(stars) => change({ features: { ...rating.features, [field]: stars } })}
            />
          </View>
        ))}
      </View>
      <Divider />
      <View style={styles.feedback}>
        <Text variant="secondary" accessibilityRole="header">
          Feedback
        </Text>
        <Text style={styles.lesser}>Please share more about your experience</Text>
        <FloatingTitleTextInputField
          multiline
          noAutoFocus
          attrName="comment"
          title="Feedback (optional)"
          value={rating.comment}
          maxLength={COMMENT_LIMIT}
          textInputStyles={styles.comment}
          updateMasterState={(_, comment) => change({ comment })}
        />
        <Text
          variant="caption"
          style={[styles.counter, length > 0 && length < COMMENT_LIMIT && styles.green]}
        >
          {`Character Left: ${COMMENT_LIMIT - length} Of ${COMMENT_LIMIT}`}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  overall: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingBottom: 60,
  },
  title: { marginTop: 16 },
  question: { marginBottom: 8, color: palette.brownishGrey, textAlign: 'center' },
  features: { gap: 12 },
  centred: { alignItems: 'center' },
  feature: { flexDirection: 'row', alignItems: 'center', marginRight: -8 },
  label: { flex: 1 },
  feedback: { gap: 4 },
  lesser: { marginBottom: 4, color: palette.brownishGrey },
  comment: { minHeight: 88 },
  counter: { textAlign: 'right' },
  green: { color: palette.green },
});
