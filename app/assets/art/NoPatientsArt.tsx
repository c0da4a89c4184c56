import Svg, { Circle, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

/** A patient's card under a magnifying glass, 250 by 120. */
export function NoPatientsArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 250 120" aria-hidden {...props}>
      <Ellipse cx={125} cy={112} rx={78} ry={5} fill="#EAEAEA" />
      <Circle cx={125} cy={58} r={54} fill="#E7F9FC" />
      <Rect x={72} y={26} width={100} height={68} rx={9} fill="#FFFFFF" />
      <Path d="M81 26h82a9 9 0 0 1 9 9v5H72v-5a9 9 0 0 1 9-9z" fill="#17BAE0" />
      <Circle cx={97} cy={58} r={8} fill="#B5D5C5" />
      <Path d="M83 83a14 14 0 0 1 28 0z" fill="#B5D5C5" />
      <G fill="#DBE3EF">
        <Rect x={119} y={52} width={42} height={5} rx={2.5} />
        <Rect x={119} y={63} width={30} height={5} rx={2.5} />
        <Rect x={119} y={74} width={22} height={5} rx={2.5} />
      </G>
      <Circle cx={166} cy={84} r={14} fill="#F7FDFF" stroke="#0B334F" strokeWidth={4} />
      <Path d="m177 95 11 11" stroke="#0B334F" strokeWidth={6} strokeLinecap="round" />
    </Svg>
  );
}
