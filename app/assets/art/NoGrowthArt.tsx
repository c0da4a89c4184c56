import Svg, { Circle, Ellipse, Path, Rect, type SvgProps } from 'react-native-svg';

/** A chart that waits for its first measurement, beside a measuring rod, 250 by 120. */
export function NoGrowthArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 250 120" aria-hidden {...props}>
      <Ellipse cx={125} cy={110} rx={112} ry={8} fill="#EAEAEA" />
      <Circle cx={125} cy={62} r={56} fill="#E7F9FC" />
      <Path d="M46 110C32 96 30 78 38 64C50 76 54 94 50 110Z" fill="#B5D5C5" />
      <Path d="M52 110C52 98 58 88 69 83C73 95 67 105 58 110Z" fill="#7FB39B" />
      <Path d="M38 99H68L64 112H42Z" fill="#F0D48A" />
      <Rect x={80} y={26} width={94} height={84} rx={8} fill="#fff" stroke="#C9DCE8" strokeWidth={2} />
      <Path d="M93 40V97H162" fill="none" stroke="#0B334F" strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" />
      <Path d="M104 86C112 66 130 54 158 48" fill="none" stroke="#17BAE0" strokeWidth={4} strokeLinecap="round" strokeDasharray="1 9" />
      <Circle cx={104} cy={86} r={5} fill="#F969A4" />
      <Rect x={190} y={38} width={18} height={73} rx={3} fill="#17BAE0" />
      <Path d="M190 50H200M190 62H196M190 74H200M190 86H196M190 98H200" stroke="#fff" strokeWidth={2} />
    </Svg>
  );
}
