import Svg, { Circle, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

/** A doctor who speaks on a laptop's screen, 250 by 120. */
export function WebinarArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 250 120" aria-hidden {...props}>
      <Ellipse cx={125} cy={110} rx={112} ry={8} fill="#EAEAEA" />
      <Circle cx={125} cy={62} r={56} fill="#E7F9FC" />
      <Path d="M42 110C28 94 26 74 34 58C46 70 50 92 46 110Z" fill="#B5D5C5" />
      <Path d="M48 110C48 96 54 84 64 78C68 92 62 104 54 110Z" fill="#7FB39B" />
      <Path d="M32 98H62L58 112H36Z" fill="#F0D48A" />
      <Rect x={72} y={30} width={112} height={74} rx={7} fill="#0B334F" />
      <Rect x={77} y={35} width={102} height={64} rx={3} fill="#FAECD6" />
      <Path d="M86 99C86 82 94 76 106 76S126 82 126 99Z" fill="#FFFFFF" />
      <Path d="M100 77L106 92L112 77Z" fill="#17BAE0" />
      <Circle cx={106} cy={59} r={14} fill="#2F2320" />
      <Circle cx={106} cy={64} r={11} fill="#C68B62" />
      <Path d="M94 62C96 50 114 48 118 62C112 60 106 57 103 54C101 58 98 60 94 62Z" fill="#2F2320" />
      <Path d="M102 68Q106 72 110 68" fill="none" stroke="#FFFFFF" strokeWidth={1.5} strokeLinecap="round" />
      <Rect x={133} y={44} width={39} height={36} rx={3} fill="#FFFFFF" />
      <G fill="#17BAE0">
        <Rect x={139} y={64} width={7} height={11} rx={1.5} />
        <Rect x={149} y={57} width={7} height={18} rx={1.5} />
      </G>
      <Rect x={159} y={50} width={7} height={25} rx={1.5} fill="#F969A4" />
      <Path d="M62 103H194C194 108 191 111 186 111H70C65 111 62 108 62 103Z" fill="#C9DCE8" />
      <Path d="M182 14H212A7 7 0 0 1 219 21V33A7 7 0 0 1 212 40H198L190 47V40H182A7 7 0 0 1 175 33V21A7 7 0 0 1 182 14Z" fill="#17BAE0" />
      <Path d="M193 21L203 27L193 33Z" fill="#FFFFFF" />
    </Svg>
  );
}
