import Svg, { Circle, Ellipse, G, Path, Rect, type SvgProps } from 'react-native-svg';

interface Props extends SvgProps {
  /** Leaves out the circle and the room around the figure, for a coloured band. */
  isCut?: boolean;
}

/** A pharmacist with a bottle of tablets, a pale circle behind. */
export function PharmacistArt({ isCut = false, ...props }: Props) {
  return (
    <Svg viewBox={isCut ? '20 62 260 238' : '0 0 300 300'} aria-hidden {...props}>
      {!isCut && <Circle cx={150} cy={176} r={124} fill="#CDEFF6" />}
      <Path d="M34 300C22 262 26 226 50 200C66 232 64 270 50 300Z" fill="#B5D5C5" />
      <Path d="M45 300C42 266 44 236 50 208" stroke="#8DB8A4" strokeWidth={2.5} fill="none" strokeLinecap="round" />
      <Path d="M129 160H171V208L150 230L129 208Z" fill="#A9683F" />
      <Path d="M129 172C138 188 162 188 171 172V186C160 198 140 198 129 186Z" fill="#8F5634" />
      <Path d="M44 300C44 244 66 219 104 209L131 200L150 226L169 200L196 209C234 219 256 244 256 300Z" fill="#FFFFFF" />
      <Path d="M44 300C44 244 66 219 104 209L112 207C84 227 74 257 76 300Z" fill="#E9F1F7" />
      <Path d="M256 300C256 244 234 219 196 209L188 207C216 227 226 257 224 300Z" fill="#E9F1F7" />
      <Path d="M131 200C136 214 142 222 150 229C158 222 164 214 169 200L180 205L158 300H142L120 205Z" fill="#FFF5D3" />
      <Path d="M144 230H156L160 240L154 300H146L140 240Z" fill="#0A365E" />
      <Path d="M130 198L106 209L118 247L110 255L142 300H146L122 207Z" fill="#F4F8FB" />
      <Path d="M170 198L194 209L182 247L190 255L158 300H154L178 207Z" fill="#F4F8FB" />
      <Path d="M106 209L118 247L110 255L142 300M194 209L182 247L190 255L158 300" stroke="#C9D8E4" strokeWidth={2} fill="none" strokeLinejoin="round" strokeLinecap="round" />
      <G transform="translate(0 15)">
        <Ellipse cx={111} cy={122} rx={7.5} ry={10.5} fill="#9C5F3A" />
        <Ellipse cx={189} cy={122} rx={7.5} ry={10.5} fill="#9C5F3A" />
        <Path d="M112 108C112 80 128 66 150 66C172 66 188 80 188 108C188 146 171 171 150 171C129 171 112 146 112 108Z" fill="#A9683F" />
        <Path d="M111 114C102 78 122 52 150 52C178 52 198 78 189 114C187 104 185 96 181 90C166 88 140 88 119 90C115 96 113 104 111 114Z" fill="#4A4A50" />
        <Path d="M119 90C128 74 148 66 172 70C180 74 184 82 181 90C166 88 140 88 119 90Z" fill="#5E5E66" />
        <Path d="M123 104C128 100.500 135 100.500 140 103M160 103C165 100.500 172 100.500 177 104" stroke="#4A4A50" strokeWidth={3} fill="none" strokeLinecap="round" />
        <Circle cx={132.5} cy={117} r={3.2} fill="#2A1E1C" />
        <Circle cx={167.5} cy={117} r={3.2} fill="#2A1E1C" />
        <G fill="none" stroke="#0A365E" strokeWidth={3}>
          <Rect x={118} y={106} width={28} height={22} rx={9} />
          <Rect x={154} y={106} width={28} height={22} rx={9} />
          <Path d="M146 115C149 112.500 151 112.500 154 115M118 114L111 112M182 114L189 112" />
        </G>
        <Path d="M150 120C148.500 127 146.500 131 147.500 133C149 134.500 152 134.500 153.500 133.500" stroke="#7E4A2B" strokeWidth={2.4} fill="none" strokeLinecap="round" />
        <Path d="M134 146C138 138 146 138 150 140C154 138 162 138 166 146C160 144 154 145 150 145C146 145 140 144 134 146Z" fill="#4A4A50" />
        <Path d="M139 149C145 155.500 155 155.500 161 149C155 151 145 151 139 149Z" fill="#FFFFFF" stroke="#7C3430" strokeWidth={2} strokeLinejoin="round" />
      </G>
      <Rect x={82} y={252} width={26} height={26} rx={5} fill="#17BAE0" />
      <Path d="M95 258V272M88 265H102" stroke="#FFFFFF" strokeWidth={4.5} strokeLinecap="round" />
      <G transform="rotate(6 200 262)">
        <Rect x={182} y={226} width={40} height={14} rx={4} fill="#0A365E" />
        <Rect x={178} y={240} width={48} height={74} rx={8} fill="#F0A63C" />
        <Rect x={178} y={256} width={48} height={34} fill="#FFFFFF" />
        <Path d="M202 262V284M191 273H213" stroke="#17BAE0" strokeWidth={5} strokeLinecap="round" />
      </G>
      <Path d="M160 300C164 290 170 284 176 281C181 279 184 283 181 288C178 293 178 296 178 300Z" fill="#A9683F" />
    </Svg>
  );
}
