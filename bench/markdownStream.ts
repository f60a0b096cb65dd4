/*
 * Measures whether reading a streamed answer gets slower as the answer grows. The text is cut into
 * small pieces, each is added to the state that the one before it left, and medians over several
 * rounds compare the first tenth with the last.
 */
import { inlineRuns } from '#/core/markdown/inlineRuns';
import { EMPTY_MARKDOWN, type ParsedMarkdown, readNextPiece } from '#/core/markdown/parseMarkdown';
import { median } from './shared/median';

const LENGTH = 200 * 1024;
const PIECE_LENGTH = 12;
const ROUNDS = 7;

const SECTION = `## 感染性休克的初始复苏
第 1 小时内完成血培养与**广谱抗菌药物**[1,2]，乳酸 ≥ 2 mmol/L 时 2 小时后复测。
- 平衡晶体液 30 mL/kg，3 小时内输完[3]
- 去甲肾上腺素从 \`0.05 μg/kg/min\` 起，目标 MAP ≥ 65 mmHg
| 指标 | 目标 |
| --- | --- |
| 尿量 | ≥ 0.5 mL/kg/h |

> 见[脓毒症决策路径](/lujing/sepsis)
`;

const answer = SECTION.repeat(Math.ceil(LENGTH / SECTION.length)).slice(0, LENGTH);
const pieces = Array.from({ length: Math.ceil(LENGTH / PIECE_LENGTH) }, (_, index) =>
  answer.slice(index * PIECE_LENGTH, (index + 1) * PIECE_LENGTH),
);
/**
 * The 204,800 characters give 17,067 pieces, so a tenth has 1,706. The 7 pieces left over at the
 * end are not read.
 */
const PIECES_PER_TENTH = Math.floor(pieces.length / 10);

/** Reads the next piece of the answer, and splits the changed line into bold, linked and plain parts. */
function readPiece(reading: ParsedMarkdown, piece: string): ParsedMarkdown {
  const next = readNextPiece(reading, piece);
  // Relies on the first piece already producing a block. Without one, the next line would fail.
  const block = next.pages.at(-1)!.at(-1)!;
  if ('text' in block) inlineRuns(block.text, true);
  return next;
}

/** Returns how many microseconds the app needs per piece, in the first and in the last tenth of the answer. */
function measurePieces(): { first: number; last: number } {
  // Carried through all ten tenths. Starting afresh in each would hide a cost that grows with the
  // text.
  let reading = EMPTY_MARKDOWN;
  const microsecondsPerPiece = Array.from({ length: 10 }, (_, tenth) => {
    const start = performance.now();
    for (const piece of pieces.slice(tenth * PIECES_PER_TENTH, (tenth + 1) * PIECES_PER_TENTH))
      reading = readPiece(reading, piece);
    const microseconds = (performance.now() - start) * 1000;
    return microseconds / PIECES_PER_TENTH;
  });
  return { first: microsecondsPerPiece[0]!, last: microsecondsPerPiece[9]! };
}

// This run isn't counted, so that the measured rounds use code that has already run.
measurePieces();
const rounds = Array.from({ length: ROUNDS }, measurePieces);
const first = median(rounds.map(round => round.first));
const last = median(rounds.map(round => round.last));

console.log(
  `markdown stream: ${first.toFixed(1)} µs a piece at the start of a 200 KB answer, ${last.toFixed(1)} µs at its end ` +
    `(${(last / first).toFixed(1)} times; goal: at most 2)`,
);
