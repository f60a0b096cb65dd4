/*
 * Encodes the choice between surgery, observation and stepped medical care for intracranial
 * haematomas and refractory raised pressure after head injury. Clot size, midline shift,
 * consciousness, pupils and intracranial pressure are weighed together in one start question per
 * entry, and the selected option's to names the final node. Observation nodes are final as well,
 * so their rec must itself state what triggers surgery or an urgent neurosurgical call; no link
 * leads back to the start. The same thresholds occur in labels, summaries and rec text, so a
 * changed cut-off has to be changed in each place.
 */
import type { Pathway } from '#/content/pathways/types';

/**
 * Boundary values decide the route. In edh0 observation needs five findings together: 28 cm³, 16
 * mm thick, 3 mm shift, GCS 14 and no deficit fails on thickness alone and goes to edh_between if
 * stable, as does exactly 30 cm³. In sdh0 exactly 10 mm with 5 mm shift still counts as thin, but
 * a GCS fall from 13 to 11 is 2 points and leads to sdh_coma, whose rec then asks for repeat CT
 * because 11 is ≥9. In dc0 a pressure of 22 mmHg for 20 minutes with treatment steps left goes to
 * dc_medical. Only surg_csdh sets evidenceClass, matching its refs text.
 */
export const HEAD_INJURY_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_csdh',
    title: '慢性硬膜下血肿·观察 vs 钻孔引流',
    specialty: '外科术式决策 / 神经外科',
    summary: '慢性硬膜下血肿（慢性硬脑膜下血肿）有症状或较厚者钻孔引流，薄而无症状者观察，急性恶化或脑疝者急诊清除。',
    updated: '教学路径 / 证据不足',
    refs: [{ cite: '本路径为教学路径（钻孔引流、脑膜中动脉栓塞），尚无学会指南作为依据。' }],
    start: 'cs0',
    nodes: {
      cs0: {
        title: '症状 + 厚度与中线移位 + 急性恶化',
        q: '有无症状？血肿多厚，中线移位多少？有无急性恶化？',
        options: [
          { label: '有症状（头痛、局灶缺损、认知改变），或血肿厚且中线明显移位', to: 'cs_burr' },
          { label: '无症状，血肿薄（一般 <10 mm），无明显占位效应', to: 'cs_watch' },
          { label: '急性恶化或脑疝', to: 'cs_emerg' },
        ],
      },
      cs_burr: {
        title: '有症状或血肿厚 → 钻孔引流',
        end: true,
        level: 'amber',
        rec: '尽快钻孔并留置闭式引流，可辅以脑膜中动脉栓塞减少复发。术前停用并酌情逆转抗栓药物；意识下降时急诊手术。',
      },
      cs_watch: {
        title: '薄而无症状 → 观察',
        end: true,
        level: 'green',
        rec: '观察并复查 CT，重新评估抗栓药物的使用。血肿增大，或出现头痛加重、嗜睡、肢体无力时立即就诊，评估手术。',
      },
      cs_emerg: {
        title: '恶化或脑疝 → 急诊清除',
        end: true,
        level: 'red',
        rec: '急诊清除血肿，同时纠正凝血障碍、逆转抗凝。术前保护气道，脑疝时用渗透性药物降颅压过渡。',
      },
    },
    evidenceClass: 'teaching',
  },
  {
    key: 'surg_acute_edh',
    title: '急性硬膜外血肿·手术清除 vs 观察',
    specialty: '外科术式决策 / 神经外科 / 创伤',
    summary:
      '急性硬膜外血肿 >30 cm³，或昏迷伴瞳孔不等大、正在恶化者急诊开颅，五项保守条件俱备者严密观察，介于其间者倾向手术。',
    updated: 'BTF 外科 TBI 指南',
    refs: [{ cite: '脑外伤基金会（BTF）颅脑创伤外科治疗指南：急性硬膜外血肿' }],
    start: 'edh0',
    nodes: {
      edh0: {
        title: '体积 + 厚度与中线移位 + GCS 与瞳孔',
        q: '血肿体积多大？厚度和中线移位多少？格拉斯哥昏迷评分（GCS）、瞳孔和局灶体征如何？',
        options: [
          { label: '体积 >30 cm³，不论 GCS', to: 'edh_large' },
          { label: 'GCS <9（昏迷）伴瞳孔不等大，或意识、瞳孔、局灶体征正在恶化', to: 'edh_coma' },
          { label: '体积 <30 cm³、厚度 <15 mm、中线移位 <5 mm、GCS >8 且无局灶缺损，五项俱备', to: 'edh_watch' },
          { label: '介于上述界值之间，病情稳定', to: 'edh_between' },
        ],
      },
      edh_large: {
        title: '>30 cm³ → 急诊开颅',
        end: true,
        level: 'red',
        rec: '不论 GCS 多少，血肿 >30 cm³（30 mL）即急诊清除，应开颅而非仅钻孔。同时纠正凝血障碍、逆转抗凝。',
      },
      edh_coma: {
        title: '昏迷伴瞳孔不等大或正在恶化 → 立即手术',
        end: true,
        level: 'red',
        rec: '尽快开颅清除血肿，从恶化到手术的时间最为关键。同时保护气道、用渗透性药物降颅压、逆转抗凝，均不得延误手术。',
      },
      edh_watch: {
        title: '五项俱备 → 严密观察',
        end: true,
        level: 'amber',
        rec: '在有神经外科的中心严密观察意识和瞳孔，连续复查 CT（首次在伤后 6–8 小时内），纠正凝血障碍。血肿增大或神经功能恶化立即手术。颞部、后颅窝血肿体积不大也可迅速恶化，手术指征应放宽。',
      },
      edh_between: {
        title: '临界而稳定 → 倾向手术',
        end: true,
        level: 'amber',
        rec: '倾向于手术，立即请神经外科个体化决定。一旦意识下降、瞳孔改变、出现局灶缺损或血肿增大，立即开颅。同时纠正凝血障碍。',
      },
    },
  },
  {
    key: 'surg_acute_sdh',
    title: '急性硬膜下血肿·手术清除 vs 观察',
    specialty: '外科术式决策 / 神经外科 / 创伤',
    summary: '急性硬膜下血肿厚度 >10 mm 或中线移位 >5 mm 者急诊开颅，血肿薄但恶化者急请神经外科，薄而稳定者严密观察。',
    updated: 'BTF 外科 TBI 指南 / RESCUE-ASDH',
    refs: [{ cite: '脑外伤基金会（BTF）颅脑创伤外科治疗指南：急性硬膜下血肿；RESCUE-ASDH 试验' }],
    start: 'sdh0',
    nodes: {
      sdh0: {
        title: '厚度与中线移位 + GCS 变化 + 瞳孔与颅内压',
        q: '血肿多厚，中线移位多少？GCS 如何变化？瞳孔和颅内压（ICP）如何？',
        options: [
          { label: '厚度 >10 mm 或中线移位 >5 mm，不论 GCS', to: 'sdh_thick' },
          {
            label: '血肿薄（≤10 mm、移位 ≤5 mm），但伤后 GCS 下降 ≥2 分、瞳孔不等大或散大固定，或昏迷且 ICP >20 mmHg',
            to: 'sdh_coma',
          },
          { label: '血肿薄，病情稳定，瞳孔正常，ICP 可控', to: 'sdh_watch' },
        ],
      },
      sdh_thick: {
        title: '血肿厚或移位明显 → 急诊开颅',
        end: true,
        level: 'red',
        rec: '不论 GCS 多少，尽快大骨瓣开颅清除血肿；脑肿胀严重时去骨瓣减压。昏迷者监测颅内压。同时纠正凝血障碍、逆转抗凝。',
      },
      sdh_coma: {
        title: '血肿薄但恶化 → 急请神经外科',
        end: true,
        level: 'red',
        rec: '昏迷者急诊清除血肿并监测颅内压。GCS ≥9 者立即复查 CT，排除癫痫发作和镇静影响，血肿增大或占位加重即手术。同时保护气道、降颅压、逆转抗凝。',
      },
      sdh_watch: {
        title: '薄而稳定 → 严密观察',
        end: true,
        level: 'amber',
        rec: '严密观察并连续复查 CT，停用并酌情逆转抗栓药物；有局灶缺损者立即请神经外科，GCS <9 者监测颅内压。厚度 >10 mm 或移位 >5 mm 时立即手术；GCS 下降 ≥2 分、瞳孔改变或颅内压 >20 mmHg 时急请神经外科。老年人低能量损伤者，可待血肿转为慢性后行创伤较小的引流。',
      },
    },
  },
  {
    key: 'surg_decompressive_craniectomy',
    title: '难治性颅高压·去骨瓣减压指征',
    specialty: '外科术式决策 / 神经外科 / 创伤 / 重症',
    summary:
      '颅脑外伤后颅内高压经一、二线治疗仍 >25 mmHg 者去骨瓣减压，早期弥漫性损伤不提前手术，清除血肿时脑肿胀明显者一期去骨瓣。',
    updated: 'RESCUEicp / DECRA / BTF',
    refs: [{ cite: 'RESCUEicp、DECRA 试验；脑外伤基金会（BTF）重型颅脑创伤指南' }],
    start: 'dc0',
    nodes: {
      dc0: {
        title: '颅内压与时长 + 阶梯治疗 + 占位',
        q: '颅内压（ICP）多高，持续多久？一、二线治疗是否已用尽？有无需清除的占位？',
        note: '一线：镇静镇痛、抬高床头、控制通气和体温、渗透治疗、脑室外引流。二线：加强渗透治疗、肌松、短时轻度过度通气，直至亚低温或巴比妥类药物。',
        options: [
          { label: '经一、二线治疗，ICP 仍 >25 mmHg 并持续 1–12 小时', to: 'dc_last' },
          { label: '早期弥漫性损伤，ICP 仅中度升高（>20 mmHg 超过 15 分钟），阶梯治疗未用尽', to: 'dc_medical' },
          { label: '有需清除的硬膜下或脑内血肿，伴明显脑肿胀', to: 'dc_primary' },
        ],
      },
      dc_last: {
        title: '难治性颅高压 → 去骨瓣减压',
        end: true,
        level: 'red',
        rec: '作为最后一级治疗，行去骨瓣减压（骨瓣 12–15 cm）加硬膜扩大成形。手术降低死亡率，但遗留重度残疾或植物状态的患者增多，须与家属共同决定。',
      },
      dc_medical: {
        title: '阶梯未用尽 → 升级内科治疗',
        end: true,
        level: 'amber',
        rec: '不做早期去骨瓣减压（DECRA 试验中功能结局更差），逐级加强内科治疗并维持脑灌注压。复查 CT 排除新发血肿；出现脑疝征象，或治疗用尽后颅内压仍 >25 mmHg 时，立即重新评估手术。',
      },
      dc_primary: {
        title: '血肿伴脑肿胀 → 一期去骨瓣',
        end: true,
        level: 'red',
        rec: '急诊清除血肿，同时一期去骨瓣减压，骨瓣不回置，日后再行颅骨成形。',
      },
    },
  },
];
