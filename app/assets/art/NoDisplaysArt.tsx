import Svg, { Circle, Ellipse, Path, Rect, type SvgProps } from 'react-native-svg';

/** A screen on its stand with an empty queue, 250 by 120. */
export function NoDisplaysArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 250 120" aria-hidden {...props}>
      <Ellipse cx={125} cy={110} rx={112} ry={8} fill="#EAEAEA" />
      <Circle cx={125} cy={62} r={56} fill="#E7F9FC" />
      <Path d="M46 110C32 96 30 78 38 64C50 76 54 94 50 110Z" fill="#B5D5C5" />
      <Path d="M52 110C52 98 58 88 69 83C73 95 67 105 58 110Z" fill="#7FB39B" />
      <Path d="M38 99H68L64 112H42Z" fill="#F0D48A" />
      <Rect x={123} y={88} width={14} height={20} fill="#C9DCE8" />
      <Rect x={106} y={105} width={48} height={7} rx={3.5} fill="#0B334F" />
      <Rect x={76} y={22} width={108} height={70} rx={8} fill="#0B334F" />
      <Rect x={82} y={28} width={96} height={58} rx={4} fill="#fff" />
      <Rect x={90} y={35} width={44} height={7} rx={3.5} fill="#17BAE0" />
      <Circle cx={166} cy={38.5} r={4} fill="#F969A4" />
      <Path d="M93 54H167M93 65H167M93 76H140" stroke="#DBE3EF" strokeWidth={5} strokeLinecap="round" />
    </Svg>
  );
}
