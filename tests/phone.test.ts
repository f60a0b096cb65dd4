/*
 * Starts the phone app with `runOnPhone` at a given path, lets it perform steps such as seeing,
 * pressing and typing, and then checks the reported errors and stored documents. `stored` sets
 * what the phone holds at the start, and `service` connects it to the server with the session of a
 * staff member. Tests without `service` show what works offline. The two tables of screens also
 * feed a later test that compares them with the route files, so a new screen needs a row.
 */
import { readdirSync } from 'node:fs';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { PHI_MASK } from '#/core/text/scrubber';
import { newCase } from '#/workbench/cases/followupCase';
import { newPatient } from '#/workbench/patients/patient';
import { newProject } from '#/workbench/projects/project';
import { ON_DUTY } from '../bench/shared/ward';
import { startService } from './app';
import { runOnPhone, type Service } from './phone';

let service: Awaited<ReturnType<typeof startService>>;
let asStaff: Service;
beforeAll(async () => {
  service = await startService('dist/web');
  const body = JSON.stringify({ phone: '13800000002', password: 'demo-staff' });
  const { headers } = await fetch(`${service.address}/api/doctor/login`, { method: 'POST', body });
  // The text before the first semicolon is the name and value of the cookie. The attributes after
  // it don't belong in a request.
  asStaff = { address: service.address, cookie: headers.get('set-cookie')?.split(';')[0] };
});
afterAll(() => service.stop());

test('at its first start, the app asks the doctor to accept the terms of use', async () => {
  // Nothing is stored here, so the terms have not been accepted yet.
  const { errors } = await runOnPhone('/', [{ see: '我是医务/科研人员，开始使用' }]);
  expect(errors).toEqual([]);
});

/**
 * Accepting the terms in advance lets the other tests begin at their own screen.
 */
const APP_STATE = JSON.stringify({ prefs: { acceptedDisclaimer: true, specialty: 'cardio' } });
/**
 * The records hold few fields besides their ids, so the screens must cope with missing ones. The
 * potassium of 6.8 is what `/patient/p` reports as 「严重高钾」.
 */
const WORKBENCH = JSON.stringify({
  patients: [{ id: 'p', vitals: { k: '6.8' } }],
  cases: [{ id: 'c' }],
  projects: [{ id: 'r' }],
  activeId: 'p',
});

const stored = { 'qv.app.state.v1': APP_STATE, 'qv.workbench.v1': WORKBENCH };

/**
 * The text shows that the right screen has opened, not just some screen. Several rows expect a
 * substitute: `/notices` shows its error, `/daily/1` says that the item isn't on the device, and
 * an unknown address leads to the ward.
 */
const OFFLINE: [path: string, text: string][] = [
  ['/', '全病区 SBAR 交班'],
  ['/patient/p', '严重高钾'],
  ['/case/c', '随访计划'],
  ['/cases', '病例库还是空的'],
  ['/project/r', '下一个节点'],
  ['/pack/img-night', '危急值通报'],
  ['/tools', '高频工具'],
  ['/agents', '全科医学科'],
  ['/agent/cardio', '带上在管患者'],
  ['/agent/obgyn?tab=bedside', '患者卡'],
  ['/asks', '还没有问答记录'],
  ['/asks/cardio:1', '这条记录已删除'],
  ['/labs', '智能统计分析'],
  ['/me', '版本与更新'],
  ['/tool/egfr', '血肌酐'],
  ['/topic/msk', '个测量工具'],
  ['/pathway/pe_dx', '血流动力学'],
  ['/scene/sepsis', '从本页依次计算 qSOFA'],
  ['/pack/yeban', '急诊胸痛'],
  ['/list/pathways', '急性阑尾炎'],
  ['/search', '取消'],
  ['/history', '还没有计算记录'],
  ['/mytools', '未选亚专业'],
  ['/kb/1', '保存为长图'],
  ['/lixian', '本机知识条目'],
  ['/notices', '没能加载出来'],
  ['/square', '同行广场'],
  ['/orbisca', '国内动态'],
  ['/login', '忘记密码'],
  ['/specialty', '不选专业'],
  ['/agent/imaging?tab=qc', '开始质控'],
  ['/daily/1', '这条知识点不在本机'],
  ['/duty', '全病区 SBAR 交班'],
  ['/no/such/screen', '全病区 SBAR 交班'],
];

