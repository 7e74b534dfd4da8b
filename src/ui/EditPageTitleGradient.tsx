import {StyleSheet} from 'react-native';
import {Text} from './Text';
import {TitleBand} from './TitleBand';
import {TitleLabel, TitleNameField} from './TitleNameField';
import {fixedFontSize, space} from './theme';

type EditPageTitleGradientProps = {
  color1: string;
  color2: string;
  fontColor: string;
  name?: string;
  canRename?: boolean;
  /** Hears every change, and the text once more when the field is left. */
  modifyTitleName?: (name: string) => void;
};

/** A band with the name of a record, which can be changed in place. */
export const EditPageTitleGradient = ({
  color1,
  color2,
  fontColor,
  name,
  canRename = false,
  modifyTitleName = () => {},
}: EditPageTitleGradientProps) => (
  <TitleBand colors={[color1, color2]}>
    <TitleLabel fontColor={fontColor} />
    {canRename ? (
      <TitleNameField
        lit
        name={name}
        maxLength={50}
        fontColor={fontColor}
        onChange={modifyTitleName}
        onLeave={modifyTitleName}
      />
    ) : (
      <Text role="heading" numberOfLines={2} style={[styles.name, {color: fontColor}]}>
        {name}
      </Text>
    )}
  </TitleBand>
);

const styles = StyleSheet.create({
  name: {flex: 1, marginHorizontal: space.s, fontSize: fixedFontSize(13)},
});
