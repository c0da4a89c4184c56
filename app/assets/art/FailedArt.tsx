import Svg, { Circle, Ellipse, Path, Rect, type SvgProps } from 'react-native-svg';

/** A cable apart under a cloud, 250 by 120. */
export function FailedArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 250 120" aria-hidden {...props}>
      <Ellipse cx={125} cy={110} rx={112} ry={8} fill="#EAEAEA" />
      <Circle cx={125} cy={62} r={56} fill="#FFF5D3" />
      <Path d="M98 74C86 74 78 66 78 56C78 46 86 38 96 38C100 26 110 19 123 19C138 19 149 29 151 42C162 42 171 49 171 59C171 68 164 74 154 74Z" fill="#C9DCE8" />
      <Path d="M113 42L136 60M136 42L113 60" stroke="#DA1346" strokeWidth={6} strokeLinecap="round" />
      <Path d="M22 104C54 104 58 94 84 94" fill="none" stroke="#0B334F" strokeWidth={4} strokeLinecap="round" />
      <Rect x={84} y={85} width={20} height={18} rx={5} fill="#17BAE0" />
      <Path d="M104 90H112M104 98H112" stroke="#0B334F" strokeWidth={3.5} strokeLinecap="round" />
      <Path d="M228 104C196 104 192 94 166 94" fill="none" stroke="#0B334F" strokeWidth={4} strokeLinecap="round" />
      <Rect x={144} y={85} width={22} height={18} rx={5} fill="#17BAE0" />
    </Svg>
  );
}
