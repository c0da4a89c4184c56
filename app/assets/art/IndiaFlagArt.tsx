import Svg, { Circle, G, Path, Rect, type SvgProps } from 'react-native-svg';

/** The flag of India, 30 by 20. */
export function IndiaFlagArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 30 20" aria-hidden {...props}>
      <Rect width={30} height={20} fill="#FFFFFF" />
      <Rect width={30} height={6.67} fill="#FF9933" />
      <Rect y={13.33} width={30} height={6.67} fill="#138808" />
      <G fill="none" stroke="#000080">
        <Circle cx={15} cy={10} r={2.6} strokeWidth={0.7} />
        <Path d="M15 7.400V12.600M12.400 10H17.600M13.160 8.160L16.840 11.840M16.840 8.160L13.160 11.840" strokeWidth={0.25} />
      </G>
      <Rect x={0.25} y={0.25} width={29.5} height={19.5} fill="none" stroke="#C7C7C7" strokeWidth={0.5} />
    </Svg>
  );
}
