import {useEffect, useRef, useState} from 'react';
import {showMessage} from '@/platform/message';
import {saveTime2Storage} from '@/shell/predictedTimes';
import type {ToolData, ToolKey} from '@/shell/presets/toolData';
import {keepToolInputs, toolInput} from '@/shell/toolInputs';
import type {ToolPageParams} from '@/types/tools';
import type {Calculator, Field, Texts, Times} from './calculator';
import {hoursAsMinutes, whole} from './figures';

type State<Found> = {texts: Texts; found?: Found};

/** What stands on a page. Its newest state is at hand also before the page is drawn with it. */
export type Sheet<Found> = {
  shown: State<Found>;
  now(): State<Found>;
  change(changes: Partial<State<Found>>): void;
};

export function useSheet<Found>(start: () => Texts): Sheet<Found> {
  const [shown, show] = useState<State<Found>>(() => ({texts: start()}));
  const newest = useRef(shown);
  return {
    shown,
    now: () => newest.current,
    change(changes) {
      newest.current = {...newest.current, ...changes};
      show(newest.current);
    },
  };
}

const emptied = (names: readonly string[]) => Object.fromEntries(names.map(name => [name, '']));

const readKept = (keys: Readonly<Record<string, ToolKey | ''>>, start: Texts = {}) =>
  Object.fromEntries(
    Object.entries(keys).map(([name, key]) => [name, (key && toolInput(key)) || start[name] || '']),
  );

export const startTexts = <Found>({start, keys, opened}: Calculator<Found>, params: ToolPageParams = {}) => ({
  ...start,
  ...readKept(keys(start ?? {}), start),
  ...opened?.(params),
});

function fieldsOf<Found>(calculator: Calculator<Found>, {texts, found}: State<Found>): string[] {
  const pieces = calculator.rows(texts, found).flatMap(row => row.pieces);
  return pieces.flatMap(piece => (typeof piece === 'object' && 'field' in piece ? piece.field : []));
}

/** Runs a calculator: when it is opened, when a field is left, and when the user asks for it. */
export function useCalculator<Found>(
  calculator: Calculator<Found>,
  {now, change}: Sheet<Found>,
  notify: (notice: string) => void,
) {
  /** The texts of the last calculation. */
  const calculated = useRef<Texts>(undefined);
  const inFocus = useRef<Field>(undefined);

  function report({full = '', half = '', tenK = '', fiveK = ''}: Times = {}) {
    if (calculator.predicts) void saveTime2Storage(calculator.predicts, full, half, tenK, fiveK);
  }

  function keep(texts: Texts) {
    const inputs: ToolData = {};
    const keys = calculator.keys(texts);
    const kept = hoursAsMinutes(texts, keys);
    for (const [name, key] of Object.entries(keys)) {
      if (key && name in kept) inputs[key] = kept[name];
    }
    keepToolInputs(inputs);
  }

  function calculate() {
    const {texts, found} = now();
    const outcome = calculator.calculate(texts, found);
    if (outcome) {
      const {message, notice, isStopped} = outcome;
      const tidy = outcome.texts ? {...texts, ...outcome.texts} : texts;
      change({texts: tidy, ...('found' in outcome && {found: outcome.found})});
      if (message) showMessage(message);
      if (notice) notify(notice);
      if (!message && !notice && !isStopped) {
        keep(outcome.kept ?? tidy);
        report(outcome.times);
      }
    }
    calculated.current = now().texts;
  }
  useEffect(() => {
    calculate();
    // A field that goes with its screen doesn't tell that it is left.
    return settleFocused;
  }, []);

  const type = (texts: Texts) => change({texts: {...now().texts, ...texts}});

  /** Another distance brings its own kept time, unless one was typed while there was none, and fits into its fields. */
  function choose(name: string, value: string) {
    // On phones a field keeps the focus, and would lose what was typed for the distance before.
    settleFocused();
    const {texts, found} = now();
    const chosen = {...texts, [name]: value};
    const [before, after] = [calculator.keys(texts), calculator.keys(chosen)];
    const moved = Object.entries(after).filter(([field, key]) => key !== before[field]);
    const typed = moved.flatMap(([field]) => (!(field in before) && whole(texts[field]) ? field : []));
    const fields = fieldsOf(calculator, {texts: chosen, found});
    const isNew = typed.length > 0 && typed.every(field => fields.includes(field));
    change({texts: {...chosen, ...(!isNew && readKept(Object.fromEntries(moved), calculator.start))}});
    calculate();
  }

  /** Takes over what was typed into a field. Answers whether it may be calculated with. */
  function settle({field, onLeave, otherwise}: Field): boolean {
    const text = now().texts[field];
    const wrong = onLeave?.(text);
    if (wrong) showMessage(wrong);
    if (text || !otherwise) return !wrong;
    type({[field]: otherwise});
    return false;
  }

  function takeOver(field: Field) {
    if (settle(field) && !field.isQuiet && calculated.current !== now().texts) calculate();
  }

  function settleFocused() {
    if (inFocus.current) takeOver(inFocus.current);
  }

  function leave(field: Field) {
    // A button that was pressed meanwhile has taken care of it.
    if (!inFocus.current) return;
    if (inFocus.current.field === field.field) inFocus.current = undefined;
    takeOver(field);
  }

  function clear() {
    inFocus.current = undefined;
    const {texts} = now();
    change({
      texts: {...texts, ...emptied(fieldsOf(calculator, now())), ...calculator.cleared?.()},
      found: undefined,
    });
    calculated.current = now().texts;
    if (calculator.predicts) {
      const keys = Object.values(calculator.keys(texts)).filter(Boolean);
      keepToolInputs(emptied([...keys, ...(calculator.forgets ?? [])]));
      report();
    }
    if (calculator.calculatesWhenCleared) calculate();
  }

  return {
    type,
    choose,
    clear,
    leave,
    enter: (field: Field) => {
      inFocus.current = field;
    },
    calculate: () => {
      if (inFocus.current) settle(inFocus.current);
      inFocus.current = undefined;
      calculate();
    },
  };
}

export type CalculatorActions = ReturnType<typeof useCalculator>;
