import type { Pathway } from '#/content/pathways/types';

export const NEUROVASCULAR_SURGERY_PATHWAYS: readonly Pathway[] = [
  {
    key: 'surg_aneurysm',
    title: '颅内动脉瘤·观察 vs 夹闭 vs 栓塞',
    specialty: '外科术式决策 / 神经外科 / 介入',
    summary:
      '颅内动脉瘤（脑动脉瘤）破裂者尽早处理，未破裂低危者影像随访，高危者按部位、形态和年龄选择介入栓塞或开颅夹闭。',
    updated: 'AHA/ASA / ISAT',
    refs: [{ cite: 'AHA/ASA 未破裂颅内动脉瘤处理指南；ISAT 试验（弹簧圈栓塞与夹闭的比较）' }],
    start: 'an0',
    nodes: {
      an0: {
        title: '是否破裂 + 破裂风险',
        q: '是否已破裂？未破裂者按大小、部位和症状（PHASES 因素）评估，风险如何？',
        options: [
          { label: '已破裂（蛛网膜下腔出血）', to: 'an_ruptured' },
          { label: '未破裂，低危（<7 mm、前循环、形态规则，且无其他危险因素）', to: 'an_watch' },
          { label: '未破裂，高危（≥7 mm、后循环、形态不规则或有子囊、有症状、增大、有家族史或年轻）', to: 'an_method' },
        ],
      },
      an_ruptured: {
        title: '已破裂 → 尽早闭塞动脉瘤',
        end: true,
        level: 'red',
        rec: '在 24–72 小时内处理动脉瘤以防再出血，越早越好，争取 24 小时内完成；两种方法均适合时首选弹簧圈栓塞；有占位性脑内血肿者急诊夹闭并清除血肿。尼莫地平口服，成人 60 mg，每 4 小时一次，共 21 天，并监测脑血管痉挛。控制血压、逆转抗凝，急性脑积水行脑室外引流。',
      },
      an_watch: {
        title: '未破裂低危 → 影像随访',
        end: true,
        level: 'amber',
        rec: '定期影像随访，控制危险因素（血压、戒烟、限酒）。增大、形态改变或出现症状时重新评估；突发剧烈头痛或新发动眼神经麻痹须立即急诊。',
      },
      an_method: {
        title: '栓塞还是夹闭',
        q: '哪种方法更适合这个动脉瘤和这位患者？',
        options: [
          { label: '血管内栓塞，必要时加支架或血流导向装置（后循环、海绵窦段、高龄或合并症多）', to: 'an_coil' },
          { label: '显微夹闭（宽颈、大脑中动脉、分支多、年轻且追求持久）', to: 'an_clip' },
        ],
      },
      an_coil: {
        title: '血管内栓塞',
        end: true,
        level: 'amber',
        rec: '弹簧圈栓塞，必要时辅以支架或血流导向装置（需双联抗血小板）。术后影像随访有无复发。新发动眼神经麻痹或警示性头痛提示即将破裂，应紧急处理。',
      },
      an_clip: {
        title: '开颅夹闭',
        end: true,
        level: 'amber',
        rec: '开颅显微夹闭，闭塞持久，复发率低。新发动眼神经麻痹或警示性头痛提示即将破裂，应紧急处理。',
      },
    },
  },
  {
    key: 'surg_ich',
    title: '自发性脑出血·内科 vs 手术清除',
    specialty: '外科术式决策 / 神经外科 / 急诊',
    summary:
      '脑出血（脑溢血）中小脑出血较大或有压迫者急诊清除，幕上血肿占位明显或恶化者急请神经外科，稳定者内科治疗，脑室出血伴脑积水行脑室外引流。',
    updated: 'AHA/ASA / STICH-MISTIE',
    refs: [{ cite: 'AHA/ASA 自发性脑出血指南；STICH、STICH II、MISTIE III 试验' }],
    start: 'ich0',
    nodes: {
      ich0: {
        title: '部位 + 体积与占位 + 意识',
        q: '出血在什么部位？体积和占位效应如何？意识如何，是否在恶化？',
        options: [
          { label: '小脑出血 >3 cm，或伴脑干受压、脑积水、神经功能恶化', to: 'ich_cerebellar' },
          { label: '幕上血肿（脑叶或深部），占位效应明显或病情恶化', to: 'ich_lobar' },
          { label: '幕上血肿小到中等量，或小脑血肿 ≤3 cm，病情稳定', to: 'ich_medical' },
          { label: '脑室出血伴梗阻性脑积水', to: 'ich_drain' },
        ],
      },
      ich_cerebellar: {
        title: '小脑出血 → 急诊清除',
        end: true,
        level: 'red',
        rec: '急诊清除血肿（体积 ≥15 mL 也是指征），单纯脑室引流不能代替。同时控制血压、立即逆转抗凝。',
      },
      ich_lobar: {
        title: '占位明显或恶化 → 急请神经外科',
        end: true,
        level: 'red',
        rec: '立即请神经外科，个体化决定清除血肿或去骨瓣减压；进行性恶化或脑疝时急诊手术挽救生命。同时控制血压和颅内压、逆转抗凝，并用 CTA 排查血管病变。',
      },
      ich_medical: {
        title: '稳定的血肿 → 内科治疗',
        end: true,
        level: 'amber',
        rec: '尽早平稳降压（收缩压 150–220 mmHg 者目标 140 mmHg，避免低于 130 mmHg；>220 mmHg 者在持续监测下静脉降压，避免骤降），纠正凝血障碍或逆转抗凝，控制颅内压。严密观察并复查 CT，脑叶出血者用 CTA 排查血管病变；血肿量大或扩大、中线明显移位、意识下降或出现脑积水时，立即请神经外科评估血肿清除、去骨瓣减压或引流。',
      },
      ich_drain: {
        title: '脑室出血伴脑积水 → 脑室外引流',
        end: true,
        level: 'red',
        rec: '急诊脑室外引流，同时纠正凝血障碍、控制血压。必要时脑室内溶栓，须先确认出血已稳定，并排除未处理的动脉瘤和血管畸形。',
      },
    },
  },
  {
    key: 'surg_avm',
    title: '脑动静脉畸形·手术/栓塞/放射外科',
    specialty: '外科术式决策 / 神经外科',
    summary:
      '脑动静脉畸形（脑血管畸形）破裂者先处理血肿再根治，未破裂者按 Spetzler-Martin 分级：I–II 级显微切除，III 级综合治疗，IV–V 级多观察。',
    updated: 'AHA / ASA',
    refs: [
      { cite: 'AHA/ASA 脑动静脉畸形处理要点' },
      { cite: 'Spetzler-Martin 分级；ARUBA 试验（未破裂脑动静脉畸形）' },
    ],
    start: 'av0',
    nodes: {
      av0: {
        title: '是否出血 + Spetzler-Martin 分级',
        q: '是否出过血？Spetzler-Martin 几级？',
        options: [
          { label: '已破裂出血', to: 'av_ruptured' },
          { label: '未破裂，I–II 级', to: 'av_low' },
          { label: '未破裂，III 级', to: 'av_middle' },
          { label: '未破裂，IV–V 级', to: 'av_high' },
        ],
      },
      av_ruptured: {
        title: '已破裂 → 急性期处理后根治',
        end: true,
        level: 'red',
        rec: '急性期先处理血肿和颅内压，危及生命的血肿急诊清除。稳定后按分级根治：显微手术、栓塞、放射外科或联合治疗。',
      },
      av_low: {
        title: 'I–II 级 → 显微切除',
        end: true,
        level: 'amber',
        rec: '可行显微手术切除，栓塞作为辅助。须与内科治疗权衡：ARUBA 试验中，未破裂者接受干预后早期卒中或死亡更多。',
      },
      av_middle: {
        title: 'III 级 → 个体化综合治疗',
        end: true,
        level: 'amber',
        rec: '由多学科个体化组合显微手术、栓塞和放射外科，并与保守观察的风险权衡。',
      },
      av_high: {
        title: 'IV–V 级 → 多观察',
        end: true,
        level: 'amber',
        rec: '治疗风险高，多数观察。有症状或有高危特征者可行部分治疗；小而深的病灶可行放射外科。突发头痛、抽搐或神经功能缺损须急诊。',
      },
    },
  },
  {
    key: 'surg_brain_avm',
    title: '脑动静脉畸形（AVM）·Spetzler-Martin 分级与治疗',
    specialty: '外科术式决策 / 神经外科 / 介入',
    summary:
      '脑动静脉畸形破裂者倾向根治，未破裂 I–II 级首选显微手术，III 级综合治疗，IV–V 级多保守；小或深的病灶可行放射外科，栓塞多作辅助。',
    updated: 'ARUBA / Spetzler-Martin',
    refs: [{ cite: 'Spetzler-Martin 分级；ARUBA 试验' }],
    start: 'av0',
    nodes: {
      av0: {
        title: '是否出血 + Spetzler-Martin 分级',
        q: '是否出过血？按大小、功能区和深静脉引流，Spetzler-Martin 几级？',
        note: '畸形血管团 <3 cm 计 1 分，3–6 cm 计 2 分，>6 cm 计 3 分；位于功能区加 1 分；有深静脉引流加 1 分。总分 1–5 分即 I–V 级。',
        options: [
          { label: '已破裂出血', to: 'av_ruptured' },
          { label: '未破裂，I–II 级', to: 'av_low' },
          { label: '未破裂，III 级', to: 'av_middle' },
          { label: '未破裂，IV–V 级', to: 'av_high' },
        ],
      },
      av_ruptured: {
        title: '已破裂 → 倾向根治',
        end: true,
        level: 'red',
        rec: '先处理血肿和颅内高压，危及生命的血肿急诊清除。再出血风险高，倾向于根治（显微手术、栓塞、放射外科或联合），常先栓塞再切除。',
      },
      av_low: {
        title: 'I–II 级 → 首选显微手术',
        end: true,
        level: 'amber',
        rec: '首选显微手术，也可栓塞或放射外科。ARUBA 试验发现干预有早期危害（卒中或死亡增多），应与患者共同决定干预还是保守治疗。',
      },
      av_middle: {
        title: 'III 级 → 个体化综合治疗',
        end: true,
        level: 'amber',
        rec: '由多学科个体化组合显微手术、栓塞和放射外科，并与保守观察的风险权衡。',
      },
      av_high: {
        title: 'IV–V 级 → 多保守随访',
        end: true,
        level: 'amber',
        rec: '多数保守随访，或针对高危特征（伴发动脉瘤、引流静脉狭窄）行部分治疗。突发头痛、抽搐或神经功能缺损须急诊。',
      },
    },
  },
];
