import { number } from '#/tools/kit/fields';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import { referenceCard } from '#/tools/kit/topicCard';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const tdmTargets = referenceCard({
  key: 'tdm_targets',
  name: 'TDM 治疗药物监测目标速查',
  short: 'TDM目标',
  icon: '🧪',
  group: '用药安全',
  desc: '常用需血药浓度监测药物的目标范围、采样时机与中毒提示速查。',
  ages: 'all',
  doses: 'drug',
  ask: ['drug', '药物'],
  missing: '请选择药物',
  primary: '目标范围',
  topics: [
    {
      code: 'digoxin',
      label: '地高辛',
      headline: '地高辛 0.5–0.9 ng/mL（心衰）',
      rows: [
        ['采样时机', '服药后 ≥6 h（最好给药前）；肾功能正常者 1–2 周达稳态，肾功能不全者更久'],
        ['中毒提示', '>2 ng/mL 中毒多见；低钾、低镁时治疗浓度亦可中毒：恶心、黄视、室早、房室传导阻滞'],
      ],
      source: 'AHA/ACC/HFSA 心衰指南 2022；地高辛说明书',
    },
    {
      code: 'phenytoin',
      label: '苯妥英',
      headline: '苯妥英 10–20 mg/L（游离 1–2 mg/L）',
      rows: [
        ['采样时机', '谷浓度；改量后 1–3 周复查。低白蛋白、肾衰竭或合用丙戊酸时测游离浓度'],
        ['中毒提示', '>20 mg/L 眼震，>30 mg/L 共济失调，>40 mg/L 意识障碍；代谢饱和，小幅加量浓度即可骤升'],
      ],
      source: 'ILAE 抗癫痫药血药浓度监测指南 2008',
    },
    {
      code: 'valproate',
      label: '丙戊酸',
      headline: '丙戊酸 50–100 mg/L',
      rows: [
        ['采样时机', '晨服前谷浓度，改量后 3–5 日；低白蛋白时总浓度可正常而游离浓度已升高'],
        ['中毒提示', '>100 mg/L 震颤、嗜睡、血小板减少增多；意识改变时查血氨，肝酶正常也可有高氨血症'],
      ],
      source: 'ILAE 抗癫痫药血药浓度监测指南 2008；丙戊酸说明书',
    },
    {
      code: 'carbamazepine',
      label: '卡马西平',
      headline: '卡马西平 4–12 mg/L',
      rows: [
        ['采样时机', '谷浓度；有自身诱导，起始 2–4 周后浓度下降，须复查'],
        ['中毒提示', '>12 mg/L 复视、眩晕、共济失调、嗜睡；另查血钠与血常规'],
      ],
      source: 'ILAE 抗癫痫药血药浓度监测指南 2008',
    },
    {
      code: 'phenobarbital',
      label: '苯巴比妥',
      headline: '苯巴比妥 10–40 mg/L',
      rows: [
        ['采样时机', '半衰期长，任意时点可采，宜固定在给药前；改量后 2–4 周达稳态'],
        ['中毒提示', '>40 mg/L 嗜睡、共济失调，更高可致昏迷与呼吸抑制；合用丙戊酸时浓度上升'],
      ],
      source: 'ILAE 抗癫痫药血药浓度监测指南 2008',
    },
    {
      code: 'lithium',
      label: '锂',
      headline: '锂 维持 0.6–1.0 mmol/L，急性躁狂 0.8–1.2 mmol/L',
      rows: [
        ['采样时机', '末次服药后 12 h；改量后 5–7 日。老年人目标更低（0.4–0.8 mmol/L）'],
        [
          '中毒提示',
          '>1.5 mmol/L 呕吐、粗大震颤、共济失调，>2.0 mmol/L 可昏迷惊厥；噻嗪类、ACEI/ARB、NSAIDs 与脱水使浓度升高',
        ],
      ],
      source: 'CANMAT/ISBD 双相障碍指南 2018；碳酸锂说明书',
    },
    {
      code: 'theophylline',
      label: '茶碱',
      headline: '茶碱 10–20 mg/L（5–15 mg/L 亦可有效）',
      rows: [
        ['采样时机', '缓释口服制剂用药 ≥5 日后、服药后 4–6 h；静脉输注开始后 4–6 h'],
        ['中毒提示', '>20 mg/L 呕吐、心动过速、心律失常、惊厥；大环内酯类、环丙沙星升高浓度，吸烟降低浓度'],
      ],
      source: '英国国家处方集（BNF）2024；茶碱说明书',
    },
    {
      code: 'vancomycin',
      label: '万古霉素',
      headline: '万古霉素 AUC/MIC 400–600（MIC 按 1 mg/L）',
      rows: [
        ['采样时机', '24–48 h 内完成首次监测；同一给药间隔内取输注结束后 1–2 h 与给药前两点，或单点加贝叶斯软件'],
        [
          '谷浓度',
          '不再以 15–20 mg/L 为目标；仅能测谷浓度时，国内指南建议一般成人 10–15 mg/L、严重 MRSA 感染 10–20 mg/L',
        ],
        ['中毒提示', 'AUC >600 或谷浓度 >20 mg/L 时肾毒性增加；每日至隔日查肌酐'],
      ],
      source: 'ASHP/IDSA/SIDP/PIDS 万古霉素监测共识 2020；中国药理学会万古霉素 TDM 指南 2020',
    },
    {
      code: 'genttobra',
      label: '庆大/妥布霉素',
      headline: '庆大/妥布霉素 谷浓度 <1 mg/L（每日 1 次给药）',
      rows: [
        [
          '采样时机',
          '每日 1 次：首剂后 6–14 h 随机浓度查列线图；传统分次：输注结束后 30 min 峰 5–10 mg/L，给药前谷 <2 mg/L',
        ],
        ['中毒提示', '谷浓度升高提示蓄积；监测肌酐、听力与前庭症状，疗程超过 7 日风险上升'],
      ],
      source: 'Hartford 每日一次给药研究 1995；庆大霉素说明书（FDA）',
    },
    {
      code: 'amikacin',
      label: '阿米卡星',
      headline: '阿米卡星 谷浓度 <4 mg/L（每日 1 次给药）',
      rows: [
        ['采样时机', '给药前 30 min 内取谷浓度；传统分次另取输注结束后 30 min 峰浓度'],
        ['中毒提示', '传统分次给药避免峰 >35 mg/L、谷 >10 mg/L；监测肌酐与听力'],
      ],
      source: '阿米卡星说明书（FDA）；每日 1 次给药的谷浓度目标以本院方案为准',
    },
    {
      code: 'tacrolimus',
      label: '他克莫司',
      headline: '他克莫司 全血谷浓度 5–15 ng/mL（随器官与术后时间）',
      rows: [
        [
          '采样时机',
          '末次服药后 12 h、下次服药前取谷浓度，用 EDTA 全血；改量后 2–3 日复查；移植早期取高限，其后逐步下调',
        ],
        ['中毒提示', '肾毒性、震颤、高血糖、高钾；唑类、大环内酯类、地尔硫䓬、西柚使浓度升高，利福平使其骤降'],
      ],
      source: '他克莫司说明书；IATDMCT 他克莫司个体化共识 2019',
    },
    {
      code: 'voriconazole',
      label: '伏立康唑',
      headline: '伏立康唑 谷浓度 1–5.5 mg/L',
      rows: [
        ['采样时机', '给负荷量者约第 3 日起、未给负荷量者第 4–7 日测谷浓度；换剂型、合用药物或疗效不佳时复查'],
        ['中毒提示', '>5.5 mg/L 幻觉、脑病、肝酶升高增多；CYP2C19 慢代谢者（东亚人群较多）易蓄积'],
      ],
      source:
        '伏立康唑血药浓度研究（Clin Infect Dis 2008）；IDSA 曲霉病指南 2016；国内个体化用药指南 2018 目标为 0.5–5 mg/L',
    },
  ],
  interpret: topic =>
    `依据：${topic.source}。所列范围仅供参考，各实验室的单位与方法不同。浓度须结合疗效与毒性解读（低于范围而疗效良好者未必需要调整）；采样时间错误（未达稳态、既非谷也非峰）会误导判断。本速查供执业医师参考。`,
  note: '常用监测药物治疗范围/采样时机/中毒提示速查；浓度须结合临床、注意稳态与采样时机，供执业医师参考。',
});

