/*
 * Lists an interactive lab-report page as a catalogue entry: the entry itself calculates nothing
 * and only puts names and texts around what `interactivePage` supplies for `/jianyan`.
 */
import { interactivePage } from '#/tools/kit/interactivePage';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import type { ClinicalTool } from '#/tools/types';

/**
 * Order matters around the spread: `note` comes after it and so wins over a property of the same
 * name inside it.
 */
const labInterpreter: ClinicalTool = {
  key: 'lab_interpreter',
  name: '检验指标智能解读（化验单判读）',
  short: '检验指标解读',
  icon: '🧪',
  group: '检验解读',
  desc: '录入血常规、肝肾功能、电解质、血糖、血脂、炎症、甲状腺与凝血指标，逐项判定偏高、偏低或危急值；计算衍生指标（eGFR、阴离子间隙、白蛋白校正钙、Friedewald LDL、FIB-4 等），识别肝损伤模式、贫血类型与甲状腺功能模式；可切换成人/儿童参考范围，并可识别化验单照片或 PDF。',
  ...interactivePage('/jianyan', '请使用下方交互式判读工具'),
  note: `参考范围为成人常用值，各实验室不尽相同，以本院报告单的参考区间为准；数据在本机计算，不上传。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const REPORT_INTERPRETER: readonly ClinicalTool[] = [labInterpreter];
