/*
 * Defines six decision tools for head CT after an injury and exports them as one list. A tool
 * turns the answers into counts of positive criteria, tests them against a threshold and returns a
 * verdict, a level and explanatory lines. Four tools do this in their own compute, because they
 * split the criteria into groups or check first whether the rule applies. The two NEXUS tools only
 * declare items and bands and leave the counting to pointScore. The tools keep no state between
 * calls.
 */
import { items, NO_YES, PRESENT_ABSENT, scoredAnswers, select, visibleIf, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, inputsAnsweredYes, isYes, sumPoints } from '#/tools/kit/read';
import { adviceLine, cautionLineIf, cautionsAbove, line, lineIf, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Prints a whole risk group as one word, for the Canadian rule and PECARN, so a line tells whether
 * the group fired but not how many of its items did.
 */
const presentOrAbsent = (present: boolean) => (present ? '有' : '无');

/**
 * The first five inputs form the high-risk group and the last two the medium-risk group. That
 * split exists only in compute, so a new input has no effect on the verdict until it is added to
 * one of the two countYes calls there.
 */
const canadianCtHead: ClinicalTool = {
  key: 'canadian_ct_head',
  name: '加拿大头部 CT 规则',
  short: '头部CT规则',
  icon: '🧠',
  group: '急诊决策规则',
  desc: '轻型颅脑损伤(GCS 13–15)是否需头部 CT 的决策规则。',
  inputs: [
    yesNo('gcs15', '伤后2小时 GCS<15'),
    yesNo('skull', '可疑开放/凹陷性颅骨骨折'),
    select('basal', '颅底骨折体征(熊猫眼/鼓室积血/脑脊液漏/Battle征)', PRESENT_ABSENT),
    yesNo('vomit', '呕吐 ≥2 次'),
    yesNo('age65', '年龄 ≥65 岁'),
    yesNo('amnesia', '伤前遗忘 >30 分钟'),
    yesNo('mech', '危险受伤机制(行人被机动车撞/被抛出车外/坠落 >0.9 m 或 5 级台阶)'),
  ],
  // Either group alone is enough for a scan, and both lead to the same verdict and the same warn
  // level. The split shows only in the last two lines: with mech as the single yes, the verdict is
  // 建议头部 CT, the high-risk line reads 无 and the medium-risk line 有.
  compute(v) {
    const isHighRisk = countYes(v.gcs15, v.skull, v.basal, v.vomit, v.age65) > 0;
    const isMediumRisk = countYes(v.amnesia, v.mech) > 0;
    const needsScan = isHighRisk || isMediumRisk;

    // The caution on age, anticoagulants and seizures joins the lines only when no scan is
    // advised, because that is the answer that must not be carried over to patients the rule
    // excludes.
    return {
      primary: { label: '建议', value: needsScan ? '建议头部 CT' : '按规则可暂不 CT', unit: '' },
      level: needsScan ? 'warn' : 'ok',
      lines: [
        ...cautionLineIf(!needsScan, '<16 岁不适用本规则；服抗凝药、有出血倾向或伤后抽搐者应行 CT'),
        line('高危项(神经外科干预风险)', presentOrAbsent(isHighRisk)),
        line('中危项(发现病变)', presentOrAbsent(isMediumRisk)),
      ],
      interpret:
        '任一高危或中危项阳性即建议头部 CT（Stiell 2001，PMID 11356436）。规则纳入 GCS 13–15 且有目击的意识丧失、遗忘或定向障碍者；不适用于 <16 岁、抗凝或有出血倾向、伤后癫痫发作、无外伤史或明显开放性颅骨骨折者，这些情况按临床处理。',
    };
  },
  note: '供执业医师参考；有使用限制，需符合纳入/排除条件。',
};

/**
 * The keys are the ranks that compute picks, while level is the severity shown, so intermediate
 * maps to warn. The const assertion keeps each level a literal type; otherwise it would widen to
 * string.
 */
const PECARN_OUTCOMES = {
  high: {
    verdict: '建议 CT',
    level: 'high',
    advice: '存在高危特征（GCS≤14/精神状态改变 或 颅骨骨折征象），临床重要颅脑损伤(ciTBI)风险约 4%，推荐头颅 CT。',
  },
  intermediate: {
    verdict: '观察 vs CT',
    level: 'warn',
    advice:
      '存在中危特征，ciTBI 风险约 0.8–0.9%。可在「CT 或观察」间权衡：结合多项是否并存、症状演变、家长意愿、就诊便利与医生经验；多可先观察。',
  },
  low: {
    verdict: '不建议 CT',
    level: 'ok',
    advice: '无高危/中危特征，ciTBI 风险极低（约 <0.02–0.05%），通常不需 CT。仅适用于 GCS 14–15 的轻型外伤。',
  },
} as const;

/**
 * Two questions belong to children under 2 years and two to older ones, tied to age2 by visibleIf.
 * The same pairing is repeated in signsForAge, so an age-specific question has to be added in both
 * places.
 */
const pecarn: ClinicalTool = {
  key: 'pecarn',
  name: 'PECARN 儿童头部外伤 CT 决策',
  short: 'PECARN',
  icon: '🧒',
  group: '儿科',
  desc: '≤18 岁轻型头部外伤（GCS 14–15）是否需头颅 CT 的决策规则，分 <2 岁与 ≥2 岁两套，降低不必要 CT。',
  inputs: [
    select('age2', '年龄', [
      ['lt2', '<2 岁'],
      ['ge2', '≥2 岁'],
    ]),
    yesNo('ams', '高危·GCS≤14 或精神状态改变（躁动/嗜睡/反复发问/反应慢）'),
    yesNo('skull', '高危·颅骨骨折征象（<2岁:可触及骨折/凹陷；≥2岁:颅底骨折体征）'),
    yesNo('loc', '中危·意识丧失（<2岁:≥5秒；≥2岁:有 LOC 史）'),
    yesNo(
      'mech',
      '中危·严重受伤机制（坠落：<2 岁 >0.9 m，≥2 岁 >1.5 m；车祸中被抛出、同车人死亡或翻车；行人或未戴头盔骑车者被机动车撞；头部被高冲击力物体击中）',
    ),
    yesNo('hematoma', '[<2岁] 中危·非额部（枕/顶/颞）头皮血肿', visibleIf('age2', 'lt2')),
    yesNo('notnormal', '[<2岁] 中危·家长诉行为异常', visibleIf('age2', 'lt2')),
    yesNo('vomit', '[≥2岁] 中危·呕吐', visibleIf('age2', 'ge2')),
    yesNo('headache', '[≥2岁] 中危·严重头痛', visibleIf('age2', 'ge2')),
  ],
  compute(v) {
    // Must come before the age split: without it, a blank age would take the else branch of
    // signsForAge and be handled as ≥2 years.
    if (!v.age2) return { error: '请选择年龄段' };

    const isHighRisk = countYes(v.ams, v.skull) > 0;
    // Reads only the pair for the chosen age, so an answer still held in v for the other age
    // cannot count. With age2 at 'lt2' and vomit as the single yes, the outcome is low.
    const signsForAge = v.age2 === 'lt2' ? [v.hematoma, v.notnormal] : [v.vomit, v.headache];
    const isIntermediateRisk = countYes(v.loc, v.mech, ...signsForAge) > 0;
    const riskBelowHigh = isIntermediateRisk ? 'intermediate' : 'low';
    // High takes precedence over intermediate, but the lines in the result report both groups.
    // With ams and loc both yes, the verdict is 建议 CT and both lines read 有.
    const { verdict, level, advice } = PECARN_OUTCOMES[isHighRisk ? 'high' : riskBelowHigh];

    return {
      primary: { label: 'PECARN 处置', value: verdict, unit: '' },
      level,
      lines: [line('高危特征', presentOrAbsent(isHighRisk)), line('中危特征', presentOrAbsent(isIntermediateRisk))],
      interpret: advice,
    };
  },
  note: '供执业医师参考；适用 GCS 14–15 轻型头外伤，须结合临床。',
};

/**
 * One positive item is enough for the first band, so the second is reached only with a count of 0.
 * The texts of the chosen band are spread over the result: verdict becomes the value, cue a line
 * and advice the interpretation.
 */
const nexusPed = pointScore({
  key: 'nexus_ped',
  name: '儿童 NEXUS II 头部 CT 决策工具',
  short: 'Ped NEXUS II',
  icon: '🧠',
  group: '急诊',
  desc: '儿童钝性头伤 CT 决策：全部高危项阴性时支持暂缓 CT。',
  inputs: [
    ...items(NO_YES, {
      fx: '明显颅骨骨折证据',
      alert: '警觉水平改变',
      neuro: '神经功能缺损',
      vomit: '持续呕吐',
      hematoma: '头皮血肿',
      behavior: '行为异常',
      coag: '凝血障碍',
    }),
  ],
  missing: '请完成全部儿童 NEXUS II 项目。',
  primary: 'Ped NEXUS II',
  value: (_, { verdict }) => verdict,
  bands: [
    {
      from: 1,
      level: 'warn',
      verdict: 'Not ruled out',
      cue: '≥1 criterion — consider CT / shared decision / observation pathway',
      advice:
        'Any criterion removes the low-risk rule-out. Weigh mechanism, age and PECARN. Airway and neurosurgical red flags come first, whatever the score.',
    },
    {
      from: -Infinity,
      level: 'ok',
      verdict: '无高危标准',
      cue: 'Instrument suggests very low risk — CT often deferrable if otherwise well',
      advice:
        'With none of the criteria, clinically important TBI is unlikely and CT may be deferred, with observation per local procedure. The rule does not replace the age-stratified PECARN rules where those are the institutional standard.',
    },
  ],
  // The 7 is a literal and must follow the number of items above. With vomit and coag positive the
  // line reads 2/7; at 0 it is left out and only the cue remains.
  lines: (count, { cue }) => [...lineIf(count > 0, 'Positive criteria', `${count}/7`), line('Cue', cue)],
  interpret: (_, { advice }) => advice,
  note: `Pediatric adaptation of NEXUS II head CT instrument. ${ONLY_PHYSICIANS}`,
});

/**
 * Kept apart from the criteria because a yes here admits the patient to the rule, whereas a yes in
 * the list below is a finding. In one common list, every admitted patient would count at least 1
 * and be sent for CT.
 */
const NEW_ORLEANS_ENTRY = yesNo('gcs15', '受伤后 GCS 为 15');
/**
 * An item added here is asked, required and counted without further edits to the logic. Only the
 * texts that state the number seven or list the criteria have to follow.
 */
const NEW_ORLEANS_CRITERIA = [
  yesNo('ha', '头痛'),
  yesNo('vom', '呕吐'),
  yesNo('age60', '年龄 >60 岁'),
  yesNo('intox', '药物或酒精中毒'),
  yesNo('amnesia', '持续顺行性遗忘（短时记忆缺损）'),
  yesNo('trauma', '锁骨以上可见外伤'),
  yesNo('sz', '癫痫发作'),
];

const newOrleansHead: ClinicalTool = {
  key: 'new_orleans_head',
  name: '新奥尔良头部 CT 规则',
  short: 'New Orleans CT',
  icon: '🧠',
  group: '急诊决策规则',
  desc: '用于 GCS 15 的轻型头部外伤：7 项中任一项阳性即建议头颅 CT。',
  inputs: [NEW_ORLEANS_ENTRY, ...NEW_ORLEANS_CRITERIA],
  compute(v) {
    if (!allAnswered([NEW_ORLEANS_ENTRY, ...NEW_ORLEANS_CRITERIA], v)) return { error: '请完成全部项目' };
    // Comes after the completeness check, so a blank GCS answer is reported as incomplete, and
    // only an actual no is reported as outside the rule.
    if (!isYes(v.gcs15)) return { error: '本规则仅适用于 GCS 15 的轻型头部外伤' };

    // Counts the findings without the entry question. Headache and age60 give 2 / 7 and warn;
    // seven negative answers give 0 / 7, ok and the extra caution about anticoagulants, mechanism
    // and deficits.
    const count = inputsAnsweredYes(NEW_ORLEANS_CRITERIA, v).length;

    return {
      primary: { label: '建议', value: count > 0 ? '建议头颅 CT' : '按本规则可不做 CT', unit: '' },
      level: count > 0 ? 'warn' : 'ok',
      lines: [
        ...cautionLineIf(count === 0, '服抗凝药、机制危险或有神经功能缺损者仍应行 CT'),
        line('阳性项', `${count} / 7`),
      ],
      interpret:
        '新奥尔良标准（NEJM 2000）：GCS 15 的轻型头部外伤，有头痛、呕吐、年龄 >60 岁、药物或酒精中毒、持续顺行性遗忘、锁骨以上可见外伤、癫痫发作中任一项即建议 CT。本规则敏感度高、特异度低；阴性有助于减少不必要的 CT，但不能推翻临床疑虑（抗凝、危险机制或神经功能缺损仍应行影像检查）。加拿大头部 CT 规则的纳入标准与此不同。',
    };
  },
  note: '供执业医师参考，不替代临床判断；抗凝、局灶神经体征等情况仍应行影像检查。',
};

/**
 * The low-risk verdict needs an answer to all eight items, so one that was not assessed ends in
 * the missing message and does not pass as negative.
 */
const nexusHead = pointScore({
  key: 'nexus_head',
  name: 'NEXUS 头部 CT 决策工具',
  short: 'NEXUS Head',
  icon: '🧠',
  group: '急诊',
  desc: '用于钝性头部外伤：八项标准全部阴性时可不做头颅 CT。',
  inputs: items(NO_YES, {
    age65: 'Age ≥ 65 years',
    skull_fx: 'Evidence of significant skull fracture',
    scalp: 'Scalp hematoma',
    neuro_def: 'Neurologic deficit',
    alert: 'Altered level of alertness',
    behavior: 'Abnormal behavior',
    coag: 'Coagulopathy',
    vomit: 'Persistent / recurrent vomiting (>1 episode)',
  }),
  missing: '请完成全部 NEXUS Head 项目。',
  primary: 'NEXUS Head',
  value: (_, { text }) => text,
  bands: [
    { from: 1, level: 'warn', text: 'Not low-risk — CT indicated' },
    { from: -Infinity, level: 'ok', text: 'Low-risk — CT may be deferred' },
  ],
  // A count of 0 is falsy, so the line reads None and not 0; three positive items read 3. The word
  // eight in the rule line is fixed text and has to match the number of items.
  lines: count => [
    line('Positive criteria', String(count || 'None')),
    line('Rule', 'Low-risk only if ALL eight absent'),
  ],
  interpret:
    'NEXUS 头部 CT 决策工具（NEXUS II 研究）：仅当年龄 <65 岁，且无颅骨骨折征象、头皮血肿、神经功能缺损、警觉水平改变、行为异常、凝血障碍及持续呕吐时才属低危。任一项阳性或任一项未能评估，均应行影像检查。已在钝性头部外伤中验证；本院首选加拿大头部 CT 规则时不取代该规则，也不取代对高能量致伤机制的临床判断。',
  note: `NEXUS II 研究。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * A yes is worth one point, so the sum of this list is the number of major criteria met. The list
 * decides the weight, not the prefix of the key: min_age60 stands here, so age 60 or over
 * indicates CT by itself.
 */
const CHIP_MAJOR = items(scoredAnswers('No (0)', 'Yes (+1)'), {
  maj_vehicle: 'Major: pedestrian/cyclist vs vehicle',
  maj_eject: 'Major: ejected from vehicle',
  maj_vomit: 'Major: vomiting',
  maj_pta4: 'Major: post-traumatic amnesia ≥4 h',
  maj_skull: 'Major: clinical skull-fracture signs',
  maj_gcs: 'Major: GCS <15',
  maj_gcs2: 'Major: GCS drop ≥2 at 1 h',
  maj_ac: 'Major: anticoagulant therapy',
  maj_sz: 'Major: post-traumatic seizure',
  maj_focal: 'Major: focal neurologic deficit',
  min_age60: 'Major: age ≥60 y',
});

/**
 * A single yes from this list does not reach the CT threshold, two do. compute also reads min_gcs1
 * by name, so that key cannot be renamed here alone.
 */
const CHIP_MINOR = items(scoredAnswers('No (0)', 'Yes (+1)'), {
  min_fall: 'Minor: fall from any elevation',
  min_aam: 'Minor: persistent anterograde amnesia',
  min_pta2: 'Minor: PTA 2–4 h',
  min_cont: 'Minor: skull contusion',
  min_loc: 'Minor: loss of consciousness',
  min_gcs1: 'Minor: GCS drop of 1 at 1 h',
  min_age40: 'Minor: age 40–60 y',
});

const chip: ClinicalTool = {
  key: 'chip',
  name: 'CHIP 规则（轻度颅脑外伤 CT）',
  short: 'CHIP',
  icon: '🧠',
  category: '急诊',
  desc: '荷兰成人 GCS 13–15 轻度钝性颅脑外伤 CT 决策规则：≥1 项主要或≥2 项次要标准→CT。',
  ages: 'from14',
  inputs: [...CHIP_MAJOR, ...CHIP_MINOR],
  // Adds up the lists separately, because one major point settles the question while a minor point
  // needs a second one. Tallies of 1 / 0 and 0 / 2 both give CT yes; 0 / 1 does not.
  compute(v) {
    if (!(allAnswered(CHIP_MAJOR, v) && allAnswered(CHIP_MINOR, v)))
      return { error: 'Answer all CHIP major and minor items.' };

    const major = sumPoints(CHIP_MAJOR, v);
    const minor = sumPoints(CHIP_MINOR, v);
    const isCtIndicated = major >= 1 || minor >= 2;
    // A GCS drop of 1 is one minor criterion and cannot reach the threshold alone, so this flag
    // gives it an outcome of its own. With min_gcs1 as the single yes, the tally is 0 / 1 and the
    // cue says that CHIP alone does not indicate CT, yet the value is CT advised. Once the
    // threshold is met, CT yes takes precedence.
    const isGcsFalling = isYes(v.min_gcs1);
    const level = isCtIndicated ? 'warn' : 'ok';
    const result: CalcSuccess = {
      primary: { label: 'CHIP', value: isCtIndicated ? 'CT yes' : isGcsFalling ? 'CT advised' : 'CT no', unit: '' },
      level,
      lines: [
        line('Major / minor', `${major} / ${minor}`),
        adviceLine(
          'Cue',
          isCtIndicated
            ? 'CT indicated by CHIP (≥1 major or ≥2 minor)'
            : 'CT not indicated by CHIP alone (0 major and ≤1 minor)',
        ),
      ],
      interpret:
        'The rule is meant for adults with GCS 13–15 after blunt head trauma: CT when at least one major criterion (age ≥60 is one) or two minor criteria are present. It does not apply at GCS ≤12, to penetrating injury or under the age of 16. Clinical concern overrides the rule.',
    };
    // The caution depends on the GCS drop and not on the tally. It is added after the result is
    // built, because level at that point reflects the CHIP thresholds alone.
    return withCautions(
      result,
      ...cautionsAbove(level, { when: isGcsFalling, text: 'GCS 下降：建议 CT，不按本规则排除' }),
    );
  },
  note: `CHIP CT-in-head-injury rule (Smits). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The tools above are private to the module, so one that is not entered here cannot be reached
 * from outside.
 */
export const HEAD_CT_RULES: readonly ClinicalTool[] = [
  canadianCtHead,
  pecarn,
  nexusPed,
  newOrleansHead,
  nexusHead,
  chip,
];
