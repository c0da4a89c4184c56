import Svg, { Circle, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

interface Props extends SvgProps {
  /** Leaves out the circle and the room around the figure, for a coloured band. */
  isCut?: boolean;
}

/** A patient with his phone, a pale circle behind. */
export function PatientArt({ isCut = false, ...props }: Props) {
  return (
    <Svg viewBox={isCut ? '20 62 260 238' : '0 0 300 300'} aria-hidden {...props}>
      {!isCut && <Circle cx={150} cy={176} r={124} fill="#CBE3D7" />}
      <Path d="M262 300C276 262 272 226 248 200C230 232 232 270 246 300Z" fill="#7FB39B" />
      <Path d="M252 300C256 266 254 236 248 208" stroke="#5E967D" strokeWidth={2.5} fill="none" strokeLinecap="round" />
      <Path d="M238 300C240 280 232 256 208 244C202 268 210 288 222 300Z" fill="#9CC7B3" />
      <Path d="M129 160H171V208L150 226L129 208Z" fill="#B5744A" />
      <Path d="M129 172C138 188 162 188 171 172V186C160 198 140 198 129 186Z" fill="#9C5F3A" />
      <Path d="M42 300C42 244 66 220 104 209L130 201C136 214 143 220 150 222C157 220 164 214 170 201L196 209C234 220 258 244 258 300Z" fill="#FFF5D3" />
      <Path d="M42 300C42 244 66 220 104 209L110 207.500C84 228 74 258 76 300Z" fill="#F4E3B4" />
      <Path d="M258 300C258 244 234 220 196 209L190 207.500C216 228 226 258 224 300Z" fill="#F4E3B4" />
      <Path d="M130 201L121 206C126 222 138 232 150 234C162 232 174 222 179 206L170 201C164 214 157 220 150 222C143 220 136 214 130 201Z" fill="#F0D48A" />
      <Path d="M143 233H157V286H143Z" fill="#F0D48A" />
      <Circle cx={150} cy={246} r={2.6} fill="#0A365E" />
      <Circle cx={150} cy={261} r={2.6} fill="#0A365E" />
      <Circle cx={150} cy={276} r={2.6} fill="#0A365E" />
      <G transform="translate(0 15)">
        <Ellipse cx={111} cy={122} rx={7.5} ry={10.5} fill="#A96A42" />
        <Ellipse cx={189} cy={122} rx={7.5} ry={10.5} fill="#A96A42" />
        <Path d="M112 108C112 80 128 66 150 66C172 66 188 80 188 108C188 126 186 140 180 150C172 164 162 171 150 171C138 171 128 164 120 150C114 140 112 126 112 108Z" fill="#B5744A" />
        <Path d="M112 118C113 132 116 142 120 150C128 164 138 172 150 172C162 172 172 164 180 150C184 142 187 132 188 118C184 130 178 136 168 136C162 134 156 134 150 136C144 134 138 134 132 136C122 136 116 130 112 118Z" fill="#3A2A27" />
        <Path d="M138 146C144 152 156 152 162 146C156 144 144 144 138 146Z" fill="#FFFFFF" stroke="#7C3430" strokeWidth={2} strokeLinejoin="round" />
        <Path d="M110 112C104 76 122 54 152 54C184 54 198 78 190 112C188 104 186 98 182 92C170 96 150 92 138 84C132 94 114 94 110 112Z" fill="#2A1E1C" />
        <Path d="M138 84C150 92 170 96 182 92C178 80 164 72 150 74C144 75 140 79 138 84Z" fill="#3A2A27" />
        <Path d="M124 107C129 103.500 135 103.500 139 106M161 106C165 103.500 171 103.500 176 107" stroke="#2A1E1C" strokeWidth={3.4} fill="none" strokeLinecap="round" />
        <Circle cx={132.5} cy={116.5} r={3.3} fill="#2A1E1C" />
        <Circle cx={167.5} cy={116.5} r={3.3} fill="#2A1E1C" />
        <Path d="M150 117C148.500 124 146.500 128 147.500 130C149 131.500 152 131.500 153.500 130.500" stroke="#8A5130" strokeWidth={2.4} fill="none" strokeLinecap="round" />
      </G>
      <G transform="rotate(8 196 262)">
        <Rect x={170} y={226} width={52} height={90} rx={10} fill="#0A365E" />
        <Rect x={175} y={232} width={42} height={78} rx={6} fill="#E7F9FC" />
        <Circle cx={196} cy={256} r={12} fill="#17BAE0" />
        <Path d="M196 250V262M190 256H202" stroke="#FFFFFF" strokeWidth={4} strokeLinecap="round" />
        <Path d="M184 280H208M184 289H200" stroke="#9CCFE0" strokeWidth={4} strokeLinecap="round" />
      </G>
      <Path d="M150 300C154 290 160 283 166 280C171 278 174 282 171 287C168 292 168 296 168 300Z" fill="#B5744A" />
    </Svg>
  );
}
