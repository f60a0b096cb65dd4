/*
 * Turns lesion sums and three selected answers into a RECIST 1.1 response. The calculation
 * validates the sums, settles the nadir, and finds the response of the target lesions.
 * `overallResponse` then combines that with the non-target and new lesions. Both responses index
 * the same table of names and levels, but only the overall one sets the headline and level.
 * Cautions come last, because they depend on both.
 */
import { GUIDELINE_TOOL, number, select, WORDED_NO_YES } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { mayBeInCentimetres, PROGRESSION_IN_CM, recistResponse } from '#/tools/kit/recist';
import { line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, fixed, signedText } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

const RESPONSES = {
  CR: { name: '完全缓解 CR', level: 'ok' },
  PR: { name: '部分缓解 PR', level: 'ok' },
  SD: { name: '疾病稳定 SD', level: 'info' },
  PD: { name: '疾病进展 PD', level: 'high' },
} as const;

/**
 * Taken from the keys of the table, so a new response needs a row there, a text in `descriptions`
 * and a branch in `overallResponse`.
 */
type Response = keyof typeof RESPONSES;

/** After a complete response, at most five lymph nodes remain, each below 10 mm. So their sum is below 50 mm. */
const SUM_TOO_LARGE_FOR_CR_MM = 50;

/**
 * The order of the checks matters. Progression from any of the three sources comes first, so a
 * clear new lesion outweighs a complete target response. An equivocal new lesion matches no check
 * and changes nothing.
 */
function overallResponse(target: Response, { nontarget, newlesion }: ToolValues): [Response, judgement: string] {
  if (newlesion === 'yes') return ['PD', '出现明确新病灶 → 总体 PD'];
  if (nontarget === 'pd') return ['PD', '非靶病灶明确进展 → 总体 PD'];
  if (target === 'PD') return ['PD', '靶病灶达 PD → 总体 PD'];
  if (target === 'PR') return ['PR', '靶 PR + 非靶非进展 → 总体 PR'];
  if (target === 'SD') return ['SD', '靶 SD + 非靶非进展 → 总体 SD'];
  // Only a target response of CR gets this far. An unanswered non-target field counts as no such
  // lesions, whereas 'noncr' and 'ne' fall through to PR.
  if (!nontarget || nontarget === 'none' || nontarget === 'cr') return ['CR', '靶 CR + 非靶 CR/无 → 总体 CR'];
  return ['PR', '靶 CR 但非靶未完全消退 → 总体 PR'];
}

