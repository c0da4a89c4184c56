import Svg, { Circle, Path, Rect, type SvgProps } from 'react-native-svg';

/** The application's mark. */
export function MarkArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 48 48" aria-hidden {...props}>
      <Rect width={48} height={48} rx={14} fill="#17BAE0" />
      <Path d="M15 34V15L33 33V14" fill="none" stroke="#fff" strokeWidth={5.5} strokeLinecap="round" strokeLinejoin="round" />
      <Circle cx={33} cy={14} r={4.6} fill="#0B334F" />
    </Svg>
  );
}
