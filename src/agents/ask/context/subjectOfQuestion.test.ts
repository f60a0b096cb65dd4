import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createConversation } from '#/agents/ask/conversation';
import { namedFigures } from '#/agents/ask/question/namedValues';
import { treeQuestion } from '#/agents/ask/question/treeQuestion';
import { newTurn } from '#/agents/ask/turnSteps';
import { type AgentTurn, loadTurns, saveTurns } from '#/agents/ask/turns';
import { type ContextChoice, choiceForQuestion, newDraft } from '#/agents/ask/useQuestionDraft';
import { deskStore } from '#/agents/desk/deskStore';
import { EMPTY_SAFETY, type SafetyRecord } from '#/bedside/safety/safetyRecord';
import type { ToolRun } from '#/core/agents/client/records';
import { openedForPatient } from '#/core/agents/openedForPatient';
import { type BedsideCard, cardStore, EMPTY_CARD, timestampedCardEdit } from '#/core/agents/profile/bedsideCard';
import { getAgent } from '#/core/agents/registry/registry';
import { pathsOf } from '#/core/agents/registry/specialtyPaths';
import { HOUR } from '#/core/time/durations';
import { network } from '#/platform/testing/http';
import { workbench } from '#/workbench/document/workbench';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { buildAskContext } from './askContext';
import { encodedContextLine } from './contextLine';
import {
  type AskedQuestion,
  beginQuestionContext,
  contextForRetry,
  hideValuesTypedBefore,
  resumePreviousEpisode,
} from './questionContext';

vi.mock('#/platform/foreground', () => ({ foreground: { subscribe: () => () => {} } }));

const agent = getAgent('emergency')!;
const chat = createConversation(agent);
const desk = deskStore({ agent });

const patient = (alias: string, part: Partial<WardPatient>, weight = ''): WardPatient => ({
  ...newPatient(alias),
  alias,
  safety: { ...EMPTY_SAFETY, weight },
  ...part,
});
const WARD = [
  patient('12床王建国', { age: '82', sex: 'M', vitals: { k: '6.5' } }, '70'),
  patient('15床李梅', { age: '56', sex: 'F' }),
  patient('13床', { age: '29', sex: 'F' }, '62'),
  patient('13床-1', { specId: 'peds', spec: { agem: '3天' } }, '3.1'),
  patient('11床', { specId: 'obgyn', sex: 'F', spec: { ga: '34+2' } }, '66'),
  patient('5床孙丽', { specId: 'obgyn', age: '29', sex: 'F', spec: { ga: '38' } }, '65'),
  patient('21床', { specId: 'peds', age: '2', sex: 'M' }, '12'),
  patient('3-1床', { age: '60', sex: 'M' }),
  patient('17床张力', { age: '45', sex: 'M' }),
  patient('16床王建萍', { age: '32', sex: 'F' }, '60'),
  patient('2床王芳', { age: '30', sex: 'F' }, '58'),
  patient('2床王芳之女', { specId: 'peds', spec: { agem: '3天' } }, '3.1'),
  patient('8床张小花之子', { specId: 'peds', spec: { agem: '5天' } }, '3.4'),
  patient('7床赵敏', { age: '31', sex: 'F' }, '60'),
  patient('7床-1', { specId: 'peds', spec: { agem: '2天' } }, '3'),
  patient('12-3', { age: '60', sex: 'M' }, '65'),
  patient('2-4李强', { age: '50', sex: 'M' }, '80'),
  patient('14床', { age: '61', sex: 'M', dx: '肝硬化 Child-Pugh C' }, '60'),
];

const pause = () => new Promise(resolve => setTimeout(resolve, 2));

async function ask(question: string, chosen: Partial<AskedQuestion> = {}) {
  await pause();
  chat.send(question, beginQuestionContext(agent, chat.get().turns, { question, attach: true, ...chosen }));
  const stream = network.streams.at(-1)!;
  stream.arrive('{"type":"delta","text":"答"}\n');
  stream.complete();
  await vi.waitUntil(() => !chat.get().running, { interval: 1 });
  await pause();
  return { turn: chat.get().turns.at(-1)!, sent: JSON.parse(stream.body as string) };
}

const line = (question: string, chosen: ContextChoice & Pick<AskedQuestion, 'begunAt'> = {}) =>
  encodedContextLine(agent, chat.get().turns, { question, attach: true, ...chosen });

const onWard = (alias: string) =>
  workbench.document.change(doc => ({ ...doc, patients: WARD, activeId: alias, events: [] }));
