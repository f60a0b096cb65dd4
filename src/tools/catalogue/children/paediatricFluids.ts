/*
 * Plans fluids for children in three situations: normal maintenance, septic shock and diabetic
 * ketoacidosis. The first and the last calculate volumes from the weight with the same maintenance
 * helper, while the sepsis tool only chooses a strategy. Each `compute` checks the required
 * answers first, then derives its figures or strategy, and builds the text from them, so the
 * headline and the detail lines agree.
 */
import { GUIDELINE_TOOL, number, select, sexField, WORDED_ABSENT_PRESENT } from '#/tools/kit/fields';
import { dailyMaintenance, hourlyMaintenance } from '#/tools/kit/maintenanceFluid';
import { notForNewborns } from '#/tools/kit/newborns';
import { NOTICE_DOSES_BY_PROTOCOL, NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { isAnyMissing, lookUp, num } from '#/tools/kit/read';
import { line, lineIf, withCautions } from '#/tools/kit/result';
import { roundDose } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ResultLevel } from '#/tools/types';

/** The usual maximum of maintenance fluid in mL a day, by sex. */
const DAILY_CEILING = { m: 2500, f: 2000, u: 2400 };

const hollidaySegar: ClinicalTool = {
  key: 'holliday_segar',
  name: '儿童维持液量（Holliday-Segar / 4-2-1）',
  short: '儿童维持液',
  icon: '🧒',
  ...GUIDELINE_TOOL,
  desc: '按体重计算儿童每日（100-50-20）与每小时（4-2-1）维持补液量。',
  ages: 'children',
  inputs: [
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 25' }),
    sexField('性别（用于每日上限提示）', [
      ['u', '不限'],
      ['m', '男'],
      ['f', '女'],
    ]),
  ],
  compute(v) {
    const weight = num(v.wt);
    if (!(weight > 0)) return { error: '请填写体重（kg）' };

    // The two amounts follow separate rules, so the hourly one is not the daily one divided by 24.
    // For 20 kg the rules give 1500 mL a day and 60 mL/h, while 1500 ÷ 24 would be 62.5.
    const daily = roundDose(dailyMaintenance(weight), 1, weight);
    const hourly = roundDose(hourlyMaintenance(weight), 0.1, weight);
    // Sex is optional: without a known answer the limit for `u` applies.
    const ceiling = lookUp(DAILY_CEILING, v.sex) ?? DAILY_CEILING.u;
    // Reaching the limit exactly is still accepted. Going over it adds a warning and raises the
    // level, but the volume shown is not cut down.
    const exceedsCeiling = daily > ceiling;
    const ceilingWarning = exceedsCeiling ? `；超过常规上限约 ${ceiling} mL/日，注意封顶并按临床调整` : '';

    const result: CalcSuccess = {
      primary: { label: '维持液', value: `${hourly} mL/h`, unit: '' },
      level: exceedsCeiling ? 'warn' : 'info',
      lines: [
        line('每日量', `${daily} mL/日（100-50-20：首10kg×100 + 次10kg×50 + >20kg×20）${ceilingWarning}`),
        line('每小时量', `${hourly} mL/h（4-2-1：首10kg×4 + 次10kg×2 + >20kg×1）`),
        line(
          '液体选择',
          '维持液首选等张液（生理盐水或乳酸林格液），以减少医院获得性低钠血症（AAP 2018）；按需加钾约 20 mmol/L，并加葡萄糖供能，防止低血糖与酮症',
        ),
        line(
          '调整',
          '发热每升高 1°C 约增加 10–12%；脱水或休克须另行复苏，本工具只算维持量，不含累积丢失与继续丢失；肥胖者按理想体重；每日复评并监测电解质',
        ),
        line('依据', 'Holliday-Segar 法（Pediatrics 1957）；NICE NG29；AAP 2018 等张维持液指南'),
      ],
      interpret: `每日量按 100-50-20、每小时量按 4-2-1 计算。用等张液，按需加钾与葡萄糖；发热每升高 1°C 约增加 10–12%；脱水或休克另行复苏。男孩很少需要超过 2500 mL/日，女孩很少超过 2000 mL/日。${NOTICE_REFERENCE_ONLY}`,
    };
    // Comes last because it can change the finished result: 3.2 kg is `info` by the daily limit
    // but ends as `warn` with a notice about newborns.
    return withCautions(result, notForNewborns(weight, '液量'));
  },
  note: '依据 Holliday-Segar；每日100-50-20、每时4-2-1，维持用等张液，仅算维持量，供执业医师参考。',
};

/**
 * Shared by the two situations that allow boluses. It names no volume.
 */
const TITRATED_BOLUSES =
  '可液体推注（无出处的具体剂量已隐藏）；每次推注后复评血流动力学，按心输出量指标滴定，出现液体过负荷征象（肝大、啰音、呼吸做功增加）即停止';

