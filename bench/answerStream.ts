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

/** Returns a reply that arrives in pieces. Calls `onTenth` at the start, and whenever another 10 % has arrived. */
function replyInPieces(onTenth: () => void) {
  const startOf = (piece: number) => Math.round((piece * bytes.length) / PIECES);
  let nextPiece = 0;
  async function read() {
    const piece = nextPiece;
    if (piece % TENTH === 0) onTenth();
    if (piece === PIECES) return { done: true };
    nextPiece++;
    return { done: false, value: bytes.subarray(startOf(piece), startOf(piece + 1)) };
  }
  return { status: 200, body: { getReader: () => ({ read }) } };
}

/** Returns how many milliseconds the app needs for the first and for the last tenth of the answer. */
async function measureTenthsOfAnswer(): Promise<{ first: number; last: number }> {
  let receivedPieces = 0;
  const times: number[] = [];
  const recordTime = () => times.push(performance.now());
  Object.assign(globalThis, { fetch: async () => replyInPieces(recordTime) });
  const request = { q: '去甲肾上腺素怎么配？', profile: EMERGENCY.defaults, history: [] };
  await askStream(EMERGENCY, request, () => receivedPieces++).promise;
  if (receivedPieces !== PIECES) throw new Error(`${receivedPieces} pieces instead of ${PIECES}`);
  const [start, afterFirstTenth] = times as [number, number];
  const [beforeLastTenth, end] = times.slice(-2) as [number, number];
  return { first: afterFirstTenth - start, last: end - beforeLastTenth };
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
