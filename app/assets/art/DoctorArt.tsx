import Svg, { Circle, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

interface Props extends SvgProps {
  /** Leaves out the circle and the room around the figure, for a coloured band. */
  isCut?: boolean;
}

/** A doctor with her tablet, a pale circle behind. */
export function DoctorArt({ isCut = false, ...props }: Props) {
  return (
    <Svg viewBox={isCut ? '20 44 260 256' : '0 0 300 300'} aria-hidden {...props}>
      {!isCut && <Circle cx={150} cy={176} r={124} fill="#FAECD6" />}
      <Path d="M34 300C22 262 26 226 50 200C66 232 64 270 50 300Z" fill="#B5D5C5" />
      <Path d="M45 300C42 266 44 236 50 208" stroke="#8DB8A4" strokeWidth={2.5} fill="none" strokeLinecap="round" />
      <Path d="M60 300C58 280 66 256 90 244C96 268 88 288 76 300Z" fill="#CBE3D7" />
      <Circle cx={150} cy={66} r={20} fill="#2A1E1C" />
      <Path d="M104 134C98 86 118 72 150 72C182 72 202 86 196 134C192 150 186 158 180 162H120C114 158 108 150 104 134Z" fill="#2A1E1C" />
      <Path d="M131 160H169V204L150 232L131 204Z" fill="#C07F52" />
      <Path d="M131 172C138 186 162 186 169 172V184C160 196 140 196 131 184Z" fill="#A9683F" />
      <Path d="M44 300C44 244 66 218 104 208L133 199L150 226L167 199L196 208C234 218 256 244 256 300Z" fill="#FFFFFF" />
      <Path d="M44 300C44 244 66 218 104 208L112 206C84 226 74 256 76 300Z" fill="#E9F1F7" />
      <Path d="M256 300C256 244 234 218 196 208L188 206C216 226 226 256 224 300Z" fill="#E9F1F7" />
      <Path d="M131 199C136 213 142 221 150 228C158 221 164 213 169 199L180 204L158 300H142L120 204Z" fill="#17BAE0" />
      <Path d="M131 199C136 213 142 221 150 228C158 221 164 213 169 199L172 200C168 218 160 229 150 237C140 229 132 218 128 200Z" fill="#0A95BC" />
      <Path d="M130 197L106 208L118 246L110 254L142 300H146L122 206Z" fill="#F4F8FB" />
      <Path d="M170 197L194 208L182 246L190 254L158 300H154L178 206Z" fill="#F4F8FB" />
      <Path d="M106 208L118 246L110 254L142 300M194 208L182 246L190 254L158 300" stroke="#C9D8E4" strokeWidth={2} fill="none" strokeLinejoin="round" strokeLinecap="round" />
      <G transform="translate(0 15)">
        <Path d="M113 110C113 84 128 70 150 70C172 70 187 84 187 110C187 146 170 170 150 170C130 170 113 146 113 110Z" fill="#C07F52" />
        <Ellipse cx={112} cy={122} rx={7} ry={10} fill="#B57449" />
        <Ellipse cx={188} cy={122} rx={7} ry={10} fill="#B57449" />
        <Circle cx={111} cy={135} r={3.4} fill="#FFC000" />
        <Circle cx={189} cy={135} r={3.4} fill="#FFC000" />
        <Path d="M108 116C106 84 124 62 150 62C176 62 194 84 192 116C186 104 178 94 166 86C158 81 152 77 149 73C140 88 118 96 108 116Z" fill="#3A2A27" />
        <Path d="M125 111C129 107.500 135 107.500 139 110M161 110C165 107.500 171 107.500 175 111" stroke="#3A2A27" strokeWidth={2.8} fill="none" strokeLinecap="round" />
        <Circle cx={132.5} cy={120.5} r={3.3} fill="#2A1E1C" />
        <Circle cx={167.5} cy={120.5} r={3.3} fill="#2A1E1C" />
        <Path d="M150 122C148.500 129 147 133 148 135C149 136.500 152 136.500 153.500 135.500" stroke="#9A5B36" strokeWidth={2.4} fill="none" strokeLinecap="round" />
        <Path d="M137 146C144 154.500 156 154.500 163 146C156 148.500 144 148.500 137 146Z" fill="#FFFFFF" stroke="#8E3E3A" strokeWidth={2.2} strokeLinejoin="round" />
        <Ellipse cx={125} cy={136} rx={6.5} ry={4} fill="#E08A6A" opacity={0.45} />
        <Ellipse cx={175} cy={136} rx={6.5} ry={4} fill="#E08A6A" opacity={0.45} />
      </G>
      <Path d="M118 203C112 232 112 250 122 264M182 203C190 226 192 238 190 252" stroke="#0A365E" strokeWidth={5.5} fill="none" strokeLinecap="round" />
      <Circle cx={190} cy={259} r={10} fill="#0A365E" />
      <Circle cx={190} cy={259} r={5} fill="#DAE0E3" />
      <G transform="rotate(-9 112 268)">
        <Rect x={78} y={238} width={66} height={86} rx={8} fill="#0A365E" />
        <Rect x={84} y={245} width={54} height={72} rx={4} fill="#E7F9FC" />
        <Path d="M90 268H100L104 258L111 278L116 266H132" stroke="#17BAE0" strokeWidth={3.5} fill="none" strokeLinecap="round" strokeLinejoin="round" />
        <Path d="M90 288H130M90 297H118" stroke="#9CCFE0" strokeWidth={4} strokeLinecap="round" />
      </G>
      <Path d="M150 300C146 288 142 280 137 276C132 273 128 277 131 282C134 287 134 292 133 300Z" fill="#C07F52" />
    </Svg>
  );
}