const fillIn = (safety: Partial<SafetyRecord>) => desk.actions.setSafety({ ...desk.get().safety, ...safety });

let close: () => void;
beforeEach(async () => {
  network.reset();
  network.answer = () => ({ body: { enabled: false } });
  await loadTurns(agent);
  await saveTurns(agent, []);
  const [closeChat, closeDesk] = [chat.open(), desk.open()];
  await vi.waitUntil(() => desk.get().ready && chat.get().loaded);
  await desk.actions.clear();
  await cardStore(agent.id).change(() => EMPTY_CARD);
  await pause();
  close = () => {
    closeChat();
    closeDesk();
  };
});
afterEach(() => close());

const TWO_IN_BED = [patient('3床', { id: 'before', createdAt: 1 }), patient('3床', {})];
const TWINS = [
  patient('3床王芳之女甲', { specId: 'peds' }, '2.4'),
  patient('3床王芳之女乙', { specId: 'peds' }, '2.1'),
  patient('3床王芳', {}, '60'),
];
const OTHERS = ['12床老马', '15床王建国', '7床陈子涵', '03床', '+3床', '抢2马德福', '留9李梅', 'EICU-2', '加2床'].map(
  alias => patient(alias, {}),
);

const TWO_AREAS = ['东3床', '西3床', '3楼5床'].map(alias => patient(alias, {}));
const NEWBORNS = ['新5床', '5床', '8床'].map(alias => patient(alias, { specId: 'peds' }, '3.1'));

/** Each question is asked in a new conversation. */
it.each<[activeId: string, patients: WardPatient[], aboutPatient: string, aboutOthers: string]>([
  [
    '12床王建国',
    WARD,
    '83岁男，胸痛|父亲 48 岁猝死，要查基因吗|65 岁以上怎么减量|去甲按 68 kg 怎么配|肌张力高|12床头痛|12床女儿 45 岁，能捐肝吗|王建国儿子能陪吗',
    '15号病人血钾 2.1|下一位，头晕|还有个病人胸痛|52，女，咽痛|12床和15床谁先|李梅血钾 2.1，怎么补|旁边床低血糖|我妈血压 170',
  ],
  ['13床', WARD, '哺乳期，宝宝 3 天，能用甲硝唑吗', '13床-1头孢噻肟剂量多少|13床之女黄疸'],
  ['11床', WARD, '宝宝胎动减少', '孕 28 周，阴道出血|待产室有个胎心减速的'],
  ['13床-1', WARD, '母亲 29 岁，乙肝阳性，要打免疫球蛋白吗|13床宝宝黄疸', '13床依诺肝素怎么给'],
  [
    '21床',
    WARD,
    '咳嗽 3 个月|血压 80/50 床头抬高 30 度|HR 150 床头监护|21床宝宝又吐了',
    '15床头孢曲松|15床头部外伤|15床单侧肢体无力|6 个月宝宝发热，布洛芬多少',
  ],
  [
    '16床王建萍',
    WARD,
    '16床宝宝胎动少|王建萍宝宝胎心 170',
    '王建萍之女头孢噻肟多少|16床女儿黄疸|16床BB黄疸|王建萍大女吐奶',
  ],
  ['2床王芳', WARD, '王芳发热|2床出血多吗|王芳甲强龙多少', '2床王芳之女黄疸|2床宝宝黄疸|王芳女儿黄疸'],
  ['2床王芳之女', WARD, '2床王芳之女黄疸|2床宝宝黄疸|王芳女儿黄疸', '王芳发热|2床出血多吗'],
  ['8床张小花之子', WARD, '8床黄疸|张小花儿子黄疸', '2床黄疸'],
  ['12-3', WARD, '12-3依诺肝素多少|12-3床头痛', '2-4依诺肝素多少|12床头痛'],
  ['15床李梅', WARD, '氧流量2-4升|胰岛素2-4单位|L2-4 压缩骨折', '2-4 血钾 2.1'],
  // If two ward patients have the same bed, the current patient is meant.
  ['3床', TWO_IN_BED, '3床血钾 6.8|能出院吗', '3床和5床谁先'],
  ['before', TWO_IN_BED, '3床血钾 6.8', '5床血钾 6.8'],
  ['3床王芳', TWINS, '3床王芳头痛|3床甲流|王芳发热', '3床甲头孢噻肟多少|3床乙黄疸|3床王芳之女黄疸'],
  ['3床王芳之女甲', TWINS, '3床甲头孢噻肟多少', '3床乙头孢噻肟多少|3床王芳头痛|成人高钾血症怎么处理'],
  ['12床老马', OTHERS, '老马血钾 6.8|12床马大爷发热', '王建国血钾 2.1|张建军血钾 2.1'],
  [
    '抢2马德福',
    OTHERS,
    '老马血钾 2.1|马大爷发热|德福能出院吗|抢救室2床血压低|2床血压低|氯化钾加2瓶行吗',
    '留9低血糖|留观室2床发热|急诊3号胸痛|李梅头晕',
  ],
  ['03床', OTHERS, '3床血钾 2.1', '+3床血钾 2.1|加3床发热'],
  ['EICU-2', OTHERS, 'EICU2床发热', 'EICU-12 发热|加2床发热'],
  ['新5床', NEWBORNS, '新5 咖啡因多少|新5床黄疸', '新8 咖啡因多少|5床咖啡因多少'],
  ['8床', NEWBORNS, '8床咖啡因多少', '新8 咖啡因多少'],
  ['东3床', TWO_AREAS, '东3床头孢呋辛怎么给|东区3床血钾 2.1|3床发热', '西3床头孢呋辛怎么给|南3床发热|3楼5床发热'],
  ['3楼5床', TWO_AREAS, '3楼5床发热|三楼5床发热|5床发热', '3床发热|4楼5床发热'],
  ['7床陈子涵', OTHERS, '子涵还在烧|7床怎么处理', '5病区7床发热|外科7床发热'],
])(
  'sends the current patient’s record only with questions that may be about this patient: %s',
  async (activeId, patients, aboutPatient, aboutOthers) => {
    await workbench.document.change(doc => ({ ...doc, patients, activeId, events: [] }));
    const ownQuestions = aboutPatient.split('|');
    for (const question of [...ownQuestions, ...aboutOthers.split('|')]) {
      chat.clear();
      const { turn } = await ask(question);
      expect([question, turn.pid]).toEqual([question, ownQuestions.includes(question) ? activeId : undefined]);
    }
  },
);

