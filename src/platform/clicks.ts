/** A struck thing: its tones in Hz, how fast they die away in seconds, and how much of the stroke is noise. */
type Click = {tones: number[]; fades: number; noise: number};

/** In the order in which the metronome offers them. */
const CLICKS: Click[] = [
  {tones: [2300, 3700], fades: 0.012, noise: 0.5}, // drumsticks
  {tones: [1600, 3200], fades: 0.025, noise: 0.1}, // metronome
  {tones: [880, 1420], fades: 0.03, noise: 0.05}, // woodblock
  {tones: [4000], fades: 0.004, noise: 0.8}, // click
  {tones: [210, 330], fades: 0.07, noise: 0.08}, // bongo
  {tones: [1000], fades: 0.05, noise: 0}, // sine
];

/** The samples of one click, between -1 and 1. */
export function clickSamples(sound: number, sampleRate: number): Float32Array<ArrayBuffer> {
  const {tones, fades, noise} = CLICKS[sound] ?? CLICKS[0];
  const samples = new Float32Array(Math.ceil(sampleRate * fades * 7));
  for (let index = 0; index < samples.length; index++) {
    const time = index / sampleRate;
    const tone = tones.reduce((sum, hertz) => sum + Math.sin(2 * Math.PI * hertz * time), 0) / tones.length;
    const stroke = noise * (Math.random() * 2 - 1) * Math.exp(-time / 0.002);
    samples[index] = ((1 - noise) * tone + stroke) * Math.exp(-time / fades);
  }
  return samples;
}
