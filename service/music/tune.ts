/**
 * Turns a string of digits into a playable sound. Each character fills half a second of 16-bit
 * mono samples, computed one by one as a sine wave that fades in and out, and a 44-byte header
 * goes in front.
 */
const SAMPLES_PER_SECOND = 16_000;
const NOTE_SECONDS = 0.5;
const FADE_IN_SECONDS = 0.01;
const FIRST_NOTE_HERTZ = 392;
const LOUDEST_SAMPLE = 5000;

/** The five notes of the Chinese scale, in semitones above the first. */
const SEMITONES: Readonly<Record<string, number>> = { 1: 0, 2: 2, 3: 4, 5: 7, 6: 9 };

function waveHeader(dataBytes: number): Buffer {
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  // The size that follows this field: the whole file without its first 8 bytes, so 44 - 8 = 36
  // plus the data.
  header.writeUInt32LE(36 + dataBytes, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  const [uncompressed, channelCount, bytesPerSample] = [1, 1, 2];
  header.writeUInt16LE(uncompressed, 20);
  header.writeUInt16LE(channelCount, 22);
  header.writeUInt32LE(SAMPLES_PER_SECOND, 24);
  header.writeUInt32LE(SAMPLES_PER_SECOND * bytesPerSample, 28);
  header.writeUInt16LE(bytesPerSample, 32);
  header.writeUInt16LE(8 * bytesPerSample, 34);
  header.write('data', 36);
  header.writeUInt32LE(dataBytes, 40);
  return header;
}

/** Makes a WAV file of a melody in numbered notation. Any character that is no note is a pause. */
export function melodyAsWav(notes: string) {
  const samplesPerNote = SAMPLES_PER_SECOND * NOTE_SECONDS;
  // Sample 20000 belongs to the third character, as 20000 / 8000 rounds down to 2, and lies 0.25
  // seconds into it.
  const samples = Int16Array.from({ length: notes.length * samplesPerNote }, (_, index) => {
    const semitones = SEMITONES[notes[Math.floor(index / samplesPerNote)]!];
    if (semitones === undefined) return 0;
    const secondsIntoNote = (index % samplesPerNote) / SAMPLES_PER_SECOND;
    const fadeIn = Math.min(secondsIntoNote / FADE_IN_SECONDS, 1);
    // Reaches zero at the note's end, so the next note starts without a click.
    const fadeOut = (1 - secondsIntoNote / NOTE_SECONDS) ** 2;
    // Twelve semitones double the frequency. Note 5 is 7 semitones up: about 587 Hz.
    const frequency = FIRST_NOTE_HERTZ * 2 ** (semitones / 12);
    return LOUDEST_SAMPLE * fadeIn * fadeOut * Math.sin(2 * Math.PI * frequency * secondsIntoNote);
  });
  const bytes = Buffer.concat([waveHeader(samples.byteLength), Buffer.from(samples.buffer)]);
  return { mime: 'audio/wav', bytes, seconds: notes.length * NOTE_SECONDS };
}