/**
 * Intensive care is tested first. Where it exists, low blood pressure changes only the level;
 * where it doesn't, low blood pressure decides whether boluses are given at all.
 */
function sepsisStrategy(hasIcu: boolean, isHypotensive: boolean): { level: ResultLevel; text: string } {
  if (hasIcu) return { level: isHypotensive ? 'high' : 'warn', text: `有 ICU：${TITRATED_BOLUSES}` };
  if (isHypotensive)
    return { level: 'high', text: `无 ICU + 低血压：${TITRATED_BOLUSES}；无 ICU 时过负荷难以处理，须谨慎` };
  return {
    level: 'info',
    text: '无 ICU + 无低血压：不推注（强推荐），直接开始维持液并密切监测；出现低血压或休克时按相应策略推注',
  };
}

const pedsSepsis: ClinicalTool = {
  key: 'peds_sepsis',
  name: '儿科脓毒症/感染性休克液体复苏（SSC）',
  short: '儿科脓毒症复苏',
  icon: '🧒',
  ...GUIDELINE_TOOL,
  desc: '按有无 ICU、有无低血压给出儿童脓毒性休克液体复苏策略与血管活性药/抗生素时机（SSC 2020）。',
  ages: 'children',
  inputs: [
    select('icu', '是否具备重症监护（本地或可转运）', [
      ['yes', '有 ICU'],
      ['no', '无 ICU'],
    ]),
    select('hypo', '是否低血压', [
      ['yes', '有低血压'],
      ['no', '无低血压'],
    ]),
    number('wt', '体重（计算推注量，可选）', { unit: 'kg', param: 'weight', placeholder: '如 15' }),
  ],
  compute(v) {
    // Only these two answers are required. The weight may stay empty, since the strategy does not
    // depend on it.
    if (isAnyMissing(v.icu, v.hypo)) return { error: '请选择有无 ICU 与有无低血压' };

    const weight = num(v.wt);
    const hasIcu = v.icu === 'yes';
    const isHypotensive = v.hypo === 'yes';
    // This must match `sepsisStrategy`: it is false only without intensive care and without low
    // blood pressure, which is the one case where that function advises against boluses. A change
    // to one needs the same change to the other, or the headline would contradict the text.
    const mayGiveBoluses = hasIcu || isHypotensive;
    const { level, text } = sepsisStrategy(hasIcu, isHypotensive);

    return {
      primary: { label: '复苏', value: mayGiveBoluses ? '可推注' : '不推注·维持液', unit: '' },
      level,
      lines: [
        line('复苏策略', text),
        ...lineIf(mayGiveBoluses && weight > 0, `推注量（按 ${weight}kg）`, NOTICE_DOSES_BY_PROTOCOL),
        line('血管活性药', '液体难治性休克：肾上腺素或去甲肾上腺素为一线（而非多巴胺），按灌注与血压滴定'),
        line('抗生素时机', '脓毒性休克：尽快给予经验性广谱抗生素；无休克的脓毒症：评估后给药，出现休克则提前'),
        line(
          '说明',
          '平衡晶体液优于生理盐水；每次推注后复评心率、灌注、肝脏大小、啰音与呼吸做功，按心输出量指标滴定；休克纠正或出现过负荷即停止；结合乳酸、尿量与灌注判断',
        ),
        line('依据', '拯救脓毒症运动（SSC）儿童指南 2020（Pediatr Crit Care Med 2020）'),
      ],
      interpret: `有 ICU 者可推注；无 ICU 而有低血压者谨慎推注；无 ICU 且无低血压者不推注，予维持液。每次推注后复评，过负荷即停。血管活性药以肾上腺素或去甲肾上腺素为一线；休克者尽快用抗生素，无休克者评估后给药。${NOTICE_REFERENCE_ONLY}${NOTICE_DOSES_BY_PROTOCOL}`,
    };
  },
  note: '依据 SSC 儿童 2020；有ICU或无ICU+低血压可推注（无出处的具体剂量已隐藏）、无ICU无低血压不推注；肾上腺素/去甲一线，供执业医师参考。',
};

/**
 * Heavier children are calculated as if they had this weight, so at 80 kg a bolus of 20 mL/kg is
 * 1500 mL and not 1600 mL.
 */
const DKA_WEIGHT_CAP_KG = 75;

