/*
 * Checks the form of a report instead of its facts, and returns items with a message and a
 * suggestion but no position. The name of the examination selects the checklists of body parts,
 * and the findings are searched for words that show each part was mentioned. Descriptions of
 * lesions are left to `lesionChecks`. The wording and the order of the conclusions are judged by
 * word lists, so a new term has to be added to the right list to have an effect.
 */
import { distinct, NUM, pattern, pieces } from '#/qc/rules/wording';
import { lesionChecks } from './lesions';
import type { StandardItem } from './marks';

/** A part of the body that the findings must describe. A part with `onlyWith` is required only if these words occur. */
type Part = readonly [name: string, words: RegExp, onlyWith?: RegExp];

/**
 * A part counts as described as soon as one of its words occurs anywhere in the findings, even in
 * a denial. The lookaheads keep similar words apart: 胸椎 is not the chest, and 肾上腺 (adrenal gland)
 * doesn't stand for the kidney.
 */
const REGION_CHECKLISTS: readonly { region: string; exam: RegExp; parts: readonly Part[] }[] = [
  {
    region: '胸部',
    exam: /胸(?![腰椎])|肺/,
    parts: [
      ['胸廓', /胸廓|胸壁/],
      ['肺实质', /肺/],
      ['气管、支气管', /气管/],
      ['纵隔及淋巴结', /纵隔/],
      ['心脏大血管', /心影|心脏|大血管|心包/],
      ['胸膜、胸腔积液', /胸膜|胸腔|肋膈角/],
      ['骨质', /骨|肋/],
    ],
  },
  {
    region: '上腹部',
    exam: /上腹|腹部|全腹|肝|胆|胰|脾/,
    parts: [
      ['肝脏', /肝/],
      ['胆囊', /胆囊/],
      ['胆管', /胆管/],
      ['胰腺', /胰/],
      ['脾脏', /脾/],
      ['肾脏', /肾(?!上腺)/],
      ['肾上腺', /肾上腺/],
      ['腹膜后淋巴结', /腹膜后|淋巴结/],
      ['腹腔积液', /腹水|腹腔/],
    ],
  },
  {
    region: '盆腔',
    exam: /盆/,
    parts: [
      ['膀胱', /膀胱/],
      ['子宫或前列腺', /子宫|前列腺|精囊/],
      ['附件（卵巢）', /附件|卵巢/, /子宫|卵巢|附件|宫颈/],
      ['盆腔淋巴结', /淋巴结/],
      ['盆腔积液', /积液|液性|子宫直肠窝|盆腔内/],
      ['骨质', /骨|椎|髂/],
    ],
  },
  {
    region: '头颅',
    exam: /头颅|颅脑|头部|脑/,
    parts: [
      ['脑实质', /白质|实质/],
      ['脑室', /脑室/],
      ['脑沟、脑池', /脑沟|脑池|沟裂/],
      ['中线结构', /中线/],
      ['颅骨', /颅骨|骨质/],
    ],
  },
  {
    region: '腰椎',
    exam: /腰椎|腰骶/,
    parts: [
      ['生理曲度', /曲度/],
      ['椎体', /椎体/],
      ['椎间盘', /椎间盘/],
      ['椎管、硬膜囊', /椎管|硬膜囊/],
      ['附件、小关节', /附件|小关节|关节突/],
      ['椎旁软组织', /椎旁|软组织/],
    ],
  },
  {
    region: '颈椎',
    exam: /颈椎/,
    parts: [
      ['生理曲度', /曲度/],
      ['椎体', /椎体/],
      ['椎间盘', /椎间盘/],
      ['椎管、脊髓', /椎管|脊髓|硬膜囊/],
      ['椎间孔', /椎间孔/],
      ['椎旁软组织', /椎旁|软组织/],
    ],
  },
];