/**
 * These rows need the server and the staff session. Some paths also appear in the offline table
 * with a different text, because the same screen shows less without a network.
 */
const SIGNED_IN: [path: string, text: string][] = [
  ['/square', '近 7 天新增'],
  ['/kb/1002', '肝脏结节'],
  ['/kb-edit/1002', '可以编辑任何条目'],
  ['/notices', '欢迎使用知识推送'],
  ['/post/renal-night', '先查血钾和血气'],
  ['/mine', '读片先找旧片'],
  ['/compose', '图片 0/9'],
  ['/orbisca', '多家医院交流'],
  ['/orbisca/1000', '脓毒症早期识别'],
  ['/music', '夜班小憩'],
  ['/web?path=/labs/roc', 'https://site.test/labs/roc'],
  ['/agent/cardio?tab=brief', '今日知识卡'],
  ['/admin', '待审医生申请'],
  ['/admin/overview', '待审医生申请'],
  ['/admin/visits', '30 天回访率'],
  ['/admin/doctors', '何清越'],
  ['/admin/users', '13800000001'],
  ['/admin/square', '夜班遇到肌酐骤升'],
  ['/admin/feedback', '夜间模式很护眼'],
  ['/admin/agents', '抓取开'],
  ['/admin/agent/cardio', '演示期刊'],
  ['/admin/orbisca', '演示·国内医讯'],
  ['/admin/kb', '放射科对比剂安全'],
];

/**
 * Contains a heading, bold text, a link, code, a reference, a nested list, a quote, a rule and a
 * table. HAS-BLED stands in the last row, so seeing it means that the rendering got through to the
 * end.
 */
const MARKDOWN = `## 结论
**先抗凝**，见 [指南](https://guide.example/af)、\`INR\` 与 [1]
- 药物
  - 剂量
> 引文
---
| 评分 | 分数 |
| --- | --- |
| HAS-BLED | 3 |`;

/**
 * The source has the id 1, to which the [1] in the text can refer.
 */
const ANSWER = { id: 1, q: '房颤', a: MARKDOWN, done: true, sources: [{ id: 1, title: '来源' }] };

test.concurrent.each([
  ['a full ward', '/', '30床', ON_DUTY],
  ['a patient with every value', '/patient/p0', '自动评分', ON_DUTY],
  ['an answer with every kind of mark', '/agent/cardio', 'HAS-BLED', { 'qv.agent.cardio.chat.v1': [ANSWER] }],
])('a screen with much content opens on the phone: %s', async (_, path, text, documents) => {
  // The phone stores texts, so the documents are turned into JSON first. They are spread after
  // `stored` and win if both contain the same key.
  const texts = Object.entries(documents).map(([key, document]) => [key, JSON.stringify(document)]);
  const { errors } = await runOnPhone(path, [{ see: text }], { stored: { ...stored, ...Object.fromEntries(texts) } });
  expect(errors).toEqual([]);
});

test.concurrent.each(OFFLINE)('a screen opens on the phone without a network: %s', async (path, text) => {
  const { errors } = await runOnPhone(path, [{ see: text }], { stored });
  expect(errors).toEqual([]);
});

test.each(SIGNED_IN)('a screen on the phone shows the data of the server: %s', async (path, text) => {
  const { errors } = await runOnPhone(path, [{ see: text }], { stored, service: asStaff });
  expect(errors).toEqual([]);
});

test('the phone can check the signature of the offline content', async () => {
  const { errors } = await runOnPhone('/lixian', [{ press: '检查更新' }, { see: '清单签名已校验' }], {
    stored,
    service: asStaff,
  });
  expect(errors).toEqual([]);
});