const recist: ClinicalTool = {
  key: 'recist11',
  name: 'RECIST 1.1 实体瘤疗效评估',
  short: 'RECIST 1.1 疗效',
  icon: '📉',
  ...GUIDELINE_TOOL,
  desc: '录入靶病灶径线和(基线/最低点/当前)与非靶、新病灶状态,按 RECIST 1.1 自动判读靶病灶反应(CR/PR/SD/PD)与总体缓解。用于标准化随访判读,供执业医师参考。',
  inputs: [
    number('baseline', '基线径线和 SLD(mm)', { unitCheck: 'untreatedLesion', placeholder: '如 120' }),
    number('nadir', '最低点 nadir SLD(mm,留空=取基线)', { unitCheck: 'treatedLesion', placeholder: '如 60' }),
    number('current', '当前 SLD(mm)', { unitCheck: 'treatedLesion', placeholder: '如 78' }),
    select('target_cr', '所有靶病灶消失且所有淋巴结短径<10mm', WORDED_NO_YES),
    select('nontarget', '非靶病灶', [
      ['none', '无非靶病灶'],
      ['cr', 'CR(全消失、淋巴结<10mm)'],
      ['noncr', 'Non-CR/Non-PD(持续存在)'],
      ['pd', '明确进展(unequivocal)'],
      ['ne', '未评估'],
    ]),
    select('newlesion', '新病灶', [
      ['no', '无'],
      ['yes', '有(明确新发)'],
      ['equivocal', '可疑(暂不计为进展)'],
    ]),
  ],
  compute(v) {
    const baseline = num(v.baseline);
    const current = num(v.current);
    // Written as a negated comparison so that NaN is rejected too. Zero must also be refused,
    // because the baseline is a divisor below.
    if (!(baseline > 0)) return { error: '请输入有效的基线 SLD' };
    if (!(current >= 0)) return { error: '请输入有效的当前 SLD' };
    // Exactly 50 is rejected as well. A smaller sum such as 18 is accepted, since normal-sized
    // lymph nodes still add to the sum after a complete response.
    if (v.target_cr === 'yes' && current >= SUM_TOO_LARGE_FOR_CR_MM)
      return { error: '靶病灶已消失时只剩短径 <10mm 的淋巴结，当前 SLD 不会达到 50mm：请核对' };
    // The nadir can't be larger than the baseline. A larger entry would hide a progression.
    const nadir = num(v.nadir) >= 0 ? Math.min(num(v.nadir), baseline) : baseline;

    const fromBaseline = denoise(((current - baseline) / baseline) * 100);
    // With a nadir of 0 this division gives Infinity or NaN. Both texts that use the percentage
    // therefore test `nadir > 0` first and otherwise show a dash.
    const fromNadir = denoise(((current - nadir) / nadir) * 100);
    const growthMm = denoise(current - nadir);
    const sinceBaseline = `较基线 ${signedText(fromBaseline, 1)}%`;
    const sinceNadir = `较 nadir ${nadir > 0 ? `${signedText(fromNadir, 1)}%` : '—'}`;

    // Complete response comes from the user's answer, not from the sum, which lymph nodes can keep
    // above 0. That answer also skips the comparison with the nadir.
    const target = v.target_cr === 'yes' ? 'CR' : recistResponse(baseline, nadir, current);
    const rise = nadir > 0 ? `较 nadir 增加 ${fixed(fromNadir, 1)}%(≥20%)` : '较 nadir —(nadir 为 0,病灶再现)';
    // All four texts are built on each run, but only the one for `target` is shown. So the PD text
    // can state its thresholds as met even though the other responses would make it untrue.
    const descriptions = {
      CR: '所有靶病灶消失且淋巴结短径<10mm',
      PD: `${rise}且绝对增加 ${fixed(growthMm, 1)}mm(≥5mm)`,
      PR: `较基线缩小 ${fixed(-fromBaseline, 1)}%(≥30%)`,
      SD: `${sinceBaseline}、${sinceNadir},未达 PR/PD`,
    };
    const [overall, judgement] = overallResponse(target, v);
    const result: CalcSuccess = {
      primary: { label: '总体缓解', value: RESPONSES[overall].name, unit: '' },
      level: RESPONSES[overall].level,
      lines: [
        line('靶病灶反应', `${RESPONSES[target].name} — ${descriptions[target]}`),
        line('总体缓解判定', judgement),
        line('径线变化', `${sinceBaseline};${sinceNadir}(绝对 ${signedText(growthMm, 1)}mm)`),
        ...lineIf(!(num(v.nadir) >= 0), '最低点', '取基线值（仅限首次复查）'),
        line(
          '阈值',
          'PR:较基线↓≥30%;PD:较 nadir↑≥20% 且绝对↑≥5mm(缺一不可)或明确新病灶/非靶明确进展;CR:全消失+淋巴结<10mm',
        ),
        line('选靶提示', '可测量:非淋巴结长径≥10mm、淋巴结短径≥15mm;靶病灶总数≤5、每器官≤2;淋巴结计短径、其余计长径'),
        line('确认', '以客观缓解率为终点时,CR/PR 需在≥4 周后复查确认;本工具为单次判读,不追踪历史'),
        line('依据', 'RECIST 1.1(Eisenhauer 等,EJC 2009)'),
      ],
      interpret:
        'RECIST 1.1 按靶病灶径线和的变化判读:CR 为靶病灶全部消失且淋巴结短径<10mm;PR 为较基线缩小≥30%;PD 为较最小径线和增加≥20% 且绝对增加≥5mm,或出现新病灶;SD 介于两者之间。总体缓解还需综合非靶病灶与新病灶。本工具用于标准化随访判读,供执业医师参考,不替代临床判断。',
    };
    // A caution about missed progression is pointless when the overall result is already PD, and a
    // confirmed complete target response is left out too.
    const mayHideProgression = target !== 'CR' && overall !== 'PD';
    // For 12, 6 and 7.8 the rise is 30% but only 1.8 mm, so the result is PR; read as centimetres
    // it would be 18 mm and PD. The second caution covers a small regrowth from 0, such as 4 mm,
    // which stays under the 5 mm limit.
    return withCautions(
      result,
      { when: mayHideProgression && mayBeInCentimetres(baseline, nadir, current), text: PROGRESSION_IN_CM },
      {
        when: mayHideProgression && nadir === 0 && current > 0,
        text: '靶病灶消失后再现：若此前总体疗效已达 CR，不论大小均判为 PD',
      },
    );
  },
  note: '依据 RECIST 1.1(Eisenhauer 等,Eur J Cancer 2009);用于实体瘤疗效标准化判读,供执业医师参考。',
};

export const TUMOUR_RESPONSE: readonly ClinicalTool[] = [recist];
