import { askStream } from '#/core/agents/client/askStream';
import { EMERGENCY } from '#/core/agents/registry/emergencyAgent';
import { median } from './shared/median';

const PIECES = 10_000;
const PIECE_LENGTH = 100;
const ROUNDS = 7;
const TENTH = PIECES / 10;

/** Returns one line of the answer. The whole answer has 1 MB. */
const line = (index: number) =>
  `${JSON.stringify({ type: 'delta', text: `${index}`.padEnd(PIECE_LENGTH - 30, '.') })}\n`;
const answer = Array.from({ length: PIECES }, (_, n) => line(n)).join('');

const bytes = new TextEncoder().encode(answer);

/** Returns a reply that arrives in pieces, and records the time at its start and after each tenth. */
function replyRecordingTenths(times: number[]) {
  const startOf = (piece: number) => Math.round((piece * bytes.length) / PIECES);
  let nextPiece = 0;
  async function read() {
    const piece = nextPiece;
    if (piece % TENTH === 0) times.push(performance.now());
    if (piece === PIECES) return { done: true };
    nextPiece++;
    return { done: false, value: bytes.subarray(startOf(piece), startOf(piece + 1)) };
  }
  return { status: 200, body: { getReader: () => ({ read }) } };
}

/** Returns how many milliseconds the app needs for the first and for the last tenth of the answer. */
async function measureTenthsOfAnswer(): Promise<{ first: number; last: number }> {
  let events = 0;
  const timesAfterTenths: number[] = [];
  Object.assign(globalThis, { fetch: async () => replyRecordingTenths(timesAfterTenths) });
  const request = { q: '去甲肾上腺素怎么配？', profile: EMERGENCY.defaults, history: [] };
  await askStream(EMERGENCY, request, () => events++).promise;
  if (events !== PIECES) throw new Error(`${events} events instead of ${PIECES}`);
  const durations = timesAfterTenths.slice(1).map((end, tenth) => end - timesAfterTenths[tenth]!);
  return { first: durations[0]!, last: durations[9]! };
}

async function run() {
  await measureTenthsOfAnswer();
  const rounds: { first: number; last: number }[] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await measureTenthsOfAnswer());
  const ratio = median(rounds.map(({ last }) => last)) / median(rounds.map(({ first }) => first));
  const size = (answer.length / 1e6).toFixed(1);
  console.log(`answer stream of ${size} MB, a piece at its end ÷ at its start: ${ratio.toFixed(2)} (goal: under 1.5)`);
}

void run();