const VANCOMYCIN_INCOMPLETE = { error: '请填写 Cmax、Cmin（mg/L）、输注时长与给药间隔（h），且 τ > 输注时长。' };

const vancoAuc: ClinicalTool = {
  key: 'vanco_auc',
  name: '万古霉素 AUC24（两点梯形）',
  short: '万古AUC',
  icon: '💊',
  category: '药理',
  desc: '由峰、谷两点估算万古霉素 AUC24（两点法）；不输出剂量调整建议。',
  inputs: [
    number('cmax', '输注结束即刻的峰浓度（Cmax）', { unit: 'mg/L', placeholder: '如 35' }),
    number('cmin', '下次给药前谷浓度（Cmin）', { unit: 'mg/L', placeholder: '如 12' }),
    number('tinf', '输注时长', { unit: 'h', placeholder: '如 1' }),
    number('tau', '给药间隔（τ）', { unit: 'h', placeholder: '如 12' }),
    number('mic', 'MIC（可选）', { unit: 'mg/L', placeholder: '如 1' }),
  ],
  compute(v) {
    const peak = num(v.cmax);
    const trough = num(v.cmin);
    const infusion = num(v.tinf);
    const interval = num(v.tau);
    const mic = num(v.mic);
    if (!(peak > 0 && trough > 0 && infusion > 0 && interval > infusion)) return VANCOMYCIN_INCOMPLETE;
    if (peak <= trough) return { error: 'Cmax 应大于 Cmin。' };

    const ke = Math.log(peak / trough) / (interval - infusion);
    // The area under the curve of the drug level, which rises in a straight line and then falls exponentially.
    const perDose = (infusion * (peak + trough)) / 2 + (peak - trough) / ke;
    const perDay = (perDose * 24) / interval;
    if (!allNumbers(ke, perDay)) return VANCOMYCIN_INCOMPLETE;

    const { level, text } = bandOf(perDay, [
      { above: 600, level: 'warn', text: '高于' },
      { from: 400, level: 'info', text: '处于' },
      { from: -Infinity, level: 'warn', text: '低于' },
    ]);
    const result: CalcSuccess = {
      primary: { label: 'AUC24', value: fixed(perDay, 0), unit: 'mg·h/L' },
      level,
      lines: [
        line('Ke', `${fixed(ke, 3)} /h`),
        line('AUC_τ', `${fixed(perDose, 0)} mg·h/L`),
        line('AUC24', `${fixed(perDay, 0)} mg·h/L`),
        ...lineIf(mic > 0 && allNumbers(perDay / mic), 'AUC24/MIC', fixed(perDay / mic, 0)),
        line('对照', `AUC24 ${text} 2020 年共识的目标范围 400–600（严重 MRSA 感染，按 MIC 1 mg/L；Rybak 2020）。`),
        line('注意', '峰浓度若在输注结束后 1–2 h 采血，须先回推至输注结束时，否则本式低估 AUC'),
        line('剂量', '本工具不给出剂量调整建议；剂量由医师或临床药师结合采样时间、肾功能与贝叶斯软件决定。'),
      ],
      interpret:
        '两点法：Ke = ln(Cmax/Cmin) ÷（τ − 输注时长）；AUC24 =［输注期面积 输注时长 ×（Cmax + Cmin）/2 + 消除期面积（Cmax − Cmin）/Ke］× 24/τ。峰浓度按输注结束时、谷浓度按给药间隔末计。采样时间偏差、检测误差与未达稳态均会使估算失真。2020 年四学会修订共识推荐以 AUC 指导监测。',
    };
    return withCautions(
      result,
      // This caution comes first, because the next one alone could tempt the doctor to raise the dose.
      { when: denoise(perDay) > 600, text: 'AUC24 >600：肾毒性风险升高，勿加量' },
      { when: mic >= 2 && perDay / mic < 400, text: 'AUC24/MIC 未达 400：复核 MIC，考虑换药' },
    );
  },
  note: '万古霉素 AUC24 两点法估算；依据 2020 年 ASHP/IDSA/PIDS/SIDP 四学会联合共识。',
};

export const DRUG_LEVELS: readonly ClinicalTool[] = [tdmTargets, vancoAuc];
