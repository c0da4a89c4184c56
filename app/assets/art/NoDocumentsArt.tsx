import Svg, { Circle, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

/** An open folder with nothing but a blank sheet in it, 250 by 120. */
export function NoDocumentsArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 250 120" aria-hidden {...props}>
      <Ellipse cx={125} cy={110} rx={112} ry={8} fill="#EAEAEA" />
      <Circle cx={125} cy={62} r={56} fill="#E7F9FC" />
      <Path d="M46 110C32 96 30 78 38 64C50 76 54 94 50 110Z" fill="#B5D5C5" />
      <Path d="M52 110C52 98 58 88 69 83C73 95 67 105 58 110Z" fill="#7FB39B" />
      <Path d="M38 99H68L64 112H42Z" fill="#F0D48A" />
      <Path d="M80 50C80 46 83 43 87 43H108L115 51H166C170 51 173 54 173 58V104C173 108 170 111 166 111H87C83 111 80 108 80 104Z" fill="#0B334F" />
      <G>
        <Path d="M96 20H139L155 36V100H96Z" fill="#fff" stroke="#C9DCE8" strokeWidth={2} strokeLinejoin="round" />
        <Path d="M139 20V36H155Z" fill="#C9DCE8" />
        <Rect x={105} y={32} width={24} height={5} rx={2.5} fill="#F969A4" />
        <Path d="M107 47H144M107 57H144" stroke="#DBE3EF" strokeWidth={5} strokeLinecap="round" />
      </G>
      <Path d="M72 74C71 69 74 66 79 66H174C179 66 182 69 181 74L175 105C174 109 171 111 167 111H86C82 111 79 109 78 105Z" fill="#17BAE0" />
      <Rect x={112} y={84} width={29} height={9} rx={4.5} fill="#E7F9FC" />
      <Circle cx={204} cy={90} r={12} fill="none" stroke="#0B334F" strokeWidth={4} />
      <Path d="M213 99L222 108" stroke="#0B334F" strokeWidth={5} strokeLinecap="round" />
    </Svg>
  );
}
