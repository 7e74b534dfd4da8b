export const openAudio = (_onSilenceOver: () => void) => new AudioContext();