/** The doctor asks these questions in the list of agents, which doesn't show whose values are sent. */
it.each([
  ['12床王大爷肺炎用青霉素行吗', '12床王建国'],
  ['肺炎用青霉素行吗', undefined],
  ['82岁男，肺炎用青霉素行吗', undefined],
  ['12床和15床谁先', undefined],
])(
  'a question from the page of all agents is sent with a patient’s record only if the question names the patient: %s',
  async (question, pid) => {
    await onWard('12床王建国');
    await ask('能出院吗');
    expect((await ask(question, { subject: 'ifNamed' })).turn.pid).toBe(pid);
  },
);

it('an old question that the doctor asks again still belongs to the same patient', async () => {
  await onWard('15床李梅');
  const question = '12床血钾 6.8，肌酐 300，80 kg，青霉素过敏，用什么抗生素';
  const again = { pid: '15床李梅' };
  expect((await ask(question, { again })).turn.pid).toBe(again.pid);
  expect((await ask('多久复查')).turn.pid).toBe(again.pid);

  // Before the question is sent, another patient becomes the current one.
  await onWard('12床王建国');
  expect((await ask('能用头孢吗', { again })).turn).toMatchObject({ pid: undefined, prefix: '' });
});

/** P: the current patient's record is sent with the question. –: the question is sent without this record. */
it.each<[alias: string, ...questions: [string, 'P' | '–'][]]>([
  ['12床王建国', ['15床血钾 2.2，12床也要查吗', '–'], ['12床要补钾吗', 'P']],
  ['12床王建国', ['李梅血钾 2.1', '–'], ['多久复查', '–'], ['12床头痛', 'P'], ['怎么处理', 'P']],
  ['12床王建国', ['李梅血钾 2.1', '–'], ['她 58 公斤，补多少', '–']],
  ['12床王建国', ['45岁女，肺栓塞', '–'], ['体重65kg，依诺肝素多少', '–'], ['12床依诺肝素多少', 'P']],
  ['12床王建国', ['45岁女，肺栓塞，54 kg', '–'], ['称了是68kg', '–']],
  ['21床', ['30床发烧', '–'], ['9公斤', '–'], ['宝宝美林多少', '–'], ['下个宝宝，咳嗽', '–']],
  ['13床', ['13床宝宝胆红素 15，要光疗吗', '–'], ['光照多久', '–'], ['13床乳房胀痛，发热', 'P'], ['用什么抗生素', 'P']],
  ['12床王建国', ['剖宫产术后第 2 天，发热', '–'], ['用什么抗生素', '–']],
  [
    '5床孙丽',
    ['产后发热38.5，用什么抗生素', 'P'],
    ['2床产后发热', '–'],
    ['产后用什么抗生素', '–'],
    ['孙丽产后出血', 'P'],
  ],
  ['11床', ['宝宝黄疸', '–'], ['孕34周，地塞米松怎么用', 'P'], ['用几天', 'P']],
])(
  'assumes that the next question is about the same person, unless it names another person: %s %j %j',
  async (alias, ...questions) => {
    await onWard(alias);
    for (const [question, expected] of questions)
      expect([question, (await ask(question)).turn.pid]).toEqual([question, expected === 'P' ? alias : undefined]);
  },
);

