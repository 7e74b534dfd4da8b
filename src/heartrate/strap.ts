import {showMessage} from '@/platform/message';
import {
  type BluetoothState,
  isKnown,
  linkStrap,
  needsTap,
  type Strap,
  searchStraps,
  watchBluetooth,
} from '@/platform/strap';
import {heartRateStraps} from '@/records/lists';
import {speak} from '@/shell/speech';
import {heartRateOf} from './measurement';

/** "connected": linked, but no reading has come yet. */
export type StrapStatus = '' | 'scaning' | 'connecting' | 'connected' | 'monitoring' | 'error';

export type StrapState = {
  status: StrapStatus;
  /** The strap that the status is about. */
  connectId: string;
  /** What went wrong with the runner's own last try. */
  errorMsg: string;
  /** The runner began this connection; otherwise the app tries by itself. */
  isByHand: boolean;
  /** The remembered straps, then those that were found. */
  deviceList: Strap[];
};

/** Milliseconds: for one search, for one try to link a strap, and between two tries that failed at once. */
const SEARCH = 2000;
const LONGEST_TRY = 15_000;
const PAUSE = 2000;

const TROUBLE: Record<Exclude<BluetoothState, 'on'>, string> = {
  off: '\r\n请打开手机蓝牙，以连接蓝牙心率带\r\n',
  refused: '\r\n没有蓝牙权限，不能连接心率带。请在系统设置中允许Stridon使用蓝牙\r\n',
  missing: '\r\n这里不支持蓝牙，不能连接心率带\r\n',
};

const IDLE = {status: '', connectId: '', isByHand: false} as const;

/**
 * Finds, links and keeps the strap. While none is linked, it tries the remembered ones in turn, again and again, the one that
 * was lost before the others.
 */
export class StrapKeeper {
  private state: StrapState = {...IDLE, errorMsg: '', deviceList: []};
  private bluetooth: BluetoothState | undefined;
  private isWanted = false;
  /** Asked for before it was known whether there is Bluetooth. */
  private isSearchDue = false;
  private readonly told = new Set<BluetoothState>();
  private readonly found = new Map<string, Strap>();
  /** Those that the runner has disconnected. */
  private readonly leftOff = new Set<string>();
  private lostId = '';
  private tries = 0;
  private nextTry: ReturnType<typeof setTimeout> | undefined;
  private cutLink: (() => void) | undefined;
  private endSearch: (() => void) | undefined;

  constructor(
    /** Hears each reading, and null when there are none any more. */
    private readonly tell: (bpm: number | null) => void,
    private readonly show: () => void,
  ) {}

  readonly snapshot = () => this.state;

  private report(change: Partial<StrapState>) {
    this.state = {...this.state, ...change};
    this.show();
  }

  /** Keeps a strap linked until the answer is called. */
  start(): () => void {
    this.isWanted = true;
    this.tries = 0;
    this.lostId = '';
    this.told.clear();
    this.leftOff.clear();
    this.found.clear();
    this.report({errorMsg: ''});
    const followList = () => {
      this.showStraps();
      if (!this.nextTry) this.tryNext();
    };
    const stops = [heartRateStraps.listen(followList), watchBluetooth(state => this.follow(state))];
    heartRateStraps.state() === 'new' ? void heartRateStraps.load() : followList();
    return () => {
      this.isWanted = false;
      for (const stop of stops) stop();
      this.bluetooth = undefined;
      this.drop();
    };
  }

  private follow(state: BluetoothState) {
    if (state === this.bluetooth) return;
    this.bluetooth = state;
    const isSearchDue = this.isSearchDue;
    this.isSearchDue = false;
    if (state === 'on') {
      isSearchDue ? this.search() : this.tryNext();
      return;
    }
    if (this.state.status === 'monitoring') this.lose(this.state.connectId);
    this.drop();
    this.found.clear();
    this.showStraps();
    if (!this.told.has(state)) showMessage(TROUBLE[state]);
    this.told.add(state);
  }

  /** Ends whatever is under way. */
  private drop() {
    clearTimeout(this.nextTry);
    this.nextTry = undefined;
    this.endSearch?.();
    this.cutLink?.();
    this.tell(null);
    this.report(IDLE);
  }

  /** For what the runner does by hand: without Bluetooth, it is said why nothing happens. */
  private isReady(): boolean {
    const {bluetooth} = this;
    if (bluetooth && bluetooth !== 'on') showMessage(TROUBLE[bluetooth]);
    return bluetooth === 'on';
  }

