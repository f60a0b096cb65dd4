/*
 * Measures in a browser how an answer streams into a conversation that already holds 20 long
 * turns, and how fast the question field reacts meanwhile. The turns are stored and the page's
 * fetch is replaced before the app loads. After a new question, a script in the page sends the
 * answer piece by piece, with a keystroke after each. It returns its times and counts, and the
 * medians of the first and last tenth show whether a piece gets slower as the answer grows.
 */
import { startApp } from '../tests/app';
import { storeDocuments } from '../tests/stored';
import { median } from './shared/median';

const FRAME_MS = 1000 / 60;
const PIECE_LENGTH = 12;
/** After this time, the app has finished the background work of its start. */
const BACKGROUND_WORK_MS = 8000;

/**
 * The empty line at the end separates the copies when the section is repeated. Its [1] refers to
 * the source with id 1.
 */
const SECTION = `### 初始复苏
第 1 小时内完成血培养与**广谱抗菌药物**[1]，乳酸 ≥ 2 mmol/L 时 2 小时后复测。
- 平衡晶体液 30 mL/kg，3 小时内输完[1]
- 去甲肾上腺素从 0.05 μg/kg/min 起，目标 MAP ≥ 65 mmHg，同时复评 qSOFA

`;
const SOURCES = [{ id: 1, title: '感染性休克', kind: 'protocol' }];
/**
 * The measuring script finds the list of turns by the exact text 第 1 问: it climbs from there to
 * the nearest element that also holds the new question. If the wording changes here, it must
 * change there and in measure() too.
 */
const TURNS = Array.from({ length: 20 }, (_, index) => ({
  id: index + 1,
  q: `第 ${index + 1} 问`,
  a: SECTION.repeat(8),
  sources: SOURCES,
  done: true,
}));
const ANSWER = SECTION.repeat(40);

// These scripts are strings, because in functions the TypeScript runner would insert calls to its own helpers.

/** Imitates the service's answer inside the page, so that the network isn't measured. */
const LET_PAGE_SEND_ANSWER = `{
  const fetchElsewhere = fetch;
  window.fetch = async (url, options) => {
    if (!String(url).endsWith('/ask')) return fetchElsewhere(url, options);
    const start = body => {
      window.sendAnswerPiece = event => body.enqueue(new TextEncoder().encode(JSON.stringify(event) + '\\n'));
    };
    return new Response(new ReadableStream({ start }));
  };
}`;

/** Measures how fast the page updates after each piece of the answer, and after each key in the question field. */
const MEASURE_PIECES_AND_KEYS = `(async () => {
  const answer = ${JSON.stringify(ANSWER)};
  const timed = async act => {
    const start = performance.now();
    act();
    for (let turn = 0; turn < 50; turn++) await null;
    document.body.getBoundingClientRect();
    return performance.now() - start;
  };
  const textOf = text => [...document.querySelectorAll('div')].findLast(node => node.textContent === text);
  let list = textOf('第 1 问');
  while (!list.contains(textOf('新问题'))) list = list.parentElement;
  const turn = [...list.children].find(node => node.contains(textOf('新问题')));
  let inside = 0, outside = 0;
  const count = changes => changes.forEach(({ target }) => (turn.contains(target) ? inside++ : outside++));
  new MutationObserver(count).observe(list, { subtree: true, childList: true, characterData: true, attributes: true });

  sendAnswerPiece({ type: 'meta', sources: ${JSON.stringify(SOURCES)} });
  const pieces = [], keys = [];
  let unseen = 0;
  for (let at = 0; at < answer.length; at += ${PIECE_LENGTH}) {
    await new Promise(requestAnimationFrame);
    const before = inside;
    pieces.push(await timed(() => sendAnswerPiece({ type: 'delta', text: answer.slice(at, at + ${PIECE_LENGTH}) })));
    if (inside === before) unseen++;
    keys.push(await timed(() => document.execCommand(...(keys.length % 2 ? ['delete'] : ['insertText', false, '钾']))));
  }
  return { pieces, keys, outside, unseen };
})()`;

/**
 * The times are in milliseconds, one per piece and per key. `outside` counts changes in the list
 * that don't belong to the new turn, and `unseen` counts pieces that changed nothing in that turn
 * while they were timed.
 */
type Measurement = { pieces: number[]; keys: number[]; outside: number; unseen: number };

async function measure() {
  const app = await startApp();
  const { page } = await app.newPhone();
  await storeDocuments(page, app.address, {
    'qv.app.state.v1': { prefs: { acceptedDisclaimer: true } },
    'qv.agent.emergency.chat.v1': TURNS,
  });
  // Must come before goto, because an init script runs only in pages that load afterwards, ahead
  // of their own scripts.
  await page.addInitScript(LET_PAGE_SEND_ANSWER);
  await page.goto('/agent/emergency');
  await page.getByText('第 1 问', { exact: true }).waitFor();
  const box = page.getByLabel('问题', { exact: true });
  await box.fill('新问题');
  await page.getByRole('button', { name: '发送' }).click();
  // The function appears only when the app requests an address that ends in /ask. Without this
  // wait, the script could call it too early.
  await page.waitForFunction('window.sendAnswerPiece');
  // Also puts the focus into the field, where the script's insert and delete commands act. They
  // alternate, so the text doesn't grow.
  await box.fill('下一问');
  await page.waitForTimeout(BACKGROUND_WORK_MS);

  const { pieces, keys, outside, unseen } = (await page.evaluate(MEASURE_PIECES_AND_KEYS)) as Measurement;
  // A piece that is drawn later would look cheap, because its drawing isn't part of its time.
  if (unseen > 0) throw new Error(`${unseen} pieces were not drawn within their measured time`);
  const tenth = Math.floor(pieces.length / 10);
  const [first, last] = [median(pieces.slice(0, tenth)), median(pieces.slice(-tenth))];
  console.log(
    `an answer below 20 turns, a piece: ${first.toFixed(1)} ms at its start, ${last.toFixed(1)} ms after ${ANSWER.length} characters ` +
      `(${(last / first).toFixed(1)} times; goal: at most 2), ${outside} changes outside its turn (goal: none)`,
  );
  console.log(`a keystroke while it is written: ${median(keys).toFixed(1)} ms (goal: under ${FRAME_MS.toFixed(1)} ms)`);
  await app.close();
}

measure().then(() => process.exit());