it('if the doctor opens an agent from a patient’s page, the next question is sent with this patient’s record', async () => {
  await onWard('21床');
  await ask('30岁女，腹痛');
  const questions = ['布洛芬多少', '孩子发烧39度', '6 个月宝宝发热'];
  const about = () => questions.map(q => line(q).split('|')[0]);
  expect(about()).toEqual(['notSent', 'notSent', 'notSent']);
  openedForPatient.set(agent.id, Date.now());
  expect(about()).toEqual(['ticked', 'ticked', 'notSent']);
  await ask('30岁女，腹痛');
  expect(about()).toEqual(['notSent', 'notSent', 'notSent']);
});

/**
 * A question in a conversation, with the values that are typed before it and the text that is sent with it. `onCard` has
 * the values that are typed into the agent's bedside tab.
 */
type Step = { typed?: Partial<SafetyRecord>; onCard?: BedsideCard['params']; clears?: true; q: string; sent: string };

it.each<Step[]>([
  [
    { typed: { renal: 'dialysis' }, q: '58岁男，加什么药', sent: '用药安全：透析。' },
    { q: '60岁男，胸痛', sent: '' },
    { typed: { allergies: ['磺胺'] }, q: '男，70 岁，尿痛', sent: '用药安全：过敏：磺胺。' },
  ],
  [
    { typed: { allergies: ['青霉素'] }, q: '30岁女，腹痛', sent: '用药安全：过敏：青霉素。' },
    { q: '孕 30 周，宫缩', sent: '' },
  ],
  [
    { typed: { preg: 'preg' }, q: '恶心怎么处理', sent: '用药安全：妊娠。' },
    { q: '孕妇能用甲氧氯普胺吗', sent: '用药安全：妊娠。' },
    { q: '45岁男，痛风', sent: '' },
  ],
  [
    {
      typed: { cr: '81', allergies: ['青霉素'] },
      q: '那打完要观察多久',
      sent: '用药安全：肌酐 81 µmol/L；过敏：青霉素。',
    },
    { q: '肌酐升到 423，万古霉素怎么给', sent: '用药安全：肌酐 81 µmol/L；过敏：青霉素。' },
  ],
  [
    { typed: { allergies: ['青霉素'] }, q: '咽痛用什么', sent: '用药安全：过敏：青霉素。' },
    { q: '他 58 岁，剂量呢', sent: '用药安全：过敏：青霉素。' },
    { q: '腹泻 脱水 1岁 9kg', sent: '' },
  ],
  [
    { typed: { renal: 'dialysis' }, q: '血钾高怎么处理', sent: '用药安全：透析。' },
    { clears: true, q: '咽痛用什么', sent: '' },
    { typed: { allergies: ['磺胺'] }, clears: true, q: '尿痛用什么', sent: '用药安全：过敏：磺胺。' },
  ],
  [
    { onCard: { k: '6.8', weight: '80' }, q: '70岁男，血钾高怎么处理', sent: '用药安全：体重 80 kg。' },
    { q: '3岁，发热，布洛芬多少', sent: '' },
  ],
])('sends typed values only with questions about the person for whom they were typed: %j %j %j', async (...steps) => {
  await onWard('');
  for (const { typed, onCard, clears, q, sent } of steps) {
    if (typed) await fillIn(typed);
    if (onCard) await cardStore(agent.id).change(timestampedCardEdit(card => ({ ...card, params: onCard })));
    if (clears) chat.clear();
    expect([q, (await ask(q)).turn.prefix]).toEqual([q, sent]);
  }
});

