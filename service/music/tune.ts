const RATE = 16_000;
const NOTE_SECONDS = 0.5;

/** The five notes of the Chinese scale, in semitones above the first. */
const SEMITONES: Readonly<Record<string, number>> = { 1: 0, 2: 2, 3: 4, 5: 7, 6: 9 };

function waveHeader(dataBytes: number): Buffer {
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  header.writeUInt32LE(36 + dataBytes, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  // Plain samples in one channel, two bytes each.
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(RATE, 24);
  header.writeUInt32LE(RATE * 2, 28);
  header.writeUInt16LE(2, 32);
  header.writeUInt16LE(16, 34);
  header.write('data', 36);
  header.writeUInt32LE(dataBytes, 40);
  return header;
}

/** A soft, plucked melody as a WAV file. `notes` is numbered notation; any other sign is a rest. */
export function tune(notes: string) {
  const perNote = RATE * NOTE_SECONDS;
  const samples = Int16Array.from({ length: notes.length * perNote }, (_, at) => {
    const semitones = SEMITONES[notes[Math.floor(at / perNote)]!];
    if (semitones === undefined) return 0;
    const time = (at % perNote) / RATE;
    const loudness = Math.min(time * 100, 1) * (1 - time / NOTE_SECONDS) ** 2;
    return 5000 * loudness * Math.sin(2 * Math.PI * 392 * 2 ** (semitones / 12) * time);
  });
  const bytes = Buffer.concat([waveHeader(samples.byteLength), Buffer.from(samples.buffer)]);
  return { mime: 'audio/wav', bytes, seconds: notes.length * NOTE_SECONDS };
}
