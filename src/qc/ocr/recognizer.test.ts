/*
 * Checks the way from recognised lines to a finished report in two stages. The first tests pass
 * hand-placed boxes straight to layoutReport and compare the sections and the region. The later
 * ones drive createRecognizer through createPageCalls with a scripted page, so that replies,
 * silence and crashes can be chosen. SCREEN serves both stages, and a fake clock lets timeouts
 * pass at once.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { layoutReport } from './layoutReport';
import { createPageCalls } from './pageCalls';
import { type OcrLine, UNREADABLE_IMAGE } from './protocol';
import { createRecognizer } from './recognizer';

function line(text: string, x0: number, cy: number, score = 0.9): OcrLine {
  const x1 = x0 + 20 * text.length;
  return { text, score, x0, x1, y0: cy - 10, y1: cy + 10, cx: (x0 + x1) / 2, cy, h: 20 };
}

/**
 * The panel label 腹部模板 stands at the same height as the first row of findings, and that sentence
 * goes on in a second box at 470, one unit lower. The line with score 0.4 must not reach the
 * findings.
 */
const SCREEN = [
  line('姓名：王芳', 200, 20),
  line('临床诊断：腹痛', 200, 50),
  line('检查项目：3腹部CT。', 500, 50),
  line('影像所见：', 200, 100),
  line('腹部模板', 20, 130),
  line('|肝实质密度减低，胆囊未见', 200, 130),
  line('结石。', 470, 131),
  line('红色字体请核对', 200, 160),
  line('脾脏增大增厚饱满。', 200, 180, 0.4),
  line('诊断：', 200, 220),
  line('1.脂肪肝', 265, 219),
  line('审核医师', 900, 240),
  line('签名', 20, 245),
  line('2.副脾', 200, 250),
  line('报告医师：周明', 200, 270),
];

it('the text recognition finds the report among the buttons and labels of a photographed screen', () => {
  const report = layoutReport({ lines: SCREEN });
  expect(report).toMatchObject({
    exam: '腹部CT',
    findings: '肝实质密度减低，胆囊未见结石。',
    impression: '脂肪肝\n副脾',
  });
  // The text spans 200 to 530 and the heading's top is 90, so the region leaves 10 at the sides
  // and 6 above. It ends at 258, just before the signature line, whose top is 260.
  expect(report.region).toEqual({ x0: 190, y0: 84, x1: 540, y1: 258 });
  expect(report.removedLines).toEqual(expect.arrayContaining(['红色字体请核对', '腹部模板']));
  expect(layoutReport({})).toMatchObject({ findings: '', region: null });
});

it("the patient's name and age are left out of a photographed report, even if it has no headings", () => {
  const lines = [line('姓名王芳性别女年龄五十岁', 0, 20), line('双肺纹理清晰，心影不大。', 0, 50)];
  expect(layoutReport({ lines })).toMatchObject({
    findings: '双肺纹理清晰，心影不大。',
    region: { y0: 34 },
    anonymous: true,
  });
});

it('finds the conclusion section of a photographed report even if this section stands above the findings', () => {
  const texts = [
    '影像诊断报告单',
    '诊断意见：',
    '右肺上叶结节。',
    '报告医师：周明',
    '检查所见：',
    '右肺上叶见一结节，边界清楚。',
  ];
  const lines = texts.map((text, at) => line(text, 0, 30 * at));
  expect(layoutReport({ lines })).toMatchObject({
    findings: '右肺上叶见一结节，边界清楚。',
    impression: '右肺上叶结节。',
  });
});