/** "+" marks a question about the same person as the previous question. */
it.each([
  '王建萍之女 3.2kg，头孢噻肟多少|+王建萍女儿黄疸|+16床儿子 2.9 kg，黄疸',
  '6岁，发烧|+宝宝 20 公斤|2岁，发烧',
  '急诊来个2岁，12公斤|下个6岁，20公斤|急诊那个美林多少',
  '3岁发烧|+成人退烧药能给他吃吗|成人高钾血症怎么处理|+补钙吗',
  '下个2岁，12公斤|急诊来个6岁，20公斤|+急诊那个美林多少|上一位美林多少',
  ...'下个 6岁|下一位，6岁|另一个孩子，6岁|新病人，6岁|急诊来个6岁'
    .split('|')
    .map(begun => `${begun} 发烧|+20公斤|+换一个药行吗|${begun} 发烧`),
])(
  'a question about another patient is sent without the earlier questions, so that the agent doesn’t mix up the patients: %s',
  async talk => {
    await onWard('');
    for (const q of talk.split('|'))
      expect([q, (await ask(q.replace('+', ''))).sent.history.length > 0]).toEqual([q, q.startsWith('+')]);
  },
);

it('the doctor can go back to the previous patient without typing this patient’s values again', async () => {
  await onWard('');
  await fillIn({ allergies: ['青霉素'] });
  await ask('58岁男，咽痛');
  expect((await ask('52岁女，扁桃体化脓')).sent.history).toEqual([]);
  expect(line('剂量呢')).toBe('previous|resume|没带上一位患者的：青霉素过敏');
  resumePreviousEpisode(agent);
  const { sent, turn } = await ask('剂量呢', { subject: 'atDesk' });
  expect([sent.history, turn.prefix]).toEqual([[{ q: '58岁男，咽痛', a: '答' }], '用药安全：过敏：青霉素。']);
  const article = (await ask('讲讲咽痛的处置要点', { subject: 'nothing' })).turn;
  expect([article.prefix, article.params]).toEqual(['', undefined]);
  const neighbours = [];
  for (const q of ['15床低钾', '20床低钾']) neighbours.push(await ask(q));
  expect(neighbours[1]?.sent.history).toEqual([]);
  // A repeated question is about the same person as before. It can't be repeated if this person's values are gone.
  const again = [article, neighbours[0]!.turn, turn].map(old => contextForRetry(agent, chat.get().turns, old, true));
  expect(again.map(situation => situation?.desk.episodeStart)).toEqual([
    article.deskClearedAt,
    neighbours[0]!.turn.deskClearedAt,
    undefined,
  ]);
});

it('the previous patient’s values can be brought back until the doctor types a value for the next patient', async () => {
  await onWard('');
  await fillIn({ cr: '90', allergies: ['青霉素'] });
  await ask('58岁男，咽痛');
  await ask('52岁女，尿痛');
  expect(line('')).toBe('previous|resume|没带上一位患者的：肌酐 90 µmol/L，青霉素过敏');
  resumePreviousEpisode(agent);
  await fillIn({ allergies: [...desk.get().safety.allergies, '碘对比剂'] });
  const { turn } = await ask('剂量呢', { subject: 'atDesk' });
  expect(turn.prefix).toBe('用药安全：肌酐 90 µmol/L；过敏：青霉素、碘对比剂。');

  await ask('30岁女，尿痛');
  expect(line('')).toContain('没带上一位患者的');
  await fillIn({ allergies: ['磺胺'] });
  expect(line('')).toBe('sent|remove|已带：磺胺过敏');
  await fillIn({ allergies: [] });
  expect(line('')).toBe('');
});

const MATERNITY = {
  enabled: true,
  agent: 'obgyn',
  common: [{ key: 'age', type: 'number' }],
  stateField: { options: [{ key: 'preg' }, { key: 'post' }] },
  fields: [{ key: 'ga', showWhen: { state: ['preg'] } }],
  sentence: { preg: '孕 {w}+{d}' },
  params: { from: ['age'] },
};

const obgyn = getAgent('obgyn')!;

