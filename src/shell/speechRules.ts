/** What the app remembers of the last text that it said. */
export type SpeechMemory = {
  /** The next text may cut it off. */
  canStopPreSpeak: boolean;
  preSpeakStr: string;
  /** Milliseconds since 1970. */
  preSpeakTime: number;
};

/** Milliseconds after a text in which a repeat of it, and the hint that runs add to many prompts, stay unsaid. */
export const REPEAT_GUARD = 8000;
const COMPARED = 13;
/** Runs add this hint to many prompts; once in a while is enough. */
const HAND_HINT = '请手工操作Stridon';

/** Whether a text would only repeat what was said a moment ago. */
export function isRepeat(text: string, memory: SpeechMemory, now: number): boolean {
  const since = now - memory.preSpeakTime;
  // A clock that was set back must not silence the app.
  if (memory.preSpeakStr === '' || since < 0 || since >= REPEAT_GUARD) return false;
  return text.slice(0, COMPARED) === memory.preSpeakStr || text.includes(HAND_HINT);
}

export function remember(text: string, stoppable: boolean, now: number): SpeechMemory {
  return {canStopPreSpeak: stoppable, preSpeakStr: text.slice(0, COMPARED), preSpeakTime: now};
}

const LANGUAGES: Record<string, string> = {北京: 'zh-CN', 台湾: 'zh-TW', 香港: 'zh-HK'};

export const languageOf = (region: string) => LANGUAGES[region] ?? 'zh-CN';

/**
 * What keeps the prompts from being heard, in words for the user; null when nothing does. Without a speech engine there
 * are no languages at all.
 */
export function missingVoice(languages: string[] | null): string | null {
  if (!languages) {
    return '没有可用的语音引擎，跑步时听不到语音提示。\n\n请在手机的系统设置里安装或启用“文字转语音(TTS)”。';
  }
  // An engine that lists no voices may well have one.
  if (languages.length === 0 || languages.some(language => /^(zh|cmn|yue)\b/i.test(language))) return null;
  return '没有中文语音，跑步时听不到或者听不懂语音提示。\n\n请在手机的系统设置里为“文字转语音(TTS)”下载中文语音。';
}
