const RESEARCH = {
  noun: '课题',
  direction: '研究方向',
  design: '研究设计',
  target: '目标样本量',
  enrolled: '已入组',
  titleExample: '如 PCSK9 抑制剂对 ACS 后斑块逆转的真实世界研究',
  nextExample: '如 伦理委员会 11 月例会前提交修改稿',
  introHeading: '把课题从选题一路跟到发表',
  intro:
    '新建课题后按「选题与文献 → 方案设计 → 伦理与注册 → 数据/实验 → 统计分析 → 论文撰写 → 投稿修回 → 发表结题」推进，填目标样本量和已入组数看进度，设好下一个节点会到点提醒；每个阶段都可以一键问科研智能体，统计方法直接打开 Labs 工具。',
};

const PUBLIC_HEALTH: typeof RESEARCH = {
  noun: '项目',
  direction: '方向',
  design: '项目类型',
  target: '目标人数',
  enrolled: '已完成人数',
  titleExample: '如 辖区学校诺如聚集性疫情防控',
  nextExample: '如 周五前完成第二轮现场调查',
  introHeading: '把每个项目的进度和节点放在一处',
  intro:
    '新建项目后按「需求与现况 → 方案 → 审批培训 → 现场实施 → 数据 → 效果评价 → 报告 → 归档」推进，设好下一个节点会到点提醒。',
};

export const projectWording = (specId: string) => (specId === 'pubhealth' ? PUBLIC_HEALTH : RESEARCH);