/** Opens the desk after a question about a woman of 28 years in week 32 of her pregnancy. */
async function maternityDesk() {
  await onWard('');
  network.answer = () => ({ body: MATERNITY });
  const { get, open, actions } = deskStore({ agent: obgyn });
  const closeDesk = open();
  await vi.waitUntil(() => get().deskForm, { interval: 1 });
  await actions.clear();
  await actions.setValues({ ...get().values, state: 'preg', age: '28', gaW: '32' });
  await actions.setSafety({ ...get().safety, weight: '92', allergies: ['青霉素'] });
  const turns: AgentTurn[] = [];
  /** Sends a question and returns the weight that is sent with it. */
  const sentWeight = (question: string, choice?: AskedQuestion['subject']) => {
    const context = buildAskContext(
      obgyn,
      question,
      beginQuestionContext(obgyn, turns, { question, attach: true, subject: choice }),
    );
    turns.push(newTurn(Date.now(), question, context));
    return context.safety?.weight;
  };
  expect(sentWeight('头痛，用什么降压')).toBe(92);
  await pause();
  return {
    sentWeight,
    type: (typed: object) => actions.setValues({ ...get().values, ...typed }),
    line: () => encodedContextLine(obgyn, turns, { question: '', attach: true }),
    closeDesk,
  };
}

it.each<[typed: object, notSent?: string]>([
  [{ age: '29', gaW: '39' }, '体重 92 kg，青霉素过敏'],
  [{ gaW: '34' }, '28岁，体重 92 kg，青霉素过敏'],
  [{ age: '29', gaW: '33' }],
  [{ state: 'post', ppDay: '1' }],
  [{ sbp: '165', dbp: '112' }],
])('values that were typed for one pregnant woman are not sent for another one: %j, %s', async (typed, notSent) => {
  const { sentWeight, type, line, closeDesk } = await maternityDesk();
  await type(typed);
  expect(line().split('；没带上一位患者的：')[1]).toBe(notSent);
  expect([sentWeight('硫酸镁怎么用'), sentWeight('用多久')]).toEqual(notSent ? [undefined, undefined] : [92, 92]);
  expect(line()).not.toContain('上一位');
  closeDesk();
});

it('one tap brings back a pregnant woman’s values if the app has mistaken her for a new patient', async () => {
  const { sentWeight, type, line, closeDesk } = await maternityDesk();
  await type({ gaW: '34' });
  expect(line()).toMatch(/^sent\|remove restore\|已带：孕 34\+0，/);
  hideValuesTypedBefore(obgyn, Date.now());
  await type({ gaW: '35' });
  await type({ gaW: '' });
  expect(line()).toMatch(/^previous\|resume\|没带上一位患者的：28岁，/);
  await type({ gaW: '35' });
  expect(line()).toMatch(/^sent\|remove resume\|已带：孕 35\+0，.*青霉素过敏$/);
  resumePreviousEpisode(obgyn);
  expect([sentWeight('用什么抗生素', 'atDesk'), sentWeight('用几天')]).toEqual([92, 92]);
  closeDesk();
});

it('the scores of one patient are not sent with a question about the next patient', async () => {
  await onWard('');
  await desk.actions.setValues({ ...desk.get().values, age: '70', sex: 'M' });
  const receive = desk.actions.expectScores();
  await ask('左侧无力');
  receive({ reported: { name: 'NIHSS', value: 12 } } as ToolRun);
  await pause();
  expect(line('52岁女，头晕')).toBe('previous|restore|没带上一位患者的：70岁 男，NIHSS 12');
  expect((await ask('52岁女，头晕')).turn.prefix).toBe('');
  expect(line('')).toBe('previous|resume|没带上一位患者的：70岁 男，NIHSS 12');
});

it('above the question box, the doctor sees which patient’s values will be sent to the agent', async () => {
  await onWard('12床王建国');
  expect(line('')).toBe('ticked||带上在管患者 12床王建国 · 82岁男');
  expect(line('李梅血钾 2.1')).toBe('notSent|add|未带 12床王建国（问的像是另一位患者）');
  await ask('李梅血钾 2.1');
  expect(line('多久复查')).toBe('notSent|add|未带 12床王建国');

  const namesake = patient('12床王建国', { id: 'n', age: '30', sex: 'F' });
  await workbench.document.change(doc => ({ ...doc, patients: [...WARD, namesake] }));
  expect(line('李梅血钾 2.1')).toBe('notSent|add|未带 12床王建国 · 82岁男');

  chat.clear();
  await onWard('');
  await fillIn({ allergies: ['青霉素'] });
  expect(line('')).toBe('sent|remove|已带：青霉素过敏');
  await ask('58岁男，咽痛');
  expect(line('52岁女，扁桃体化脓')).toBe('previous|restore|没带上一位患者的：青霉素过敏');
});

