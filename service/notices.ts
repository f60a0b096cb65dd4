import { HOUR } from '#/core/time/durations';

export type Notice = {
  id: number;
  title: string;
  body?: string;
  path?: string;
  agentName?: string;
  createdAt: string;
  revoked?: boolean;
};

const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR).toISOString();

/** Oldest first. A revoked notice stays in the list, so that no other notice gets its id. */
export const notices: Notice[] = [
  {
    id: 1,
    title: '欢迎使用知识推送',
    body: '编辑部审核过的指南、文献速递与知识卡会出现在这里。',
    createdAt: hoursAgo(51),
  },
  {
    id: 2,
    title: '感染性休克：第 1 小时做什么',
    body: '新知识卡：测乳酸、留血培养、抗菌药物与补液的先后，以及前 6 小时盯哪些指标。',
    path: '/zhinengti/jizhen/1',
    agentName: '急诊重症',
    createdAt: hoursAgo(26),
  },
  {
    id: 3,
    title: '偶然发现的肺结节：多大随访，多久复查',
    path: '/zhinengti/yingxiang/1',
    agentName: '影像医生',
    createdAt: hoursAgo(2),
  },
];
