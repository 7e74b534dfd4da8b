import qrcode from 'qrcode-generator';
import Svg, {Path} from 'react-native-svg';

/** Empty squares around a code, without which cameras don't find it. */
const MARGIN = 4;

/** Dark squares side by side are one stroke. */
function pathOf(text: string) {
  const code = qrcode(0, 'M');
  code.addData(text);
  code.make();
  const size = code.getModuleCount();
  const strokes: string[] = [];
  for (let row = 0; row < size; row++) {
    for (let column = 0; column < size; column++) {
      const start = column;
      while (column < size && code.isDark(row, column)) column++;
      if (column > start)
        strokes.push(`M${start + MARGIN} ${row + MARGIN}h${column - start}v1h-${column - start}z`);
    }
  }
  return {path: strokes.join(''), width: size + 2 * MARGIN};
}

export function QrCode({text, size}: {text: string; size: number}) {
  const {path, width} = pathOf(text);
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${width} ${width}`} style={{backgroundColor: 'white'}}>
      <Path d={path} fill="black" />
    </Svg>
  );
}