const ASK = [{ type: '房颤怎么抗凝', into: '问题' }, { press: '发送' }];

test('an answer that broke off is marked as unfinished on the phone', async () => {
  // No hook clears faults in this file. `times: 1` lets the one question of this test use the
  // fault up, so later answers arrive whole.
  const fault = { path: '/api/agent/cardio/ask', cutAfter: 900, times: 1 };
  await fetch(`${service.address}/__faults`, { method: 'POST', body: JSON.stringify(fault) });
  const { errors } = await runOnPhone('/agent/cardio', [...ASK, { see: '回答没有收完' }], { stored, service: asStaff });
  expect(errors).toEqual([]);
});

/**
 * Reads the questions from the stored chat, oldest entry first as stored. If the agent has no
 * chat, `JSON.parse` throws and the test fails.
 */
const questionsTo = (documents: Record<string, string>, agent = 'cardio'): string[] =>
  JSON.parse(documents[`qv.agent.${agent}.chat.v1`]!).map(({ q }: { q: string }) => q);

test('if a pasted text is too long, the field says so, and the agent gets the part that fits', async () => {
  // The first phrase has 5 characters, so 400 repeats make 2000, the number that the notice names.
  // The diagnosis adds 500 in a field of its own.
  const phone = await runOnPhone(
    '/case/c',
    [
      { type: '右肺结节，'.repeat(400), into: '影像所见' },
      { see: '最多 2000 字，超出的部分不会填入' },
      { type: '肺癌待排，'.repeat(100), into: '我的诊断' },
      { press: '问影像医生智能体鉴别' },
      { see: '引用来源' },
    ],
    { stored, service: asStaff },
  );
  expect(phone.errors).toEqual([]);
  // Requires all 400 and all 100 repeats, in this order. The dot doesn't match a line break, so
  // the text between them and up to the end has to be on one line.
  expect(questionsTo(phone.stored, 'imaging')[0]).toMatch(/(?:右肺结节，){400}.*(?:肺癌待排，){100}.*时间。$/);
});

test("a link from outside the app can open an agent, but can't ask it a question", async () => {
  // The question from the link must be neither sent nor put before the typed one, so the chat
  // contains a single entry.
  const phone = await runOnPhone('/agent/cardio?q=氯化钾', [...ASK, { see: '引用来源' }], { stored, service: asStaff });
  expect(phone.errors).toEqual([]);
  expect(questionsTo(phone.stored)).toEqual(['房颤怎么抗凝']);
});

test("after a link has opened a screen, the back button leads to the app's tabs", async () => {
  // The link opens the first screen, so there is no earlier one to return to, and the app has to
  // supply the tabs itself.
  const { errors } = await runOnPhone('/tool/egfr', [{ see: '血肌酐' }, { back: true }, { see: '工作台' }], { stored });
  expect(errors).toEqual([]);
});

test('a repeated question is sent without the name of a patient who was deleted', async () => {
  // The stored ward has no patient of this name. The `name` in the record is therefore what tells
  // the app which word to mask.
  const record = { id: 'cardio:1', agentId: 'cardio', q: '张伟能出院吗', a: '能', name: '张伟' };
  const phone = await runOnPhone('/asks/cardio:1', [{ press: '按当前患者再问一次' }, { see: '引用来源' }], {
    stored: { ...stored, 'qv.qa.archive.v1': JSON.stringify([record]) },
    service: asStaff,
  });
  expect(phone.errors).toEqual([]);
  expect(questionsTo(phone.stored)).toEqual([`${PHI_MASK}能出院吗`]);
});

