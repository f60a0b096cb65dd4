/*
 * Describes four vascular conditions as question-and-advice trees that a consumer can walk from
 * `start` through the `to` keys to a node marked `end: true`. The first question sorts by
 * symptoms, severity or urgency, so emergencies leave the path before any choice of technique is
 * offered. In the carotid and aneurysm trees one answer leads to a second question, which picks
 * between open and endovascular repair; the varicose vein and limb artery trees give advice
 * straight after the first. The nodes hold text alone, so thresholds are applied by the person
 * choosing an answer and not by code.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * In `surg_carotid_stenosis` the same narrowing can lead to different ends, because recent
 * symptoms lower the threshold: 55% with a TIA goes to `ca_method`, 55% without symptoms goes to
 * `ca_medical`. The accepted stroke or death rate around surgery follows the same logic, under 6%
 * in `ca_cea` and under 3% in `ca_silent`, where there is less to gain. Timing is a window with
 * two ends, after 48 stable hours and within 14 days, so day 5 fits. `ca_medical` also redirects
 * symptomatic people barred only from open surgery towards stenting.
 */
export const VASCULAR_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_carotid_stenosis',
    title: '颈动脉狭窄·药物 vs CEA vs 支架',
    specialty: '外科术式决策 / 血管外科 / 神经',
    summary:
      '颈动脉狭窄有症状且 ≥50% 者尽早行内膜剥脱（CEA）或支架，无症状的重度狭窄经选择后行 CEA，其余用最佳药物治疗。',
    updated: 'ESO 2021 / SVS',
    refs: [{ cite: 'ESO 2021 颈动脉内膜切除与支架指南；SVS 指南；NASCET 试验' }],
    start: 'ca0',
    nodes: {
      ca0: {
        title: '症状 + 狭窄程度',
        q: '6 个月内有无 TIA、卒中或一过性黑矇？狭窄程度多少？',
        note: '狭窄程度按 NASCET 法测量。所有患者均应接受最佳药物治疗。',
        options: [
          { label: '有症状，狭窄 ≥50%', to: 'ca_method' },
          { label: '无症状，狭窄 ≥60–70%，卒中风险高且手术风险低', to: 'ca_silent' },
          { label: '有症状但 <50%，或无症状且 <60%（或手术风险高、预期寿命短）', to: 'ca_medical' },
        ],
      },
      ca_silent: {
        title: '无症状重度狭窄 → CEA + 药物',
        end: true,
        level: 'amber',
        rec: '颈动脉内膜切除（CEA）加最佳药物治疗，优于单纯药物治疗，前提是围术期卒中或死亡率 <3%、预期寿命 ≥5 年。支架（CAS）不是无症状者的常规替代。个体化决定。',
      },
      ca_medical: {
        title: '无重建指征 → 最佳药物治疗',
        end: true,
        level: 'green',
        rec: '抗血小板、他汀、控制血压和血糖、戒烟，不行血运重建，定期影像随访。新发 TIA 或卒中须按急症评估；有症状且狭窄 ≥50% 而仅是开放手术风险高者，仍应评估支架。',
      },
      ca_method: {
        title: '有症状 · CEA 或 CAS',
        q: '行内膜切除还是支架？',
        note: '事件后越早重建获益越大：病情稳定超过 48 小时后、14 天之内进行。',
        options: [
          { label: '颈动脉内膜切除 CEA（多数患者的首选，尤其 >70 岁或早期手术）', to: 'ca_cea' },
          { label: '颈动脉支架 CAS（<70 岁、解剖不利、颈部放疗或手术史、心脏风险高）', to: 'ca_cas' },
        ],
      },
      ca_cea: {
        title: '颈动脉内膜切除（CEA）',
        end: true,
        level: 'amber',
        rec: '病情稳定后，在症状出现 14 天内行 CEA，同时给予最佳药物治疗；围术期卒中或心肌梗死的风险低（卒中或死亡率应 <6%）。大面积梗死、致残性卒中或出血转化者推迟手术；完全闭塞者不适用。',
      },
      ca_cas: {
        title: '颈动脉支架（CAS）',
        end: true,
        level: 'amber',
        rec: '适用于 <70 岁、解剖不利于 CEA（如病变位置高、对侧喉返神经麻痹）、颈部放疗或手术史、心脏风险高者。须使用栓塞保护装置，围术期双联抗血小板，并继续最佳药物治疗。稳定超过 48 小时后、14 天内进行；大面积梗死或出血转化者推迟，完全闭塞者不适用。',
      },
    },
  },
  {
    key: 'surg_aaa',
    title: '腹主动脉瘤·监测 vs 开放 vs EVAR',
    specialty: '外科术式决策 / 血管外科',
    summary:
      '腹主动脉瘤（AAA）破裂或有症状者急诊处理，男性 ≥5.5 cm、女性 ≥5.0 cm 或增长快者行腔内（EVAR）或开放修复，未达标准者监测。',
    updated: 'SVS',
    refs: [{ cite: 'SVS 腹主动脉瘤诊治指南（修复标准：男性 5.5 cm，女性 5.0 cm）' }],
    start: 'aaa0',
    nodes: {
      aaa0: {
        title: '破裂或症状 + 直径与增速',
        q: '是否破裂或有症状？直径多大，增长多快？',
        options: [
          { label: '破裂（剧痛伴低血压、搏动性包块），或有症状（压痛、腹痛或背痛）', to: 'aaa_emerg' },
          { label: '无症状，直径男性 ≥5.5 cm、女性 ≥5.0 cm，或 6 个月增长 >0.5 cm（每年 >1 cm）', to: 'aaa_method' },
          { label: '无症状，未达修复标准', to: 'aaa_watch' },
        ],
      },
      aaa_emerg: {
        title: '破裂或有症状 → 急诊修复',
        end: true,
        level: 'red',
        rec: '破裂者立即修复：解剖合适时急诊腔内修复（EVAR），否则开放手术。允许性低血压（意识清醒的前提下，收缩压 70–90 mmHg），迅速转血管外科，备血。有症状而未破裂者，不论直径均急诊住院，行 CTA、镇痛并控制血压，尽快修复。',
      },
      aaa_watch: {
        title: '未达标准 → 影像监测',
        end: true,
        level: 'amber',
        rec: '超声或 CT 监测：3.0–3.9 cm 每 3 年一次；4.0–4.9 cm 每 12 个月一次；男性 5.0–5.4 cm 每 6 个月一次。女性达 5.0 cm 即应评估修复，不再仅作监测；囊状或感染性动脉瘤也不按直径等待。控制危险因素：戒烟、控制血压、用他汀。突发腹痛、背痛或晕厥立即急诊。',
      },
      aaa_method: {
        title: '修复 · EVAR 或开放',
        q: '行腔内修复还是开放修复？',
        note: '修复标准：男性 5.5 cm，女性 5.0 cm，或增长快、有症状。',
        options: [
          { label: 'EVAR：解剖合适（瘤颈长度、成角、入路）', to: 'aaa_evar' },
          { label: '开放修复：解剖不适合 EVAR，或年轻、预期寿命长', to: 'aaa_open' },
        ],
      },
      aaa_evar: {
        title: '解剖合适 → EVAR',
        end: true,
        level: 'green',
        rec: '腔内修复（EVAR）围术期死亡率低、恢复快。要求瘤颈长度至少 10–15 mm、成角可接受、入路血管条件足够。须终身随访，监测内漏，必要时再次干预。等待期间出现腹痛、背痛立即急诊。',
      },
      aaa_open: {
        title: '不宜 EVAR 或年轻 → 开放修复',
        end: true,
        level: 'amber',
        rec: '开放修复效果更持久，但手术创伤更大、并发症更多，术前评估心、肺、肾功能。等待期间出现腹痛、背痛立即急诊。',
      },
    },
  },
  {
    key: 'surg_varicose_veins',
    title: '下肢静脉曲张·保守 vs 热消融 vs 剥脱',
    specialty: '外科术式决策 / 血管外科',
    summary:
      '下肢静脉曲张（大隐静脉曲张）轻者穿弹力袜，有症状的隐静脉反流首选腔内热消融，解剖不合适者高位结扎剥脱，溃疡、出血或静脉炎按并发症处理。',
    updated: 'SVS / ESVS',
    refs: [{ cite: 'SVS/AVF 2023 静脉曲张指南；ESVS 2022 下肢慢性静脉疾病指南；CEAP 分级' }],
    start: 'vv0',
    nodes: {
      vv0: {
        title: '症状与 CEAP + 反流 + 解剖 + 并发症',
        q: '症状和 CEAP 分级如何？有无隐静脉反流？解剖是否合适？有无并发症？',
        options: [
          { label: '无症状或轻度（C1–2），或不愿、不宜干预', to: 'vv_conserve' },
          { label: '有症状的隐静脉反流（有症状的 C2 至 C6），解剖合适', to: 'vv_ablate' },
          { label: '解剖不适合腔内治疗（隐静脉过粗、过浅或严重迂曲），或无腔内治疗条件', to: 'vv_strip' },
          { label: '静脉性溃疡（C6）、出血或血栓性浅静脉炎', to: 'vv_complication' },
        ],
      },
      vv_conserve: {
        title: '轻度或不干预 → 保守治疗',
        end: true,
        level: 'green',
        rec: '医用弹力袜、抬高患肢、运动、减重，作为基础或替代治疗。合并下肢动脉疾病者加压前先测踝肱指数，严重缺血（<0.6）时不加压。',
      },
      vv_ablate: {
        title: '隐静脉反流 → 腔内热消融',
        end: true,
        level: 'green',
        rec: '一线治疗为腔内热消融（激光 EVLA 或射频 RFA），闭合率约 94%，疼痛轻、恢复快；也可用非热消融（氰基丙烯酸酯胶、机械化学消融 MOCA）。属支用泡沫硬化或点式剥脱处理，有溃疡者同时加压。术前超声确认深静脉通畅；急性深静脉血栓或妊娠期不做。',
      },
      vv_strip: {
        title: '不宜腔内治疗 → 高位结扎剥脱',
        end: true,
        level: 'amber',
        rec: '高位结扎加剥脱，± 点式剥脱。术前超声确认深静脉通畅；急性深静脉血栓或妊娠期不做。',
      },
      vv_complication: {
        title: '有并发症 → 分别处理',
        end: true,
        level: 'amber',
        rec: '曲张静脉出血：立即抬高患肢、压迫止血，急诊处理。溃疡：排除严重动脉缺血后加压，并早期消融浅静脉反流，促进愈合。血栓性浅静脉炎：抗炎治疗，超声排除深静脉血栓并评估抗凝；血栓长 ≥5 cm 者预防剂量抗凝 45 天，距隐股交界 <3 cm 者按深静脉血栓抗凝。',
      },
    },
  },
  {
    key: 'surg_pad',
    title: '下肢动脉硬化闭塞·药物 vs 腔内 vs 旁路',
    specialty: '外科术式决策 / 血管外科',
    summary:
      '下肢动脉硬化闭塞症（外周动脉疾病）间歇性跛行先运动加药物，影响生活者行腔内或旁路重建，静息痛、溃疡或坏疽尽早重建保肢，急性缺血急诊处理。',
    updated: 'ESC/SVS / BEST-CLI',
    refs: [{ cite: 'ESC/ESVS、SVS 下肢动脉疾病指南；BEST-CLI 试验' }],
    start: 'pad0',
    nodes: {
      pad0: {
        title: '跛行或肢体威胁 + 急性缺血',
        q: '是间歇性跛行还是慢性肢体威胁性缺血（CLTI）？有无急性缺血？',
        options: [
          { label: '间歇性跛行，尚未充分保守治疗', to: 'pad_exercise' },
          { label: '跛行影响日常生活，或保守治疗失败', to: 'pad_revasc' },
          { label: 'CLTI（静息痛、溃疡、坏疽）', to: 'pad_salvage' },
          { label: '急性肢体缺血（突发；6P：疼痛、苍白、无脉、发凉、感觉异常、麻痹）', to: 'pad_acute' },
        ],
      },
      pad_exercise: {
        title: '间歇性跛行 → 运动 + 药物',
        end: true,
        level: 'amber',
        rec: '监督下运动训练，加最佳药物治疗：他汀、抗血小板、控制血压和血糖、戒烟、西洛他唑（心力衰竭者禁用）。多数人步行距离可改善。出现静息痛、溃疡或肢体突然发凉须紧急就诊。',
      },
      pad_revasc: {
        title: '跛行影响生活 → 血运重建',
        end: true,
        level: 'amber',
        rec: '局限性或主髂动脉病变行腔内治疗（球囊或支架）。长段复杂的股腘动脉或多节段病变，个体化选择旁路（首选自体大隐静脉）或腔内治疗，可参考 BEST-CLI 试验（其对象为肢体威胁性缺血）。继续药物治疗和运动。',
      },
      pad_salvage: {
        title: 'CLTI → 尽早重建保肢',
        end: true,
        level: 'red',
        rec: '尽早血运重建以保肢：有良好自体静脉者行旁路，或行腔内治疗。同时处理创面、控制感染，深部脓肿或湿性坏疽急诊引流清创。无法重建也无法保肢时截肢。',
      },
      pad_acute: {
        title: '急性缺血 → 急诊重建',
        end: true,
        level: 'red',
        rec: '无禁忌者立即用普通肝素抗凝，急请血管外科：导管溶栓或机械取栓，或手术取栓、旁路。按 Rutherford 分级判断肢体活力：已有运动障碍（IIb 级）须立即开通，不等待缓慢的溶栓；不可逆（III 级）则截肢。再灌注后警惕骨筋膜室综合征和高钾血症。',
      },
    },
  },
];
