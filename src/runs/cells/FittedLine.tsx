import {Text} from '@/ui/Text';
import {roomForTitle} from '@/ui/textWidth';
import {color, type FontSize, space, useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';

type Piece = {text: string; size?: FontSize; isMarked?: boolean};

type FittedLineProps = {
  /** That of the largest piece. */
  size: FontSize;
  pieces: Piece[];
};

/**
 * A line as wide as the window at most: where it would be wider, its pieces shrink together. Its height is always the
 * same, also with nothing to say, so that the buttons around it keep their places.
 */
export function FittedLine({size, pieces}: FittedLineProps) {
  const fontSize = useFontSize();
  const room = useWindow().width - 2 * space.s;
  const wanted = pieces.reduce(
    (sum, piece) => sum + roomForTitle(piece.text, fontSize(piece.size ?? size)),
    0,
  );
  const part = Math.min(1, room / wanted);
  const height = Math.ceil(fontSize(size) * 1.25);
  return (
    <Text title numberOfLines={1} style={{height, lineHeight: height, color: color.zizRun.font}}>
      {pieces.map(piece => (
        <Text
          key={piece.text}
          title
          style={{fontSize: fontSize(piece.size ?? size) * part, ...(piece.isMarked && {color: 'yellow'})}}
        >
          {piece.text}
        </Text>
      ))}
    </Text>
  );
}
