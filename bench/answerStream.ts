import { askStream } from '#/core/agents/client/askStream';
import { EMERGENCY } from '#/core/agents/registry/emergencyAgent';
import { median } from './figures/median';

const PIECES = 10_000;
const PIECE_LENGTH = 100;
const ROUNDS = 7;
const TENTH = PIECES / 10;

/** An answer of 1 MB; a piece ends anywhere in a line. */
const line = (n: number) => `${JSON.stringify({ type: 'delta', text: `${n}`.padEnd(PIECE_LENGTH - 30, '.') })}\n`;
const answer = Array.from({ length: PIECES }, (_, n) => line(n)).join('');

const bytes = new TextEncoder().encode(answer);

/** The transport: a body that hands over one piece a read, and notes the time at every tenth of them. */
function replyInPieces(marks: number[]) {
  const edge = (piece: number) => Math.round((piece * bytes.length) / PIECES);
  let piece = 0;
  async function read() {
    if (piece % TENTH === 0) marks.push(performance.now());
    return piece === PIECES ? { done: true } : { done: false, value: bytes.subarray(edge(piece), edge(++piece)) };
  }
  return { status: 200, body: { getReader: () => ({ read }) } };
}

async function costPerPiece(): Promise<{ first: number; last: number }> {
  let events = 0;
  const marks: number[] = [];
  Object.assign(globalThis, { fetch: async () => replyInPieces(marks) });
  const request = { q: '去甲肾上腺素怎么配？', profile: EMERGENCY.defaults, history: [] };
  await askStream(EMERGENCY, request, () => events++).promise;
  if (events !== PIECES) throw new Error(`${events} events instead of ${PIECES}`);
  return { first: marks[1]! - marks[0]!, last: marks[10]! - marks[9]! };
}

async function run() {
  await costPerPiece();
  const rounds: { first: number; last: number }[] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await costPerPiece());
  const ratio = median(rounds.map(({ last }) => last)) / median(rounds.map(({ first }) => first));
  const size = (answer.length / 1e6).toFixed(1);
  console.log(`answer stream of ${size} MB, a piece at its end ÷ at its start: ${ratio.toFixed(2)} (goal: under 1.5)`);
}

void run();
