/*
 * Grades three checks made before a patient comes off the ventilator: a rate-to-volume ratio, a
 * five-question checklist and the air leak around a deflated cuff. Each compute refuses incomplete
 * input first and then builds its result from the answers alone. The ratio and the leak are graded
 * before display rounding, while the checklist passes only when nothing was answered no. Two tools
 * can end stricter than their main figure suggests: very slow breathing adds a caution to the
 * ratio, and a small leak volume overrides the percentage.
 */
import { GUIDELINE_TOOL, items, number, WORDED_NO_YES } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, allNumbers, namesWithAnswer, num } from '#/tools/kit/read';
import { adviceLine, type Band, bandOf, cautionLineIf, line, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round, shortestText } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * The two lower bands share the level ok and differ only in text and advice. A ratio of exactly 65
 * belongs to the middle one, because from is inclusive.
 */
const RSBI_BANDS = [
  {
    from: 105,
    level: 'warn',
    text: '>105：撤机失败风险高',
    advice: '暂缓拔管，继续优化镇静、容量、感染与呼吸肌功能，24 h 后再评估',
  },
  {
    from: 65,
    level: 'ok',
    text: '<105：预测撤机/拔管成功（约 80%）',
    advice: '满足撤机筛查之一；结合 SBT 表现与整体临床决定拔管',
  },
  {
    from: -Infinity,
    level: 'ok',
    text: '<65：撤机准备度高',
    advice: '撤机成功可能性大；结合整体临床（氧合、气道保护、意识、循环稳定）安排自主呼吸试验（SBT）或拔管',
  },
] as const;

const rsbi: ClinicalTool = {
  key: 'rsbi',
  name: '浅快呼吸指数（RSBI，撤机预测）',
  short: 'RSBI 撤机预测',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: 'RSBI = 呼吸频率 ÷ 潮气量（L），<105 预测机械通气撤机/拔管成功（Yang-Tobin）。',
  ages: 'from14',
  inputs: [
    number('rr', '呼吸频率 f', { unit: '次/分', param: 'rr', placeholder: '如 22' }),
    number('vt', '潮气量 Vt', { unit: 'mL', param: 'vt', placeholder: '如 400' }),
  ],
  compute(v) {
    const rate = num(v.rr);
    const litres = num(v.vt) / 1000;
    // Missing fields are reported before the sign is checked, so a volume of 0 with no rate asks
    // for the entries instead of complaining about a non-positive value.
    if (!allNumbers(rate, litres)) return { error: '请填写呼吸频率与潮气量' };
    if (!(rate > 0 && litres > 0)) return { error: '数值须为正' };

    // A rate of 22 with 400 mL gives 22 ÷ 0.4 = 55. Clearing the residue of the division keeps a
    // ratio that should be exactly 65 from slipping into the band below.
    const index = denoise(rate / litres);
    // Grading comes before rounding: 24 breaths at 229 mL make about 104.8, which prints as 105
    // but stays ok.
    const { level, text, advice } = bandOf(index, RSBI_BANDS);

    const result: CalcSuccess = {
      primary: { label: 'RSBI', value: round(index), unit: '次/分/L' },
      level,
      lines: [
        line('RSBI', `${rate} ÷ ${shortestText(litres)} L = ${round(index)} 次/分/L（${text}）`),
        adviceLine('处理方向', advice),
        ...cautionLineIf(index < 105, '呼吸机支持下测得者偏低，不能据此撤机'),
        line(
          '说明',
          'RSBI = f / Vt(L)，宜在无支持自主呼吸约 1 分钟时或 SBT 后测量。敏感性高于特异性（<105 预测成功优于 >105 预测失败）；仅反映频率与容量，不反映吸气努力或呼吸功，须结合整体撤机评估',
        ),
        line('依据', 'Yang KL, Tobin MJ. N Engl J Med 1991（Tobin 指数）'),
      ],
      interpret: `RSBI = 呼吸频率 ÷ 潮气量（L）。<105 次/分/L 预测撤机/拔管成功（约 80%），>105 预测失败、宜暂缓拔管，<65 提示准备度高。敏感性高于特异性，须与氧合、气道保护、意识、循环及 SBT 表现共同判断。${NOTICE_REFERENCE_ONLY}`,
    };
    // Few breaths make the ratio low, which alone would read as readiness. A rate of 6 with 700 mL
    // gives about 9 and the ok band, but this caution raises the level to warn.
    return withCautions(result, {
      when: rate <= 8,
      text: '呼吸 ≤8 次/分：多为镇静或中枢抑制，此时比值低不代表可以撤机',
    });
  },
  note: '依据 Yang-Tobin RSBI；<105 预测撤机成功，须结合整体撤机评估，供执业医师参考。',
};

/**
 * The keys must match those of the sbt inputs, because they tie each answer to its text. The texts
 * state the failure, the reverse of how the questions are worded.
 */
const UNMET_READINESS = {
  cause: '病因未控制',
  oxy: '氧合未达标',
  hemo: '血流动力学不稳',
  ph: 'pH<7.25',
  effort: '无自主呼吸/不可唤醒',
};

