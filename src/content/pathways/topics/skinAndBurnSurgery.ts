/*
 * Holds four surgical decision trees as plain data: scar overgrowth, burns, skin melanoma and
 * pressure injuries. In each tree, start names the opening node, whose question offers options,
 * and the option's to string names the next node in the same nodes map. A node with end set to
 * true stops the path and carries a level and a rec in place of further options. All four trees
 * are one question deep, so the first answer already selects the final advice. Nothing here runs
 * or changes state; the links hold only while the to strings match the node keys exactly.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Adjoining options divide the range at stated edges: in melanoma, exactly 1 mm goes to ml_thin,
 * 1.5 mm and exactly 2 mm go to ml_middle, and anything above 2 mm goes to ml_thick. These limits
 * recur in the summary, labels, titles and rec texts, so change them together. Burn options can
 * overlap; bu_eschar is listed first and its rec also covers resuscitation, so a large burn with
 * circumferential eschar still gets both. The Parkland text works out as 4 × 70 kg × 30% = 8400
 * mL, 4200 within 8 hours of injury and 4200 over the next 16.
 */
export const SKIN_AND_BURN_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_keloid',
    title: '瘢痕疙瘩/增生性瘢痕·保守 vs 切除+辅助',
    specialty: '外科术式决策 / 整形外科 / 皮肤',
    summary:
      '瘢痕疙瘩和增生性瘢痕（疤痕增生）先用硅酮或压力治疗，活动期病灶内注射激素，难治或较大者切除，并加放疗或激素防止复发。',
    updated: '国际瘢痕共识',
    refs: [{ cite: '国际瘢痕管理临床建议' }],
    start: 'ke0',
    nodes: {
      ke0: {
        title: '瘢痕类型 + 既往治疗',
        q: '是增生性瘢痕还是瘢痕疙瘩？做过哪些治疗？',
        options: [
          { label: '增生性瘢痕或小的瘢痕疙瘩，尚未充分保守治疗', to: 'ke_conserve' },
          { label: '炎症活跃，以瘙痒或疼痛为主', to: 'ke_inject' },
          { label: '难治或较大的瘢痕疙瘩，保守治疗失败', to: 'ke_excise' },
        ],
      },
      ke_conserve: {
        title: '早期 → 保守治疗',
        end: true,
        level: 'green',
        rec: '一线保守治疗：硅酮贴片或凝胶、压力治疗、按摩、防晒，对早期或增生性瘢痕多数有效。瘢痕反复破溃或迅速增大者活检。',
      },
      ke_inject: {
        title: '活动期 → 病灶内注射',
        end: true,
        level: 'amber',
        rec: '病灶内注射糖皮质激素（如曲安奈德），必要时加 5-氟尿嘧啶或博来霉素（孕期、哺乳期禁用），可联合冷冻，通常需多个疗程。注意皮肤萎缩和色素改变；局部有感染时不注射。',
      },
      ke_excise: {
        title: '难治或较大 → 切除 + 辅助治疗',
        end: true,
        level: 'amber',
        rec: '手术切除，并加辅助治疗防止复发（术后放疗，或病灶内激素注射、压力治疗）。单纯切除常会复发，因此必须配合辅助治疗。孕妇不放疗，儿童及邻近甲状腺、乳腺处慎用放疗。',
      },
    },
  },
  {
    key: 'surg_burn',
    title: '烧伤·切痂植皮 + 焦痂切开',
    specialty: '外科术式决策 / 烧伤整形 / 急诊',
    summary:
      '烧伤（烫伤）环形焦痂压迫者紧急切开，大面积者按 Parkland 公式复苏并转烧伤中心，浅二度换药愈合，深二度和三度早期切痂植皮。',
    updated: 'ABA / ABLS',
    refs: [{ cite: '美国烧伤协会（ABA）及高级烧伤生命支持（ABLS）：烧伤救治、早期切痂植皮' }],
    start: 'bu0',
    nodes: {
      bu0: {
        title: '深度与面积 + 环形焦痂 + 复苏需要',
        q: '烧伤的深度和面积？有无环形焦痂压迫？是否严重到需要复苏？',
        options: [
          { label: '环形全层焦痂造成肢体缺血，或限制胸廓活动和通气', to: 'bu_eschar' },
          { label: '大面积或严重烧伤，需复苏并转烧伤中心', to: 'bu_major' },
          { label: '浅表（一度）或浅二度烧伤，可自行愈合', to: 'bu_dress' },
          { label: '深二度或三度（全层）烧伤', to: 'bu_graft' },
        ],
      },
      bu_eschar: {
        title: '环形焦痂压迫 → 急诊切开',
        end: true,
        level: 'red',
        rec: '急诊行焦痂切开减压，必要时切开筋膜，随后复查远端血运和通气。同时评估气道、液体复苏，并联系烧伤中心。',
      },
      bu_major: {
        title: '大面积烧伤 → 复苏 + 转诊',
        end: true,
        level: 'red',
        rec: '按 Parkland 公式复苏：伤后 24 小时乳酸林格液 4 mL × 体重（kg）× 二度及以上烧伤面积（%），一半在伤后 8 小时内输入，其余在随后 16 小时输入（ABLS 建议成人热力烧伤以 2 mL 代替 4 mL 起算）；按尿量调整（成人 0.5 mL/kg/h；<30 kg 儿童 1 mL/kg/h，另加含糖维持液），避免过量。评估气道，吸入性损伤者早期插管。保暖，转烧伤中心；稳定后分期切痂植皮。',
      },
      bu_dress: {
        title: '浅度 → 换药',
        end: true,
        level: 'green',
        rec: '换药，多数在 2 周内愈合，不需植皮；镇痛、预防感染（含破伤风）、保护创面。二度面积 ≥10%，累及面、手、足、会阴或大关节，或为电、化学烧伤、吸入性损伤者，转烧伤专科。2–3 周未愈合时重新评估深度。',
      },
      bu_graft: {
        title: '深度烧伤 → 早期切削痂植皮',
        end: true,
        level: 'amber',
        rec: '复苏稳定后早期切除坏死组织（削痂或切痂），行自体断层皮片移植。供皮区不足时先用异体皮或皮肤替代物暂时覆盖，以后再植皮。注意预防破伤风，环形烧伤须监测远端血运。',
      },
    },
  },
  {
    key: 'surg_melanoma',
    title: '皮肤黑色素瘤·切缘 + 前哨',
    specialty: '外科术式决策 / 整形 / 肿瘤',
    summary:
      '黑色素瘤按 Breslow 厚度定切缘（原位 0.5–1 cm，≤1 mm 为 1 cm，1–2 mm 为 1–2 cm，>2 mm 为 2 cm，深达筋膜），pT1b 或 pT2a 起行前哨淋巴结活检。',
    updated: 'NCCN / NICE',
    refs: [{ cite: 'NCCN、NICE 皮肤黑色素瘤指南：按 Breslow 厚度确定切缘' }],
    start: 'ml0',
    nodes: {
      ml0: {
        title: 'Breslow 厚度 + 溃疡与高危特征',
        q: 'Breslow 厚度多少？有无溃疡或其他高危特征？',
        options: [
          { label: '原位', to: 'ml_situ' },
          { label: 'Breslow ≤1 mm', to: 'ml_thin' },
          { label: 'Breslow 1–2 mm（>1 mm 且 ≤2 mm）', to: 'ml_middle' },
          { label: 'Breslow >2 mm', to: 'ml_thick' },
        ],
      },
      ml_situ: {
        title: '原位 → 切缘 0.5–1 cm',
        end: true,
        level: 'green',
        rec: '扩大切除，切缘 0.5–1 cm，深至筋膜表面。通常不需前哨淋巴结活检；最终病理发现浸润时，按厚度重新确定切缘和分期。',
      },
      ml_thin: {
        title: '≤1 mm → 切缘 1 cm',
        end: true,
        level: 'amber',
        rec: '扩大切除，切缘 1 cm，深达筋膜。pT1b 起（≥0.8 mm，或有溃疡），或有其他高危特征时，行前哨淋巴结活检。临床已有可疑淋巴结者先穿刺并做影像分期。',
      },
      ml_middle: {
        title: '1–2 mm → 切缘 1–2 cm + 前哨',
        end: true,
        level: 'amber',
        rec: '扩大切除，切缘 1–2 cm，深达筋膜，同期行前哨淋巴结活检以分期；阳性者评估辅助治疗。临床已有可疑淋巴结者先穿刺并做影像分期。',
      },
      ml_thick: {
        title: '>2 mm → 切缘 2 cm + 前哨',
        end: true,
        level: 'red',
        rec: '扩大切除，切缘 2 cm，深达筋膜，同期行前哨淋巴结活检。淋巴结阳性或高危者考虑辅助免疫治疗（PD-1 抑制剂）或靶向治疗（BRAF V600 突变者）。临床已有可疑淋巴结者先穿刺并做影像分期。',
      },
    },
  },
  {
    key: 'surg_pressure_ulcer',
    title: '压疮·分期保守 vs 皮瓣重建',
    specialty: '外科术式决策 / 整形 / 创面',
    summary:
      '压疮（褥疮、压力性损伤）I–II 期减压加敷料，III–IV 期先清创、控制感染，创面清洁且能耐受手术者行皮瓣重建，全身状况差者姑息保守治疗。',
    updated: 'NPUAP/EPUAP',
    refs: [{ cite: 'NPUAP/EPUAP/PPPIA 压力性损伤防治国际指南；皮瓣重建' }],
    start: 'pu0',
    nodes: {
      pu0: {
        title: '分期 + 创面 + 手术耐受',
        q: '压疮几期？创面状况如何？能否耐受手术？',
        options: [
          { label: 'I–II 期', to: 'pu_conserve' },
          { label: 'III–IV 期，肉芽清洁，能耐受手术', to: 'pu_flap' },
          { label: 'III–IV 期，有坏死或感染', to: 'pu_debride' },
          { label: '全身状况差或不能耐受手术', to: 'pu_palliate' },
        ],
      },
      pu_conserve: {
        title: 'I–II 期 → 保守治疗',
        end: true,
        level: 'green',
        rec: '减压（定时翻身、使用减压支撑面），湿性敷料，营养支持，控制感染，多数可愈合。局部呈深紫色或被焦痂覆盖者不属于 I–II 期，须按深部损伤评估。',
      },
      pu_flap: {
        title: '创面清洁 → 皮瓣重建',
        end: true,
        level: 'amber',
        rec: '切除潜行腔隙、滑囊和骨突，用肌皮瓣或筋膜皮瓣覆盖骨突部位。术前评估并治疗骨髓炎，改善营养；术后严格减压，防止复发。',
      },
      pu_debride: {
        title: '坏死或感染 → 先清创',
        end: true,
        level: 'amber',
        rec: '清创（锐性、酶学或生物清创），控制感染，减压并改善营养；创面肉芽清洁后再考虑重建。蜂窝织炎扩散、脓肿或脓毒症须紧急手术清创并全身用抗生素。足跟或缺血肢体上干燥、稳定且无感染的焦痂不清除。',
      },
      pu_palliate: {
        title: '不能手术 → 姑息保守治疗',
        end: true,
        level: 'amber',
        rec: '以减压、敷料、控制感染和疼痛为主的姑息保守治疗，同时改善营养、治疗基础疾病。',
      },
    },
  },
];