// The region's top moves down to the number's lower edge if no text is lost. A number centred at
// 98 ends at 108, which gives up the heading's row but not the text, whose top is 120. A number
// centred at 116 ends at 126, so the region starts at 120 and still shows it.
it.each([
  ['a number just above the heading', line('检查号：CT20260451', 200, 78), 88, true],
  ['a number beside the heading of a tilted page', line('CT20260451', 380, 98, 0.4), 108, true],
  ['a number beside the text', line('CT20260451', 380, 116, 0.4), 120, false],
])(
  'a photographed report counts as anonymous only if the patient number is cropped out of the picture: %s',
  (_, number, y0, anonymous) => {
    const lines = [number, line('影像所见：', 200, 100), line('双肺纹理清晰，心影不大。', 200, 130)];
    expect(layoutReport({ lines })).toMatchObject({ region: { y0 }, anonymous });
  },
);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Creates a page that answers only the functions in `replies`. */
function engineWith(replies: Record<string, object>, ready = true) {
  const called: string[] = [];
  const reload = vi.fn();
  const calls = createPageCalls({
    reload,
    // A script begins with a function name and a call number: “runPaddle(7” yields runPaddle and
    // 7. The reply carries that number back. A function without an entry is recorded but gets no
    // answer, which plays a page that hangs.
    run(script) {
      const [, name = '', id] = /^(\w+)\((\d+)/.exec(script)!;
      called.push(name);
      if (replies[name]) calls.receive(JSON.stringify({ ...replies[name], id: Number(id) }));
    },
  });
  calls.receive(ready ? '{"type":"ready"}' : 'no JSON');
  return { engine: createRecognizer(calls), calls, called, reload };
}

it('the app knows where the report is in a photograph, even if it has read only a part of the photograph', async () => {
  const { engine } = engineWith({ runPaddle: { type: 'lines', lines: SCREEN, w: 500, h: 300 } });
  // 190 / 500 = 0.38 and 84 / 300 = 0.28. The right edge, 540, exceeds the width of 500 and is cut
  // to 1, which leaves 0.62.
  const region = { x: 0.38, y: 0.28, w: 0.62, h: expect.closeTo(0.58) };
  expect(await engine.locate('photo')).toEqual(region);
  expect(await engine.recognize('photo', undefined, { x: 0, y: 0, w: 0.02, h: 1 })).toMatchObject({
    auto: true,
    rel: region,
  });
  // The region now lies within the right half: 0.5 + 0.38 × 0.5 = 0.69, and 0.62 × 0.5 = 0.31. A
  // drawn frame also turns `auto` off.
  expect(await engine.recognize('photo', undefined, { x: 0.5, y: 0, w: 0.5, h: 1 })).toMatchObject({
    auto: false,
    rel: { ...region, x: 0.69, w: 0.31 },
  });
});

it.each([
  { type: 'paddleError', message: '识别引擎加载失败' },
  { type: 'lines', lines: 'none' },
])('if the main text recognition fails, the backup text recognition reads the photograph: $type', async runPaddle => {
  const { engine } = engineWith({ runPaddle, runTesseract: { type: 'text', text: '所 见 : 双 肺 纹 理 清 晰 。' } });
  expect(await engine.recognize('photo')).toMatchObject({ engine: 'tesseract', text: '影像所见：\n双肺纹理清晰。' });
});

it.each([
  [{ runPaddle: { type: 'paddleError', message: UNREADABLE_IMAGE } }, '图片无法读取'],
  [{}, '识别超时'],
])(
  'if a photograph is broken or the text recognition hangs, the app reports an error instead of trying again',
  async (replies, message) => {
    const { engine, called } = engineWith(replies);
    // Both have to run side by side: without a reply the call settles only when the fake clock
    // moves, and its rejection needs a handler by then.
    await Promise.all([expect(engine.recognize('photo')).rejects.toThrow(message), vi.runAllTimersAsync()]);
    expect(called).toEqual(['runPaddle']);
  },
);

it('the text recognition for photographs starts again if it does not answer or has crashed', async () => {
  const { engine, calls, reload } = engineWith({ probeLocal: { type: 'probe', mb: 26 } }, false);
  await Promise.all([expect(engine.probe()).rejects.toThrow('加载超时'), vi.advanceTimersByTimeAsync(30_000)]);
  calls.receive('{"type":"ready"}');
  expect(await engine.probe()).toMatchObject({ mb: 26 });

  // Awaited only after failAll, because nothing answers runPaddle and awaiting it here would hang
  // the test.
  const reading = expect(engine.recognize('photo')).rejects.toThrow('加载失败');
  await vi.advanceTimersByTimeAsync(1000);
  calls.failAll();
  await reading;
  await expect(engine.jpeg('photo', null)).rejects.toThrow('加载失败');
  expect(reload).toHaveBeenCalledTimes(2);
});