it('a question about a new patient is sent with this patient’s allergies, not with those of the previous patient', async () => {
  await onWard('12床王建国');
  await fillIn({ cr: '300', allergies: ['磺胺'] });
  const draft = newDraft(agent);
  const question = '52岁男，扁桃体化脓';
  draft.set(question);
  const begunAt = draft.begunAt()!;
  expect(line(question, { begunAt })).toBe('notSent|add|未带 12床王建国（问的像是另一位患者）');
  for (const allergy of ['青霉素', '头孢菌素']) {
    hideValuesTypedBefore(agent, begunAt);
    await fillIn({ allergies: [...desk.get().safety.allergies, allergy] });
  }
  expect(line(question, { begunAt })).toBe(
    'notSent|add|未带 12床王建国（问的像是另一位患者），已带：青霉素、头孢菌素过敏',
  );
  // Two other questions are sent while the doctor is still typing this one.
  await ask('补液怎么补', { subject: 'offWard' });
  await ask('12床头痛');
  expect((await ask(question, { begunAt })).turn.prefix).toBe('用药安全：过敏：青霉素、头孢菌素。');
  await ask('12床头痛');
  // A new question is typed over the first one.
  draft.set('3');
  draft.set('30岁女，咽痛');
  expect((await ask('30岁女，咽痛', { begunAt: draft.begunAt() })).turn.prefix).toBe('');
});

it('an allergy entered for a patient is sent with the question, even if the doctor finishes the question two hours later', async () => {
  await onWard('12床王建国');
  await ask('52岁男，扁桃体化脓');
  const draft = newDraft(agent);
  draft.set('30岁女，咽痛');
  await pause();
  await fillIn({ allergies: ['青霉素'] });
  const now = Date.now.bind(Date);
  const clock = vi.spyOn(Date, 'now').mockImplementation(() => now() + 2 * HOUR);
  expect((await ask('30岁女，咽痛', { begunAt: draft.begunAt() })).turn.prefix).toBe('用药安全：过敏：青霉素。');
  clock.mockRestore();
});

it.each([
  ['', '30岁男，腹痛', '白细胞 18', '要手术吗', '25岁女，头痛', '要 CT 吗'],
  ['', '3 岁，15 kg，肺炎', '阿奇霉素几天', '5 岁，20 kg，一样', '用几天'],
  ['12床王建国', '能出院吗', '李梅血钾 2.1', '多久复查', '30 岁，失血，血红蛋白 52', '输多少', '12床呢'],
])(
  'above the question box, the doctor sees every patient value that will be sent to the agent: %s %s %s %s',
  async (alias, ...questions) => {
    await onWard(alias);
    await fillIn({ weight: '48', allergies: ['磺胺'] });
    for (const q of questions) {
      const shown = line(q);
      const { sent, turn } = await ask(q);
      expect([q, shown.startsWith('ticked')]).toEqual([q, turn.pid !== undefined]);
      const { sex: _, ...params } = sent.patient?.params ?? {};
      const held = turn.pid ? [] : [...Object.values(params), ...(sent.safety?.allergies ?? [])];
      expect([q, held.filter(value => !`${shown}${q}`.includes(String(value)))]).toEqual([q, []]);
    }
  },
);

it.each<[typed: object, ...earlier: string[]]>([[{ age: '66', sex: 'M' }], [{}, '咽痛用什么']])(
  'the previous patient’s values are not sent with a question about a new patient, even if the phone’s clock was set back: %j %s',
  async (typed, ...earlier) => {
    await onWard('');
    await desk.actions.setValues({ ...desk.get().values, ...typed });
    await fillIn({ allergies: ['青霉素'] });
    const now = Date.now.bind(Date);
    const clock = vi.spyOn(Date, 'now').mockImplementation(() => now() - HOUR);
    for (const q of earlier) expect((await ask(q)).turn.prefix).toBe('用药安全：过敏：青霉素。');
    expect((await ask('另一个，30岁女，头痛怎么办')).turn.prefix).toBe('');
    await fillIn({ cr: '90' });
    expect((await ask('能用布洛芬吗')).turn.prefix).toBe('用药安全：肌酐 90 µmol/L。');
    chat.clear();
    expect((await ask('咽痛用什么')).turn.prefix).toBe('');
    clock.mockRestore();
  },
);

it('recognises the mother’s name in a question about her baby', async () => {
  await onWard('7床-1');
  const names = [];
  for (const q of ['赵敏宝宝黄疸', '2床黄疸，和赵敏宝宝一样吗']) names.push((await ask(q)).turn.name);
  expect(names).toEqual(['赵敏', '赵敏']);
});

it('the app doesn’t mix up two patients, even if the questions about them have the same timestamp', async () => {
  await onWard('12床王建国');
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now());
  await ask('3床低钾');
  const { sent } = await ask('5床低钾');
  clock.mockRestore();
  expect(sent.history).toEqual([]);
});

