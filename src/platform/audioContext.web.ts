export const openAudio = () => new AudioContext();
