/** A tick that comes so many milliseconds after a planned moment was as punctual as ticks are. */
const TICK = 1500;

/** When something that was planned happened, now that a tick has come `at`. */
export const onTime = (planned: number, at: number) => (at - planned <= TICK ? planned : at);
