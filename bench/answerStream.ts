import { askStream } from '#/agents/client/askStream';
import { EMERGENCY } from '#/agents/registry/emergencyAgent';
import { median } from './figures/median';

const PIECES = 10_000;
const PIECE_LENGTH = 100;
const ROUNDS = 7;
const TENTH = PIECES / 10;

/** The transport as the phone has it: a request whose text grows from event to event. */
class GrowingReply {
  static latest: GrowingReply;
  status = 0;
  responseText = '';
  onprogress = () => {};
  onload = () => {};
  constructor() {
    GrowingReply.latest = this;
  }
  open() {}
  setRequestHeader() {}
  send() {}
  abort() {}
}
Object.assign(globalThis, { XMLHttpRequest: GrowingReply });

/** An answer of 1 MB; a piece ends anywhere in a line. */
const line = (n: number) => `${JSON.stringify({ type: 'delta', text: `${n}`.padEnd(PIECE_LENGTH - 30, '.') })}\n`;
const answer = Array.from({ length: PIECES }, (_, n) => line(n)).join('');

async function costPerPiece(): Promise<{ first: number; last: number }> {
  let events = 0;
  const request = { q: '去甲肾上腺素怎么配？', profile: EMERGENCY.defaults, history: [] };
  const { promise } = askStream(EMERGENCY, request, () => events++);
  const reply = GrowingReply.latest;
  reply.status = 200;
  const size = answer.length / PIECES;
  const times: number[] = [];
  for (let tenth = 0; tenth < 10; tenth++) {
    const start = performance.now();
    for (let piece = tenth * TENTH + 1; piece <= (tenth + 1) * TENTH; piece++) {
      reply.responseText = answer.slice(0, Math.round(piece * size));
      reply.onprogress();
    }
    times.push(performance.now() - start);
  }
  reply.onload();
  await promise;
  if (events !== PIECES) throw new Error(`${events} events instead of ${PIECES}`);
  return { first: times[0]!, last: times.at(-1)! };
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
