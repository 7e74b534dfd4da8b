/*
 * Shows two tables of the same groups one above the other, first as treadmill speeds and then as
 * paces. The name of the route picks the pair of lists, and its parameters give the title.
 */
import {StyleSheet, View} from 'react-native';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {ScrollView} from '@/ui/ScrollView';
import {palette, space} from '@/ui/theme';
import {MarathonMachinePaceList, MarathonPaceList, ZizMachinePaceList, ZizPaceList} from './PaceList';

type MachineRoute = 'MachineZIZ' | 'MachineMarathon';
/**
 * Keyed by route name and looked up without a fallback, so a route added to `MachineRoute` needs
 * its pair here.
 */
const LISTS = {
  MachineZIZ: {Speeds: ZizMachinePaceList, Paces: ZizPaceList},
  MachineMarathon: {Speeds: MarathonMachinePaceList, Paces: MarathonPaceList},
};

/** What to set a treadmill to, over the same as paces. */
export function Machine({route: {name, params}}: ScreenProps<MachineRoute>) {
  // The capitals matter: JSX takes a lower-case tag for a built-in element, not for a variable.
  const {Speeds, Paces} = LISTS[name];
  return (
    <View style={styles.screen}>
      <AppTitle title={params.description} />
      <ScrollView contentContainerStyle={styles.lists}>
        <View style={styles.list}>
          <Speeds />
        </View>
        <View style={styles.list}>
          <Paces />
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: palette.page},
  lists: {gap: space.m, paddingVertical: space.m},
  list: {
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
});
