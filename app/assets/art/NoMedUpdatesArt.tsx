import Svg, { Circle, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

/** An article that is still to be written, 250 by 120. */
export function NoMedUpdatesArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 250 120" aria-hidden {...props}>
      <Ellipse cx={125} cy={110} rx={112} ry={8} fill="#EAEAEA" />
      <Circle cx={125} cy={62} r={56} fill="#E7F9FC" />
      <Path d="M198 110C212 94 214 74 206 58C194 70 190 92 194 110Z" fill="#B5D5C5" />
      <Path d="M192 110C192 96 186 84 174 78C170 92 176 104 186 110Z" fill="#7FB39B" />
      <Path d="M176 98H206L202 112H180Z" fill="#F0D48A" />
      <Rect x={76} y={16} width={74} height={94} rx={8} fill="#C9DCE8" transform="rotate(-6 113 63)" />
      <Rect x={82} y={16} width={78} height={94} rx={8} fill="#FFFFFF" stroke="#C9DCE8" strokeWidth={2} />
      <Rect x={92} y={27} width={40} height={7} rx={3.5} fill="#0B334F" />
      <Rect x={92} y={41} width={58} height={28} rx={4} fill="#17BAE0" />
      <Path d="M97 56H108L112 47L119 64L124 53L127 56H145" fill="none" stroke="#FFFFFF" strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" />
      <G fill="#DBE3EF">
        <Rect x={92} y={77} width={58} height={5} rx={2.5} />
        <Rect x={92} y={87} width={58} height={5} rx={2.5} />
        <Rect x={92} y={97} width={34} height={5} rx={2.5} />
      </G>
      <Path d="M64 74L70 92L52 98Z" fill="#F969A4" />
      <Path d="M40 84L60 70L71 103L47 101Z" fill="#F969A4" />
      <Path d="M40 84L47 101L38 103C33 101 32 92 36 87Z" fill="#0B334F" />
      <Path d="M44 102L52 101.500L55 110H47Z" fill="#0B334F" />
      <Path d="M68 66L73 61M74 78L81 76M76 91L82 94" stroke="#ABB1BE" strokeWidth={2.5} strokeLinecap="round" />
    </Svg>
  );
}
