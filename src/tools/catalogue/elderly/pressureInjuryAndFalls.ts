import { scored, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const braden = pointScore({
  key: 'braden',
  name: 'Braden 压疮风险量表',
  short: 'Braden',
  icon: '🩹',
  group: '一般评估',
  desc: '评估住院/卧床患者压力性损伤（压疮）风险，6 个维度，6–23 分，分越低风险越高。',
  inputs: [
    select('sensory', '感觉感知', scored('完全受限(1)', '非常受限(2)', '轻度受限(3)', '无损害(4)')),
    select('moisture', '潮湿程度', scored('持续潮湿(1)', '经常潮湿(2)', '偶尔潮湿(3)', '很少潮湿(4)')),
    select('activity', '活动能力', scored('卧床(1)', '坐位(2)', '偶尔行走(3)', '经常行走(4)')),
    select('mobility', '移动能力', scored('完全不能(1)', '严重受限(2)', '轻度受限(3)', '不受限(4)')),
    select('nutrition', '营养摄取', scored('极差(1)', '可能不足(2)', '充足(3)', '良好(4)')),
    select('friction', '摩擦力与剪切力', scored('有问题(1)', '潜在问题(2)', '无明显问题(3)')),
  ],
  missing: '请完成 6 个维度评分',
  primary: 'Braden 总分',
  unit: '/23',
  bands: [
    { above: 16, level: 'info', text: '>16：高于' },
    { from: -Infinity, level: 'warn', text: '≤16：达到' },
  ],
  lines: (_, { text }) => [line('原始研究切点', `${text} Bergstrom 1987 风险切点`)],
  interpret:
    '六个分量表总分 6–23，分越低风险越高。Bergstrom 1987 原始研究以 16 分为风险切点；其他分层与切点因人群和机构规范而异。需随病情变化复评。',
  note: 'Bergstrom 1987（Nurs Res）。',
});

const morse = pointScore({
  key: 'morse',
  name: 'Morse 跌倒风险量表',
  short: 'Morse',
  icon: '🚶',
  group: '一般评估',
  desc: '评估住院患者跌倒风险的常用量表，6 项、0–125 分。',
  inputs: [
    select('history', '近 3 月跌倒史', scored('无(0)', '有(25)')),
    select('secondary', '>1 个医疗诊断（多重诊断）', scored('否(0)', '是(15)')),
    select('aid', '行走辅助', scored('无/卧床/护士帮助(0)', '拐杖/手杖/助行器(15)', '扶家具行走(30)')),
    select('iv', '静脉输液/肝素锁', scored('无(0)', '有(20)')),
    select('gait', '步态', scored('正常/卧床/轮椅(0)', '虚弱(10)', '受损(20)')),
    select('mental', '认知状态', scored('了解自身能力(0)', '高估能力/忘记限制(15)')),
  ],
  missing: '请完成 6 项评估',
  primary: 'Morse 评分',
  unit: '分',
  bands: [
    { from: 45, level: 'high', text: '高风险' },
    { from: 25, level: 'warn', text: '中风险' },
    { from: -Infinity, level: 'ok', text: '低风险' },
  ],
  lines: (_, { text }) => [line('风险分层', text)],
  interpret:
    '0–24 低风险（基础预防）、25–44 中风险（标准预防措施）、≥45 高风险（高风险防跌倒方案：警示标识、陪护、床栏、近护士站、如厕协助）。切点各机构略有差异。',
  note: '供医护参考；切点可按本机构方案调整。',
});

export const PRESSURE_INJURY_AND_FALLS: readonly ClinicalTool[] = [braden, morse];