test("a question that is repeated from a patient's timeline is sent with this patient's values", async () => {
  const record = { id: 'cardio:1', agentId: 'cardio', q: '12床房颤，血钾 6.8，怎么抗凝', a: '华法林' };
  // Patient p is active and has the bed that the old question mentions, but the timeline belongs
  // to r. The two differ in their values, so a mix-up would show in the question that is sent.
  const workbench = {
    patients: [
      { id: 'p', alias: '12床', vitals: { na: '110' } },
      { id: 'r', alias: '3床', safety: { allergies: ['青霉素'] } },
    ],
    events: [{ id: 'e', pid: 'r', kind: 'ask', ref: record.id, title: '心内科：抗凝', text: '', at: 1 }],
    activeId: 'p',
  };
  const steps = [{ press: '心内科：抗凝' }, { press: '按当前患者再问一次' }, { see: '引用来源' }];
  const phone = await runOnPhone('/patient/r', steps, {
    stored: { ...stored, 'qv.workbench.v1': JSON.stringify(workbench), 'qv.qa.archive.v1': JSON.stringify([record]) },
    service: asStaff,
  });
  expect(phone.errors).toEqual([]);
  const [turn] = JSON.parse(phone.stored['qv.agent.cardio.chat.v1']!);
  // The allergy is that of r. There are no alerts, although the question mentions a potassium of
  // 6.8 and p has a sodium of 110.
  expect([turn.pid, turn.prefix, turn.alerts]).toEqual(['r', '用药安全：过敏：青霉素。', undefined]);
  // Asking again has also made r the active patient.
  expect(JSON.parse(phone.stored['qv.workbench.v1']!).activeId).toBe('r');
});

test.each(['12床 头孢呋辛怎么给', '张建国 头孢呋辛怎么给'])(
  "a question that names a ward patient by bed or name is sent with this patient's weight, creatinine and allergy: %s",
  async question => {
    // The alias joins bed and name, while each question contains just one of them. The app thus
    // has to recognise either part.
    const workbench = {
      patients: [
        { id: 'p', alias: '12床张建国', safety: { weight: '50', cr: '320', allergies: ['青霉素'] } },
        { id: 'r', alias: '3床李梅', safety: { weight: '70' } },
      ],
      activeId: 'p',
    };
    const steps = [{ type: question, into: '问题' }, { press: '发送' }, { see: '复制回答' }];
    const phone = await runOnPhone('/agent/cardio', steps, {
      stored: { ...stored, 'qv.workbench.v1': JSON.stringify(workbench) },
      service: asStaff,
    });
    expect(phone.errors).toEqual([]);
    const [turn] = JSON.parse(phone.stored['qv.agent.cardio.chat.v1']!);
    // Weight, creatinine and allergy must appear in this order before the question.
    expect(turn.prefix).toMatch(/50.*320.*青霉素/);
  },
);

/** Texts that break a pattern, a replacement or an address if the app doesn't escape them. The last is half an emoji. */
const ODD_TEXTS = ['5床(高血压)', '(', '[重', '**', '\\', '$&', '%E0%A4%A', '😀'.slice(0, 1)];

/**
 * Replaces fields that are exactly an empty string. Ids, numbers and lists stay as they are, and
 * nested objects are not entered.
 */
const fillEmptyFields = (record: object, text: string) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, value === '' ? text : value]));

/**
 * The index ties the records together: the text at index 1 belongs to patient p1 and to that
 * patient's task and event. `safety`, `vitals` and `unsent` follow the spread, so they replace the
 * values of a new patient.
 */
const ODD_WORKBENCH = {
  patients: ODD_TEXTS.map((text, index) => ({
    ...fillEmptyFields(newPatient(`p${index}`), text),
    safety: { weight: text, cr: text, allergies: [text] },
    vitals: { k: text },
    unsent: { note: text, task: text },
  })),
  tasks: ODD_TEXTS.map((text, index) => ({ id: text, pid: `p${index}`, text })),
  events: ODD_TEXTS.map((text, index) => ({ id: text, pid: `p${index}`, title: text, text })),
  cases: ODD_TEXTS.map((text, index) => fillEmptyFields(newCase(`c${index}`), text)),
  projects: ODD_TEXTS.map((text, index) => fillEmptyFields(newProject(`r${index}`), text)),
  activeId: 'p0',
};
const ODD_ANSWERS = ODD_TEXTS.map((text, id) => ({ id, q: text, a: text, done: true }));
/**
 * The ids match the address of the screen, so `/asks/cardio:3` opens the record at index 3.
 */
