import { select } from '#/tools/kit/fields';
import { interactivePage } from '#/tools/kit/interactivePage';
import { FOR_PHYSICIANS, FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { isAnyMissing } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';
import { MYELINATION_AGES, MYELINATION_SITES } from './myelinationTable';

const mriMyelin: ClinicalTool = {
  key: 'mri_myelin',
  name: 'MRI 髓鞘化进程评估（新生儿 / 婴儿期）',
  short: 'MRI 髓鞘化评估',
  icon: '🧠',
  group: '儿科',
  desc: '将早产儿、新生儿与婴儿的 MRI T1/T2 信号与正常髓鞘化里程碑对照，判断是否与年龄相符，识别髓鞘化延迟。',
  ...interactivePage('/mri-myelin', '请使用下方交互式评估工具'),
  note: `数据取自省级放射学会儿科学组关于儿科影像进展与辐射防护的专著，含正常髓鞘化时间表与逐月星级图（★ 正常婴儿均可见，☆ 部分可见）；另参 Barkovich 等（AJNR 1988）与 Barkovich 2005 年教科书。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

const brainMyelination: ClinicalTool = {
  key: 'brain_myelination',
  name: '脑髓鞘化进程评估（MRI）',
  short: '髓鞘化评估',
  icon: '🧠',
  group: '影像',
  desc: '按矫正胎龄或实际月龄，查询关键部位（内囊后肢、胼胝体压部与膝部、皮层下白质等）在 T1WI/T2WI 上的预期髓鞘化表现，辅助判断髓鞘化是否与年龄相符、是否应怀疑延迟。',
  inputs: [select('ageGroup', '年龄分组', MYELINATION_AGES), select('site', '查看部位', MYELINATION_SITES)],
  compute(v) {
    if (isAnyMissing(v.ageGroup, v.site)) return { error: '请选择年龄分组和查看部位' };
    const site = MYELINATION_SITES.find(({ code }) => code === v.site);
    if (!site) return { error: '未找到该部位数据' };
    const age = MYELINATION_AGES.find(({ code }) => code === v.ageGroup);
    if (!age) return { error: '该部位在所选年龄段暂无数据' };
    const { t1, t2, hint = '', level = 'ok' } = site.byAge[age.code];

    return {
      primary: {
        label: `${site.name} · ${age.label}`,
        value: `预期 T1：${t1.replace(/（[^）]*）|[，；].*/g, '')}`,
        unit: '',
      },
      level,
      lines: [
        line('T1WI 表现', t1),
        line('T2WI 表现', t2),
        ...lineIf(hint, '判读提示', hint),
        line(
          '总体方向',
          '髓鞘化由尾侧向头侧、由背侧向腹侧、由中央向外周推进，感觉通路先于运动通路；PLIC、脑干与小脑最早，额叶联络区白质最晚。',
        ),
      ],
      interpret:
        '本工具是正常髓鞘化影像进程的速查，不作诊断。实际判读须由有资质的放射科或儿科医师结合序列参数、双侧对称性、整体发育里程碑与临床病史作出。若明显偏离该年龄的预期表现（尤其 PLIC、脑干等早期髓鞘化区域延迟或缺失），应考虑髓鞘化延迟或脑白质病变，并请小儿神经科或遗传代谢科会诊。',
    };
  },
  note: '数据整理自 Rutherford《MRI of the Neonatal Brain》、Barkovich《Pediatric Neuroimaging》及髓鞘化时序的综述；为正常进程速查，不作诊断，供放射科、新生儿科与小儿神经科医师参考。',
};

const fetalBrainDev: ClinicalTool = {
  key: 'fetal_brain_dev',
  name: '胎儿脑沟脑回发育时序（解剖·超声·MRI）',
  short: '胎儿脑发育时序',
  icon: '🧠',
  group: '影像',
  desc: '按解剖、产前超声与胎儿 MRI 查询脑沟、脑回及关键结构的出现时间（外侧裂与岛盖化、顶枕沟、距状沟、扣带沟、中央沟、胼胝体、透明隔腔、侧脑室房部、小脑蚓部、嗅沟等），区分最早可见与稳定可见，并附各结构的临床意义与异常提示。',
  ...interactivePage('/tainao', '请使用下方交互式发育时序工具'),
  note: `参考 Toi 2004、Cohen-Sacher 2006、Chi 1977、Garel 2001（AJNR）、Barkovich 及 ISUOG 胎儿中枢神经系统超声实践指南；孕周均为范围，随检查方法与个体而异。${FOR_PHYSICIANS}`,
};

export const INFANT_BRAIN_DEVELOPMENT: readonly ClinicalTool[] = [mriMyelin, brainMyelination, fetalBrainDev];
