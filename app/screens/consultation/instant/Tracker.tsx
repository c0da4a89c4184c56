import { StyleSheet, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { connectors, type StepStatus, stepTexts } from './rules';

/** How far the patient has come. */
export function Tracker({ steps }: { steps: StepStatus[] }) {
  return (
    <View style={styles.row}>
      {stepTexts.map((text, index) => {
        const status = steps[index];
        const { before, after } = connectors(steps, index);
        const color = status === 'pending' ? palette.brownishGrey : palette.black;
        return (
          <View
            key={text}
            accessible
            role="img"
            accessibilityLabel={`${text}: ${status}`}
            style={styles.step}
          >
            <View style={styles.track}>
              <Connector isThere={index > 0} isSolid={before} />
              <View style={[styles.circle, styles[status]]}>
                {status === 'done' ? (
                  <Icon name="check" size={20} color={palette.white} />
                ) : (
                  <Text variant="strong" style={{ color }}>
                    {index + 1}
                  </Text>
                )}
              </View>
              <Connector isThere={index < stepTexts.length - 1} isSolid={after} />
            </View>
            <Text variant="action" style={[styles.text, { color }]}>
              {text}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

function Connector({ isThere, isSolid }: { isThere: boolean; isSolid: boolean }) {
  return (
    <View style={styles.connector}>
      {isThere && (
        <Svg width="100%" height={2}>
          <Line
            x1={0}
            x2="100%"
            y1={1}
            y2={1}
            strokeWidth={2}
            stroke={isSolid ? palette.navyTwo : palette.warmGrey12}
            strokeDasharray={isSolid ? undefined : '4 4'}
          />
        </Svg>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  step: { flex: 1, gap: 8 },
  track: { flexDirection: 'row', alignItems: 'center' },
  connector: { flex: 1, height: 2 },
  circle: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
  },
  done: { backgroundColor: palette.navyTwo },
  current: { backgroundColor: palette.primary },
  pending: { borderWidth: 1.5, borderColor: palette.warmGrey12 },
  text: { marginHorizontal: -4, textAlign: 'center' },
});
