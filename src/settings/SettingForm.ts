import {showMessage} from '@/platform/message';
import {isIOS} from '@/platform/system';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {rereadConfigJson} from '@/shell/LocalStore';
import {changeSettings, saveSettings} from '@/shell/settings';
import {buttonDefaults, type FormValues, formDefaults} from './defaults';
import type {Changes, Field} from './kit/controls';
import type {LinkedScreen} from './links';
import {eventsOf, ofForm, toSettings, toValues} from './values';

/** What the form needs of the place where it stands. */
export type FormHost = {
  /** Hears that settings have changed; some rows hand over what was switched. */
  callbackOnSetting?: (value?: boolean) => void;
  /** Opens a screen in the form's place. */
  goTo: (screen: LinkedScreen) => void;
};

/** The settings while they are being changed: a copy that takes their place when the form closes. */
export class SettingForm {
  /** Null while the form is loading. */
  private values: FormValues | null = null;
  /** What was changed in it: the rest may change elsewhere while the form is open. */
  private changes: Changes = {};
  private hasLeft = false;
  private typing: {field: Field; text: string} | undefined;
  private readonly listeners = new Set<() => void>();

  constructor(private readonly host: FormHost) {}

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  readonly snapshot = () => this.values;

  private show(values: FormValues) {
    this.values = values;
    for (const listener of this.listeners) listener();
  }

  /** What was changed in memory only, as by a long press in a run, gives way to what is stored. */
  async reloadConfig() {
    const stored = await rereadConfigJson().catch(() => ({}));
    if (this.hasLeft) return;
    changeSettings(ofForm(stored));
    this.show(toValues(GlobalState.config));
  }

  change(changes: Changes) {
    if (!this.values || this.hasLeft) return;
    this.changes = {...this.changes, ...changes};
    this.show({...this.values, ...changes});
  }

  /** The text of a field counts when the field is left, or with the form. */
  type(field: Field, text: string) {
    this.typing = {field, text};
  }

  finishTyping(): boolean {
    const {typing} = this;
    this.typing = undefined;
    if (!typing) return false;
    const taken = typing.field.take(typing.text);
    if (typeof taken === 'string') showMessage(taken);
    else this.change(taken);
    return typeof taken !== 'string';
  }

  /** All values first, then those who want to hear of them. */
  saveConfig() {
    if (!this.values) return;
    const before = {...GlobalState.config};
    const settings = toSettings({...toValues(before), ...this.changes});
    void saveSettings(settings);
    for (const [event, reason] of eventsOf(before, settings)) raise(event, reason);
  }

  /** For what can't wait until the form closes. */
  saveNow(value: boolean) {
    this.saveConfig();
    this.tellHost(value);
  }

  tellHost(value?: boolean) {
    this.host.callbackOnSetting?.(value);
  }

  /** To be called by every way out; the first one counts. A form that is still loading has nothing to save. */
  readonly leave = () => {
    if (this.hasLeft) return;
    this.finishTyping();
    this.saveConfig();
    this.hasLeft = true;
    if (this.values) this.tellHost();
  };

  goSetMetronome() {
    this.leave();
    this.host.goTo('SetMetronome');
  }

  goSetBpmZone() {
    this.leave();
    this.host.goTo('SetBpmZone');
  }

  defaultConfig() {
    if (!this.values) return;
    const {heartRate_result, heartRate_result_calendar, calendar_week, firstDayOfWeek} = GlobalState.config;
    const defaults = buttonDefaults(isIOS);
    this.typing = undefined;
    void saveSettings(defaults);
    this.change(ofForm(defaults));
    if (!heartRate_result) raise('REFRESH_RUN_RESULT_LIST', 'set heartRate_result');
    if (
      !heartRate_result_calendar ||
      !calendar_week ||
      Number(firstDayOfWeek) !== formDefaults.firstDayOfWeek
    ) {
      raise('REFRESH_CHART', 'set heartRate_result_calendar');
    }
  }
}
