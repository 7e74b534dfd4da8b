import {TitleBand} from './TitleBand';
import {TitleLabel, TitleNameField} from './TitleNameField';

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
    <TitleNameField
      lit
      name={name}
      maxLength={50}
      fontColor={fontColor}
      editable={canRename}
      onChange={modifyTitleName}
      onLeave={modifyTitleName}
    />
  </TitleBand>
);