const sbt: ClinicalTool = {
  key: 'sbt',
  name: '自主呼吸试验筛查（SBT 准备度）',
  short: 'SBT 准备度筛查',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '撤机前评估患者是否满足启动自主呼吸试验（SBT）的准备度标准（需全部满足）。',
  inputs: [
    ...items(WORDED_NO_YES, {
      cause: '导致呼吸衰竭的病因已改善/控制',
      oxy: '氧合达标（PaO₂/FiO₂≥150、FiO₂≤0.5、PEEP≤5–8、SpO₂≥90%）',
      hemo: '血流动力学稳定（无/低剂量血管活性药、无活动性心肌缺血）',
      ph: 'pH ≥ 7.25',
      effort: '可触发自主呼吸、意识可唤醒',
    }),
  ],
  compute(v) {
    // Naming sbt inside its own compute works because the constant is already set by the time
    // compute is called. One blank stops the screening even if other answers are no, so no partial
    // verdict appears.
    if (!allAnswered(sbt.inputs, v)) return { error: '请完成全部 5 项筛查' };

    // This list drives both the verdict and the wording: with cause and ph answered no it holds
    // two texts, and the card names both.
    const unmetCriteria = namesWithAnswer('no', UNMET_READINESS, v);
    const isReady = unmetCriteria.length === 0;

    return {
      primary: { label: 'SBT 准备度', value: isReady ? '满足（可行 SBT）' : '未满足', unit: '' },
      level: isReady ? 'ok' : 'warn',
      lines: [
        line('判定', isReady ? '满足全部准备度标准 → 可启动自主呼吸试验' : `未满足：${unmetCriteria.join('、')}`),
        line(
          '处理方向',
          isReady
            ? '以低水平支持（PSV 5–8、PEEP ≤5，或 T 管）行 SBT 30–120 分钟；能耐受（RR<35、SpO₂≥90%，无呼吸窘迫、出汗、心律失常或血流动力学恶化）即为通过，可结合 RSBI<105；通过且气道保护良好、分泌物可控者拔管'
            : '继续优化（治疗原发病、调整镇静/容量/内环境），纠正后再筛查；可配合每日自主觉醒试验（SAT）',
        ),
        line(
          '说明',
          '准备度筛查是撤机的第一步（病因改善、氧合达标、血流动力学稳定、pH≥7.25、能自主呼吸）；通过 SBT 是拔管的关键依据，但还须评估气道保护能力（咳嗽力量、分泌物、气道通畅）',
        ),
        line('依据', '【待更新】撤机指南；SAT+SBT 集束化（ABCDEF）'),
      ],
      interpret: `准备度筛查是撤机的第一步，须全部满足：病因改善、氧合达标（PaO₂/FiO₂≥150、FiO₂≤0.5、PEEP≤5–8）、血流动力学稳定、pH≥7.25、能自主呼吸。随后行 30–120 分钟低水平支持的 SBT，通过且气道保护良好方可拔管，可结合 RSBI。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '【待更新】/CHEST 撤机指南；准备度全满足方行 SBT，通过+气道保护好再拔管，供执业医师参考。',
};

/**
 * A constant of its own because it serves twice: as the lowest percentage band and as the direct
 * outcome for a small leak volume.
 */
const LOW_LEAK: Band = {
  from: -Infinity,
  level: 'high',
  text: 'Low leak (often <10% or <≈110 mL) — higher post-extubation stridor risk cue; thresholds vary',
};

/** Bands for the air that leaks past the deflated cuff, in per cent of the tidal volume. */
const LEAK_BANDS: readonly Band[] = [
  { from: 15, level: 'ok', text: 'Larger leak — lower stridor-risk cue (still not absolute)' },
  {
    from: 10,
    level: 'warn',
    text: 'Borderline leak band — clinical judgment / consider steroids protocol if indicated',
  },
  LOW_LEAK,
];

const cuffLeak: ClinicalTool = {
  key: 'cuff_leak',
  name: '气囊漏气试验（容积/%）',
  short: '气囊漏气',
  icon: '🌬️',
  category: '重症',
  desc: '漏气量 = 气囊充气 VT − 放气 VT；漏气% = 漏气量/充气 VT×100% — 拔管后喘鸣风险辅助。',
  ages: 'from14',
  inputs: [
    number('vt_up', 'VT with cuff inflated', { unit: 'mL', placeholder: 'e.g. 450' }),
    number('vt_down', 'VT with cuff deflated', { unit: 'mL', placeholder: 'e.g. 380' }),
  ],
  compute(v) {
    const inflated = num(v.vt_up);
    const deflated = num(v.vt_down);
    // A deflated volume of 0 is accepted and counts as a 100% leak; the inflated volume must be
    // positive because it is the divisor.
    if (!(inflated > 0 && deflated >= 0)) return { error: 'Enter VT cuff-up and cuff-down (mL).' };
    if (deflated > inflated)
      return { error: 'VT with cuff down should be ≤ VT with cuff up (leak reduces exhaled VT).' };

    // Without this step, a leak of 110 mL computed a hair too small would fall under the strict
    // volume limit below.
    const leak = denoise(inflated - deflated);
    const percent = (leak / inflated) * 100;
    // The volume limit comes first and wins: 500 → 420 mL leaks 80 mL and is high, although 16%
    // would be ok. 1300 → 1180 mL gets past it with 120 mL, but about 9.2% is high as well.
    const { level, text } = leak < 110 ? LOW_LEAK : bandOf(percent, LEAK_BANDS);

    return {
      primary: { label: 'Cuff-leak %', value: fixed(percent, 0), unit: '%' },
      level,
      lines: [
        line('Leak volume', `${fixed(leak, 0)} mL`),
        line('VT cuff up → down', `${fixed(inflated, 0)} → ${fixed(deflated, 0)} mL`),
        line('Cue', text),
      ],
      interpret:
        'Leak volume = VT with the cuff inflated − VT with the cuff deflated; leak % = leak volume / inflated VT × 100. A low leak suggests less air escaping around the tube and, in adults at risk, a higher risk of post-extubation laryngeal edema or stridor. Cut-offs (about 10% or about 110 mL) depend on the study; technique, ventilator mode and secretions matter. The test alone does not decide extubation.',
    };
  },
  note: `Cuff-leak volume/percent teaching arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const VENTILATOR_WEANING: readonly ClinicalTool[] = [rsbi, sbt, cuffLeak];
