import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSettings} from '@/shell/settings';
import type {EntryRecord, EventRecord} from '@/types/catalog';
import {CheckBox} from '@/ui/CheckBox';
import {FormRow} from '@/ui/Form';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {Avatar} from '../Avatar';
import {groupsOf, LEAVE, sectionsOf} from './groups';
import type {Evening} from './useEvening';

type Choice = Pick<EntryRecord, 'teamName' | 'isStridon'>;
type SignUpPopupProps = {
  event: EventRecord;
  evening: Evening;
  onClose: () => void;
  onChoose: (choice: Choice) => void;
};

/** In which group, and as what. */
export function SignUpPopup({event, evening: {own, entries}, onClose, onChoose}: SignUpPopupProps) {
  const {nickName, isMan = true, avatar} = useSettings();
  const [choice, setChoice] = useState<Choice>({
    teamName: own?.teamName ?? '',
    isStridon: !!own?.isStridon,
  });
  const teams = groupsOf(event);
  const takesStridon = (name: string) => !!teams.find(({teamName}) => teamName === name)?.needStridon;
  const needsStridon = takesStridon(choice.teamName);
  const takeRole = (isStridon: boolean) => setChoice(shown => ({...shown, isStridon}));
  return (
    <Popup visible title={own ? '换组' : '报名'} width={330} onClose={onClose}>
      <ScrollView contentContainerStyle={styles.form}>
        <FormRow label="昵称">
          <View style={styles.member}>
            <Avatar avatar={avatar} />
            <Icon
              name={isMan ? 'MaterialCommunityIcons/gender-male' : 'MaterialCommunityIcons/gender-female'}
              size={16}
              color={isMan ? palette.accent : palette.alarm}
            />
            <Text size={13}>{nickName}</Text>
          </View>
        </FormRow>
        <FormRow label="组别">
          {sectionsOf(teams, entries)
            .filter(({name}) => name !== LEAVE)
            .map(({name, label, isFull}) => (
              <View key={name} style={styles.member}>
                <CheckBox
                  label={label}
                  height={TOUCH}
                  checked={name === choice.teamName}
                  disabled={isFull && name !== own?.teamName}
                  onPress={() =>
                    setChoice(({isStridon}) => ({teamName: name, isStridon: isStridon && takesStridon(name)}))
                  }
                />
                {isFull && (
                  <Text size={9} style={styles.full}>
                    {' 已满 '}
                  </Text>
                )}
              </View>
            ))}
        </FormRow>
        <FormRow label="角色">
          <CheckBox
            label="Stridon配速员"
            height={TOUCH}
            checked={needsStridon && !!choice.isStridon}
            disabled={!needsStridon}
            onPress={() => takeRole(true)}
          />
          <Text size={9} style={styles.note}>
            ⚠每组1名
          </Text>
          <CheckBox
            label="Runner跑者"
            height={TOUCH}
            checked={needsStridon && !choice.isStridon}
            disabled={!needsStridon}
            onPress={() => takeRole(false)}
          />
        </FormRow>
      </ScrollView>
      <View style={styles.foot}>
        <GradientButton
          label="确定"
          height={TOUCH}
          disabled={!choice.teamName}
          onPress={() => onChoose({...choice, isStridon: needsStridon && choice.isStridon})}
        />
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  form: {paddingHorizontal: space.m, gap: space.s},
  member: {flexDirection: 'row', alignItems: 'center', gap: space.s},
  full: {color: palette.onAccent, backgroundColor: palette.alarm},
  note: {color: palette.alarm},
  foot: {padding: space.m},
});