const MAJOR_DX = /恶性|癌|肿瘤|转移|占位|肿块|出血|梗死|骨折|气胸|动脉瘤|夹层|穿孔|梗阻|栓塞|脓肿/;
const MINOR_DX = /钙化|硬化|陈旧|术后|囊肿|纳囊|迂曲|退行|增生|少量积液/;
const COLLOQUIAL = pattern('g')`大概|好像|估计|有点|一点点|差不多|${NUM}\s*[cm]m\s*左右`;

const X_RAY = /X线|平片|DR/;

/**
 * Returns a list, so that callers can spread the result and an absent fault adds nothing.
 */
const itemIf = (isFaulty: boolean, text: string, suggestion: string) => (isFaulty ? [{ text, suggestion }] : []);

function missingPartItems(exam: string, findings: string): StandardItem[] {
  // An X-ray shows the organs of the chest, but not the pancreas or the brain.
  const isOnlyXRay = X_RAY.test(exam) && !/CT|MR/.test(exam);
  // Must come before the choice by name: "腹部立位平片" would otherwise match the abdomen checklist and
  // ask for the pancreas.
  const possible = REGION_CHECKLISTS.filter(({ region }) => region === '胸部' || !isOnlyXRay);
  // More than one checklist may apply: an examination of 胸部 and 盆腔 is held against both.
  const checklists = possible.filter(checklist => checklist.exam.test(exam));
  return checklists.flatMap(({ region, parts }) => {
    // A part without `onlyWith` is required in any case. The adnexa are asked for only if the
    // findings name a female organ, so a report on the prostate isn't faulted.
    const missing = parts
      .filter(([, words, onlyWith]) => !words.test(findings) && (onlyWith?.test(findings) ?? true))
      .map(([name]) => name)
      .join('、');
    const suggestion = `常规应逐一交代${missing}的情况（正常也写一句，如「未见异常」）`;
    return itemIf(missing !== '', `${region}检查未描述：${missing}`, suggestion);
  });
}

function wordingItems(exam: string, findings: string, impression: string): StandardItem[] {
  // The line break keeps a phrase from matching across the end of the findings and the start of
  // the conclusions. At most three different phrases are quoted.
  const colloquial = distinct(`${findings}\n${impression}`.match(COLLOQUIAL) ?? []).slice(0, 3);
  const colloquialText = `口语化表述：「${colloquial.join('」「')}」`;
  // Finds "3x2" and "3cm*2cm", but not "3×2", which has the proper sign.
  const hasLetterForTimes = /\d\s*(?:[cm]m)?\s*[xX*]\s*\d/.test(findings);
  const hasWordForXRays = findings.includes('阴影') && !X_RAY.test(exam);
  return [
    ...itemIf(colloquial.length > 0, colloquialText, '测量写作「约 X cm」，判断用「考虑」「提示」「可能」等规范措辞'),
    ...itemIf(hasLetterForTimes, '测量乘号用了 x 或 *', '统一写作「×」，如 1.4cm×1.1cm'),
    ...itemIf(hasWordForXRays, 'CT/MR 报告中用了「阴影」', '改用「影」「病灶」或具体征象描述'),
  ];
}

function orderItems(impression: string): StandardItem[] {
  const lines = pieces(impression, /\n/);
  // A line with words of both kinds, such as "肝癌术后" (after surgery for liver cancer), counts as
  // major and so never starts the search.
  const firstMinorAt = lines.findIndex(line => MINOR_DX.test(line) && !MAJOR_DX.test(line));
  if (firstMinorAt < 0) return [];
  const laterMajor = lines.slice(firstMinorAt + 1).find(line => MAJOR_DX.test(line));
  if (!laterMajor) return [];
  const text = `重要诊断「${laterMajor.slice(0, 16)}」排在次要诊断之后`;
  return [{ text, suggestion: '诊断按临床重要性排序，主要病变写在最前' }];
}

/** Checks if a report has the usual form: all parts of the body, full descriptions, plain words, major things first. */
export function standardChecks(exam: string, findings: string, impression: string): StandardItem[] {
  return [
    ...missingPartItems(exam, findings),
    ...lesionChecks(findings, exam),
    ...wordingItems(exam, findings, impression),
    ...orderItems(impression),
  ];
}