it('a question begun for patient A is not sent with the record of patient B, even if the doctor has opened patient B meanwhile', async () => {
  await onWard('12床王建国');
  const [question, start] = ['依诺肝素怎么给', '依诺肝素怎么'];
  const lineAfter = (choice: ContextChoice, typedBefore = start) =>
    line(question, choiceForQuestion(question, { ...choice, questionStart: typedBefore, patientAtTap: '12床王建国' }));
  expect(lineAfter({ subject: 'currentPatient' })).toContain('带上在管患者 12床王建国');
  await onWard('17床张力');
  expect(lineAfter({ subject: 'currentPatient' })).toBe('notSent|add|未带 17床张力');
  // A choice that was made while the question box was empty is dropped, so the new current patient is the subject.
  expect(lineAfter({ subject: 'currentPatient' }, '')).toContain('带上在管患者 17床张力');
  expect(lineAfter({ subject: 'offWard' })).toBe('notSent|add|未带 17床张力');
});

it('a question is about the patient whom the doctor has chosen, unless it names another person', async () => {
  await onWard('12床王建国');
  const keptChoice = (subject: ContextChoice['subject']) => (question: string) =>
    choiceForQuestion(question, { questionStart: '', subject }).subject;
  expect(['多久复查', '15床血钾 2.1', '宝宝黄疸'].map(keptChoice('currentPatient'))).toEqual([
    'currentPatient',
    undefined,
    undefined,
  ]);
  expect(choiceForQuestion('8个月发热', { questionStart: '', subject: 'currentPatient' }).subject).toBeUndefined();
  expect(['多久复查', '12床头孢怎么给', '31床头孢怎么给'].map(keptChoice('offWard'))).toEqual([
    'offWard',
    undefined,
    'offWard',
  ]);
});

it.each([
  ['11床', 'obgyn', '孕 20 周后血压高 产后出血 早孕出血'],
  ['12床王建国', 'obgyn', ''],
  ['12床王建国', 'peds', ''],
  ['12床王建国', 'cardio', '急性胸痛 非瓣膜性房颤'],
  ['13床-1', 'peds', '发热婴儿 儿童脱水 儿童喘息'],
  ['21床', 'peds', '儿童脱水 儿童喘息'],
])(
  'the app sends the patient’s record with a question about a decision tree only if the tree suits the patient: %s, agent %s',
  async (alias, id, fittingTrees) => {
    await onWard(alias);
    const sentWith = [];
    for (const { title } of pathsOf(id)!.trees) {
      const { turn } = await ask(treeQuestion(title));
      if (turn.pid) sentWith.push(title.split('：')[0]);
      else expect(turn).toMatchObject({ prefix: '', topic: true, behind: alias });
      // After a question about a decision tree, the next question is about the current patient again.
      expect(line('')).toContain(`带上在管患者 ${alias}`);
    }
    expect(sentWith.join(' ')).toBe(fittingTrees);
    // If an age stands before the question about a decision tree, the question is about a person of that age.
    expect(line(`7 岁，男，${treeQuestion('急性胸痛：先分层，再决定再灌注')}`)).toContain('未带');
  },
);

it('a man’s age and sex are not sent with a question about a decision tree for pregnant women', async () => {
  const pregnancyTree = treeQuestion('孕 20 周后血压高：先分轻还是重');
  // The 20 weeks in the decision tree's title are not read as a value of the patient.
  expect(namedFigures(`${pregnancyTree}\n血钾 3.2`)).toEqual({ k: [3.2] });

  await onWard('');
  await desk.actions.setValues({ ...desk.get().values, age: '70', sex: 'M' });
  expect((await ask(pregnancyTree)).turn.prefix).toBe('');
  expect(line('')).toBe('sent|remove|已带：70岁 男');
  expect((await ask(treeQuestion('急性胸痛：先分层，再决定再灌注'))).turn.prefix).toBe('本班患者：70岁，男。');
});

it('an impossible creatinine is not shown among the patient values that will be sent to the agent', async () => {
  await onWard('');
  await desk.actions.setValues({ ...desk.get().values, age: '70', cr: '1.2', sbp: '95' });
  expect(line('')).toBe('sent|remove|已带：70岁，收缩压 95');
  await fillIn({ cr: '106' });
  expect(line('')).toBe('sent|remove|已带：70岁，收缩压 95，肌酐 106 µmol/L');
});
