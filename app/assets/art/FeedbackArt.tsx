import Svg, { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';

const star = 'M0-6L1.8-1.9L6.2-1.5L2.9 1.4L3.9 5.8L0 3.5L-3.9 5.8L-2.9 1.4L-6.2-1.5L-1.8-1.9Z';

/** A phone with five stars, for the question whether the user likes to rate the application. */
export function FeedbackArt({ size = 90 }: { size?: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 120 120" aria-hidden>
      <Circle cx={60} cy={56} r={50} fill="#E7F9FC" />
      <Ellipse cx={60} cy={110} rx={44} ry={5} fill="#EAEAEA" />
      <Path d="M22 108C12 94 13 78 20 66C30 76 32 94 27 108Z" fill="#B5D5C5" />
      <Path d="M27 108C27 96 33 86 42 82C45 94 40 104 32 108Z" fill="#7FB39B" />
      <Rect x={40} y={20} width={46} height={88} rx={9} fill="#0B334F" />
      <Rect x={44} y={27} width={38} height={74} rx={4} fill="#FFFFFF" />
      <Circle cx={63} cy={46} r={10} fill="#17BAE0" />
      <Path
        d="M58.500 46L62 49.500L68 43"
        stroke="#FFFFFF"
        strokeWidth={2.5}
        strokeLinecap="round"
        strokeLinejoin="round"
        fill="none"
      />
      <Rect x={51} y={62} width={24} height={4} rx={2} fill="#DBE3EF" />
      <Rect x={54} y={70} width={18} height={4} rx={2} fill="#DBE3EF" />
      <Rect x={26} y={78} width={74} height={22} rx={11} fill="#FFFFFF" stroke="#DBE3EF" />
      <G fill="#FFB400">
        {[38, 50.5, 63, 75.5, 88].map((x) => (
          <Path key={x} d={star} transform={`translate(${x} 89)`} />
        ))}
      </G>
      <Path
        d="M92 30C92 26 97 24 99 28C101 24 106 26 106 30C106 34 99 38 99 38C99 38 92 34 92 30Z"
        fill="#F969A4"
      />
    </Svg>
  );
}
