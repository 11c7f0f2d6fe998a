let audio: AudioContext | undefined;

/** One tone that fades like a struck bell. */
function strike(context: AudioContext, frequency: number, at: number): void {
  const tone = context.createOscillator();
  const volume = context.createGain();
  tone.frequency.value = frequency;
  volume.gain.setValueAtTime(0.0001, at);
  volume.gain.exponentialRampToValueAtTime(0.3, at + 0.01);
  volume.gain.exponentialRampToValueAtTime(0.0001, at + 0.5);
  tone.connect(volume).connect(context.destination);
  tone.start(at);
  tone.stop(at + 0.5);
}

/** The short notification sound. Stays silent where the browser allows none before the first tap. */
export function playDing(): void {
  try {
    audio ??= new AudioContext();
    const context = audio;
    const asked = Date.now();
    void context
      .resume()
      .then(() => {
        // The browser may have waited for a tap: by then the sound would say nothing.
        if (Date.now() - asked > 1000) return;
        strike(context, 880, context.currentTime);
        strike(context, 1318.5, context.currentTime + 0.12);
      })
      .catch(() => {});
  } catch {
    // A device without audio.
  }
}
