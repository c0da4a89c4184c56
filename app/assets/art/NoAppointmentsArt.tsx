import Svg, { Circle, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

/** A calendar with nothing in it, 250 by 120. */
export function NoAppointmentsArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 250 120" aria-hidden {...props}>
      <Ellipse cx={125} cy={110} rx={112} ry={8} fill="#EAEAEA" />
      <Circle cx={125} cy={62} r={56} fill="#E7F9FC" />
      <Path d="M52 110C38 94 36 74 44 58C56 70 60 92 56 110Z" fill="#B5D5C5" />
      <Path d="M58 110C58 96 64 84 76 78C80 92 74 104 64 110Z" fill="#7FB39B" />
      <Path d="M44 98H74L70 112H48Z" fill="#F0D48A" />
      <Rect x={84} y={26} width={84} height={84} rx={10} fill="#fff" stroke="#C9DCE8" strokeWidth={2} />
      <Path d="M84 36C84 30.500 88.500 26 94 26H158C163.500 26 168 30.500 168 36V48H84Z" fill="#17BAE0" />
      <Path d="M106 18V33M146 18V33" stroke="#0B334F" strokeWidth={5} strokeLinecap="round" />
      <G fill="#DBE3EF">
        <Rect x={96} y={58} width={12} height={10} rx={3} />
        <Rect x={113} y={58} width={12} height={10} rx={3} />
        <Rect x={130} y={58} width={12} height={10} rx={3} />
        <Rect x={147} y={58} width={12} height={10} rx={3} />
        <Rect x={96} y={74} width={12} height={10} rx={3} />
        <Rect x={130} y={74} width={12} height={10} rx={3} />
        <Rect x={147} y={74} width={12} height={10} rx={3} />
        <Rect x={96} y={90} width={12} height={10} rx={3} />
        <Rect x={113} y={90} width={12} height={10} rx={3} />
      </G>
      <Circle cx={119} cy={79} r={8} fill="#F969A4" />
      <Path d="M184 90H210V102C210 107 206 111 201 111H193C188 111 184 107 184 102Z" fill="#0B334F" />
      <Path d="M210 94H214C217 94 219 96 219 98.500C219 101 217 103 214 103H210" fill="none" stroke="#0B334F" strokeWidth={3.5} />
      <Path d="M192 83C190 79 194 77 192 73M201 83C199 79 203 77 201 73" stroke="#ABB1BE" strokeWidth={2.5} fill="none" strokeLinecap="round" />
    </Svg>
  );
}