  private showStraps() {
    const remembered = heartRateStraps.rows().map(({id, name}) => ({id, name}));
    const others = [...this.found.values()].filter(({id}) => !remembered.some(strap => strap.id === id));
    this.report({deviceList: [...remembered, ...others]});
  }

  readonly search = () => {
    if (this.endSearch) return;
    this.isSearchDue = !this.bluetooth;
    if (!this.isReady()) return;
    this.drop();
    this.found.clear();
    this.showStraps();
    const end = () => {
      clearTimeout(timer);
      stop();
      this.endSearch = undefined;
      if (this.state.status === 'scaning') this.report(IDLE);
    };
    const stop = searchStraps({
      onFound: strap => {
        // Each device is heard several times a second, and not always with its name.
        const known = this.found.get(strap.id);
        if (known && (known.name || !strap.name)) return;
        this.found.set(strap.id, strap);
        this.showStraps();
      },
      onChosen: strap => this.link(strap, true),
      onEnd: reason => {
        end();
        if (reason) this.report({status: 'error', errorMsg: reason});
        this.tryLater(PAUSE);
      },
    });
    // A browser's own list stays open until the user closes it.
    const timer = needsTap
      ? undefined
      : setTimeout(() => {
          end();
          this.tryNext();
        }, SEARCH);
    this.endSearch = end;
    this.report({status: 'scaning', errorMsg: ''});
  };

  /** A tap on a strap: links it, or lets it go when it is linked. */
  readonly choose = (strap: Strap) => {
    const {connectId, isByHand, status} = this.state;
    const isCurrent = connectId === strap.id && (isByHand || status !== 'connecting');
    if (isCurrent && this.cutLink) this.disconnect();
    else if (!isKnown(strap.id)) this.search();
    else if (this.isReady()) this.link(strap, true);
  };

  /** The strap stays off until the runner chooses it again. */
  readonly disconnect = () => {
    this.leftOff.add(this.state.connectId);
    this.drop();
    this.tryLater(PAUSE);
  };

  private tryLater(milliseconds: number) {
    clearTimeout(this.nextTry);
    this.nextTry = setTimeout(() => {
      this.nextTry = undefined;
      this.tryNext();
    }, milliseconds);
  }

  private tryNext() {
    if (!this.isWanted || this.bluetooth !== 'on' || this.cutLink || this.endSearch) return;
    const straps = heartRateStraps.rows().filter(({id}) => !this.leftOff.has(id) && isKnown(id));
    if (straps.length === 0) return;
    const inTurn = [...straps].sort((a, b) => Number(b.id === this.lostId) - Number(a.id === this.lostId));
    this.link(inTurn[this.tries++ % inTurn.length], false);
  }

  private link(strap: Strap, isByHand: boolean) {
    this.drop();
    this.leftOff.delete(strap.id);
    const patience = setTimeout(() => {
      this.cutLink?.();
      this.end(strap.id, '没有找到设备', 0);
    }, LONGEST_TRY);
    const cut = linkStrap(strap.id, {
      onLinked: () => {
        clearTimeout(patience);
        if (this.state.status === 'connecting') this.report({status: 'connected'});
        void this.remember(strap);
      },
      onMeasurement: bytes => {
        if (this.state.status !== 'monitoring') this.report({status: 'monitoring', errorMsg: ''});
        this.tell(heartRateOf(bytes));
      },
      onEnd: reason => {
        clearTimeout(patience);
        this.end(strap.id, reason, PAUSE);
      },
    });
    this.cutLink = () => {
      clearTimeout(patience);
      this.cutLink = undefined;
      cut();
    };
    this.report({status: 'connecting', connectId: strap.id, isByHand, ...(isByHand && {errorMsg: ''})});
  }

  private end(id: string, reason: string, pause: number) {
    const {status, isByHand} = this.state;
    this.cutLink = undefined;
    const isLost = status === 'monitoring';
    if (isLost) this.lose(id);
    this.tell(null);
    this.report({...IDLE, ...(isByHand && !isLost && {status: 'error', errorMsg: reason})});
    this.tryLater(isLost ? 0 : pause);
  }

  private lose(id: string) {
    speak('蓝牙已断开');
    this.lostId = id;
    this.tries = 0;
  }

  private async remember({id, name}: Strap) {
    if (heartRateStraps.rows().some(strap => strap.id === id)) return;
    await heartRateStraps.change(straps =>
      straps.some(strap => strap.id === id) ? [...straps] : [...straps, {id, name}],
    );
  }
}