const pedsDka: ClinicalTool = {
  key: 'peds_dka',
  name: '儿童糖尿病酮症酸中毒补液（DKA）',
  short: '儿童 DKA 补液',
  icon: '🧒',
  ...GUIDELINE_TOOL,
  desc: '按体重与脱水程度计算 DKA 初始推注、丢失+维持补液速率、胰岛素与补钾（ISPAD）。',
  ages: 'children',
  inputs: [
    number('wt', '体重（按本院规程设上限）', { unit: 'kg', param: 'weight', placeholder: '如 20' }),
    select('dehydration', '脱水程度', [
      ['5', '约 5%（轻）'],
      ['7', '约 7%（中）'],
      ['10', '约 10%（重）'],
    ]),
    select('shock', '是否休克/低血压', WORDED_ABSENT_PRESENT),
  ],
  compute(v) {
    // `Math.min` passes NaN on, so a missing weight is still caught by the next check. Every
    // volume and insulin dose below uses the limited weight.
    const weight = Math.min(num(v.wt), DKA_WEIGHT_CAP_KG);
    if (!(weight > 0)) return { error: '请填写体重（kg）' };
    const percent = num(v.dehydration);
    if (!(percent > 0)) return { error: '请选择脱水程度' };

    const roundedMl = (volume: number) => roundDose(volume, 1, weight);
    // Insulin keeps two decimals where volumes are whole millilitres: 0.05 U/kg/h at 75 kg is 3.75
    // U/h, which whole units would distort.
    const insulinUnits = (unitsPerKg: number) => roundDose(unitsPerKg * weight, 0.01, weight);
    // One kilogram counts as 1000 mL, so 7% of 20 kg is 1400 mL.
    const deficit = roundedMl((percent / 100) * weight * 1000);
    const daily = roundedMl(dailyMaintenance(weight));
    // Doubles the rounded daily amount, so that the figures in the text add up for anyone checking
    // them: 820 mL a day at 8.2 kg is shown as 1640 mL for 48 hours.
    const twoDays = 2 * daily;
    // For 20 kg at 7% this is (1400 + 3000) ÷ 48 ≈ 92 mL/h. The first bolus is not subtracted from
    // the deficit.
    const rate = roundedMl((deficit + twoDays) / 48);
    // Shock is not a required answer, and leaving it open counts as no shock. It changes the bolus
    // text and the level, but not the rate.
    const isInShock = v.shock === 'yes';
    const bolus = isInShock
      ? `休克：20 mL/kg =${roundedMl(20 * weight)}mL 等张液（0.9% NaCl 或平衡晶体液）快速输注，每次输完重新评估，按需重复（单次与累计上限【待更新】）；仍不稳定者考虑正性肌力药`
      : `10–20 mL/kg =${roundedMl(10 * weight)}–${roundedMl(20 * weight)}mL 等张液（20–30 分钟，最多约【待更新】）`;

    return {
      primary: { label: '补液速率(48h)', value: `${rate} mL/h`, unit: '' },
      level: isInShock ? 'high' : 'info',
      lines: [
        line('初始推注', `${bolus}。复苏推注不从丢失中扣除`),
        line('液体丢失', `按 ${percent}% 估算 = ${deficit} mL；与维持量一起在 24–48h 内补足（本例按 48h）`),
        line('维持量', `${daily} mL/日（Holliday-Segar），48h 共 ${twoDays} mL`),
        line('补液速率', `（丢失 ${deficit} + 维持 ${twoDays}）÷48h ≈ ${rate} mL/h（不含初始推注）；用含钾等张/半张液`),
        line(
          '胰岛素',
          `0.05–0.1 U/kg/h = ${insulinUnits(0.05)}–${insulinUnits(0.1)} U/h 持续输注，补液开始约 1h 后启动，不静脉推注；血糖快降或偏低时降至 0.05 U/kg/h（= ${insulinUnits(0.05)} U/h）；血钾 ≤3.0 mmol/L 者先补钾再用胰岛素`,
        ),
        line(
          '补钾/葡萄糖',
          `推注后液体加 KCl 40 mmol/L（血钾 >5.5 mmol/L 或无尿者暂缓）；血糖降至 14–17 mmol/L 时加 5% 葡萄糖；血糖 <4 mmol/L 给 10% 葡萄糖 2 mL/kg = ${roundedMl(2 * weight)} mL，并可暂停胰岛素≤1h`,
        ),
        line(
          '脑水肿警惕',
          '意识恶化、头痛、心动过缓或血压升高时警惕脑损伤：给予甘露醇【待更新】或 3% 盐水；避免低张液，限制输液速度，行头颅 CT',
        ),
        line('依据', 'ISPAD 2022 儿童 DKA/HHS 指南；PECARN DKA FLUID 试验；BSPED/NICE'),
      ],
      interpret: `先给等张液（休克者每次 20 mL/kg，可重复至 40 mL/kg），5–10% 的丢失量与维持量在 24–48h 内补足；补液约 1h 后开始胰岛素，绝不推注；液体加钾 40 mmol/L，血糖降至 14–17 mmol/L 时加葡萄糖；警惕脑水肿（甘露醇或 3% 盐水）。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: '依据 ISPAD 2022；初始、丢失+维持24–48h补足、胰岛素不推注、钾 40 mmol/L、警惕脑水肿，供执业医师参考。',
};

export const PAEDIATRIC_FLUIDS: readonly ClinicalTool[] = [hollidaySegar, pedsSepsis, pedsDka];
