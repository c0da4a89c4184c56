import Svg, { Circle, ClipPath, Defs, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

/** Three doctors' cards, the middle one chosen, 151 by 134. */
export function SelectDoctorArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 151 134" aria-hidden {...props}>
      <Defs>
        <ClipPath id="chosenFace">
          <Circle cx={75.5} cy={53} r={18} />
        </ClipPath>
      </Defs>
      <Ellipse cx={75.5} cy={124} rx={68} ry={6} fill="#EAEAEA" />
      <Circle cx={75.5} cy={64} r={58} fill="#E7F9FC" />
      <G fill="#FFFFFF" stroke="#C9DCE8" strokeWidth={1.5}>
        <Rect x={8} y={46} width={46} height={62} rx={8} />
        <Rect x={97} y={46} width={46} height={62} rx={8} />
      </G>
      <Circle cx={25} cy={64} r={9} fill="#B5D5C5" />
      <Circle cx={126} cy={64} r={9} fill="#F0D48A" />
      <G fill="#DBE3EF">
        <Rect x={16} y={80} width={20} height={5} rx={2.5} />
        <Rect x={16} y={90} width={14} height={5} rx={2.5} />
        <Rect x={115} y={80} width={20} height={5} rx={2.5} />
        <Rect x={121} y={90} width={14} height={5} rx={2.5} />
      </G>
      <Rect x={44} y={24} width={63} height={92} rx={10} fill="#FFFFFF" stroke="#17BAE0" strokeWidth={2} />
      <Circle cx={75.5} cy={53} r={18} fill="#FAECD6" />
      <G clipPath="url(#chosenFace)">
        <Path d="M66 52C64 40 69 36 75.500 36C82 36 87 40 85 52C84 56 82 58 80 59H71C69 58 67 56 66 52Z" fill="#2A1E1C" />
        <Path d="M71.500 57H79.500V66L75.500 70L71.500 66Z" fill="#A9683F" />
        <Path d="M55 76C55 67 61 64 68 63L75.500 70L83 63C90 64 96 67 96 76Z" fill="#FFFFFF" />
        <Path d="M71 63L75.500 70L80 63L82 63.500L75.500 74L69 63.500Z" fill="#17BAE0" />
        <Path d="M67.500 49C67.500 43 71 41 75.500 41C80 41 83.500 43 83.500 49C83.500 56 80 61 75.500 61C71 61 67.500 56 67.500 49Z" fill="#C07F52" />
        <Path d="M67 50C66 42 70 38.500 75.500 38.500C81 38.500 85 42 84 50C82 47 79 45 76 42.500C73 46 69 47 67 50Z" fill="#3A2A27" />
      </G>
      <Rect x={55} y={80} width={41} height={6} rx={3} fill="#0B334F" />
      <Rect x={60} y={92} width={31} height={5} rx={2.5} fill="#DBE3EF" />
      <Rect x={65} y={102} width={21} height={5} rx={2.5} fill="#DBE3EF" />
      <Circle cx={105} cy={27} r={10} fill="#F969A4" />
      <Path d="M100.500 27L104 30.500L110 24" fill="none" stroke="#FFFFFF" strokeWidth={2.5} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  );
}