const ODD_ARCHIVE = ODD_TEXTS.map((text, id) => ({ id: `cardio:${id}`, agentId: 'cardio', q: text, a: text }));

/**
 * JSON writes half an emoji as an escape sequence, so it reaches the phone intact.
 */
const storedOddTexts = {
  'qv.app.state.v1': APP_STATE,
  'qv.workbench.v1': JSON.stringify(ODD_WORKBENCH),
  'qv.agent.cardio.chat.v1': JSON.stringify(ODD_ANSWERS),
  'qv.qa.archive.v1': JSON.stringify(ODD_ARCHIVE),
};

// The number in a path selects the text. `/patient/p1` opens the patient called "(", `/case/c3`
// the case filled with "**", `/project/r6` the broken address code and `/project/r7` the half
// emoji.
test.concurrent.each([
  '/',
  '/patient/p1',
  '/patient/p2',
  '/patient/p5',
  '/case/c3',
  '/case/c4',
  '/cases',
  '/project/r6',
  '/project/r7',
  '/agents',
  '/agent/cardio',
  '/agent/obgyn?tab=bedside',
  '/agent/imaging?tab=qc',
  '/asks',
  '/asks/cardio:3',
  '/tool/egfr',
  '/pathway/pe_dx',
  '/scene/sepsis',
  '/search',
  '/duty',
])('a screen opens on the phone if a doctor has typed "(", "**" or half an emoji into every field: %s', async path => {
  // There are no steps to perform, so the test rests on the errors alone.
  const { errors } = await runOnPhone(path, [], { stored: storedOddTexts });
  expect(errors).toEqual([]);
});

test('an agent answers a question with brackets, stars and half an emoji about a patient called "5床(高血压)"', async () => {
  const steps = [
    { see: '5床(高血压)' },
    { type: ODD_TEXTS.join(' '), into: '问题' },
    { press: '发送' },
    { see: '复制回答' },
  ];
  const { errors } = await runOnPhone('/agent/endo', steps, { stored: storedOddTexts, service: asStaff });
  expect(errors).toEqual([]);
});

test('every screen of the phone app is opened by a test in this file', () => {
  const opened = [...OFFLINE, ...SIGNED_IN].map(([path]) => path.split('?')[0]!);
  // Turns route files into addresses. `(x)/index.tsx` would become `/`, and `patient/[id].tsx`
  // would become `/patient/[id]`. The part in square brackets then matches one section of a path,
  // so `/patient/p` covers that screen.
  const unopened = readdirSync(new URL('../src/routes', import.meta.url), { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith('.tsx') && !/_layout|\+not-found/.test(file))
    .map(file => `/${file}`.replace(/\/\(\w+\)|(\/index)?\.tsx$/g, '') || '/')
    .filter(route => !opened.some(path => new RegExp(`^${route.replace(/\[\w+\]/g, '[^/]+')}$`).test(path)));
  expect(unopened).toEqual([]);
});

// Each screen runs only the content files that it needs, because of `inlineRequires` in metro.config.js.
test.concurrent.each([
  ['/', '快速交班清单', 0],
  ['/tools', '高频工具', 0],
  ['/list/tools', '全部', 0],
  ['/list/pathways', '急性阑尾炎', 0],
  ['/tool/egfr', '血肌酐', 1],
  ['/pathway/pe_dx', '血流动力学', 1],
  ['/scene/sepsis', '从本页依次计算 qSOFA', 1],
  ['/search', '取消', 1],
])('a screen loads only the medical content that it shows: %s', async (path, text, files) => {
  // `topics` lists the content files that ran. Only the app state is stored, so no patient or case
  // can be the cause of a further file.
  const { errors, topics } = await runOnPhone(path, [{ see: text }], { stored: { 'qv.app.state.v1': APP_STATE } });
  expect(errors).toEqual([]);
  expect(topics).toHaveLength(files);
});
