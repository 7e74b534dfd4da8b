/*
 * Puts a table above its totals and makes the totals the button that folds the table away. The
 * caller owns `isOpen`: a press only calls `onToggle`, and the next render shows or drops the
 * table. Folding unmounts it, so state held inside starts anew.
 */
import type {ReactNode} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {boxStyles} from '@/results/charts/boxStyles';
import {Icon} from '@/ui/Icon';
import {palette} from '@/ui/theme';
import {ResultTotals, type TotalFigure} from './ResultTotals';

type TotalsBoxProps = {
  label: string;
  figures: TotalFigure[];
  isOpen: boolean;
  onToggle: () => void;
  isPhotoing: boolean;
  children: ReactNode;
};

/** A table over its totals, which stay when a tap on them folds it up. */
export const TotalsBox = ({label, figures, isOpen, onToggle, isPhotoing, children}: TotalsBoxProps) => (
  <View style={boxStyles.box}>
    {isOpen && children}
    <Pressable role="button" aria-label={label} aria-expanded={isOpen} onPress={onToggle}>
      <ResultTotals figures={figures} />
      {!isPhotoing && (
        <View style={styles.chevron}>
          <Icon name={`Entypo/chevron-small-${isOpen ? 'up' : 'down'}`} size={16} color={palette.muted} />
        </View>
      )}
    </Pressable>
  </View>
);

/**
 * Taken out of the layout, so the arrow neither shifts the figures nor adds height.
 */
const styles = StyleSheet.create({
  chevron: {position: 'absolute', top: 2, right: 2},
});
