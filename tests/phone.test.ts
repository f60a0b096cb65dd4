import { expect, test } from 'vitest';
import { openOnPhone } from './phone';

test('the first start asks for consent', async () => {
  const { errors } = await openOnPhone('/', '我是医务/科研人员，开始使用');
  expect(errors).toEqual([]);
});

const RECORD = JSON.stringify({ prefs: { acceptedDisclaimer: true, specialty: 'cardio' } });
const WORKBENCH = JSON.stringify({
  patients: [{ id: 'p', vitals: { k: '6.8' } }],
  cases: [{ id: 'c' }],
  projects: [{ id: 'r' }],
  activeId: 'p',
});

test.each([
  ['/', '全病区 SBAR 交班'],
  ['/patient/p', '严重高钾'],
  ['/case/c', '随访计划'],
  ['/cases', '病例库还是空的'],
  ['/project/r', '下一个节点'],
  ['/pack/img-night', '危急值通报'],
  ['/tools', '高频工具'],
  ['/agents', '全科医学科'],
  ['/agent/cardio', '填写床旁卡'],
  ['/agent/obgyn?tab=bedside', '患者卡'],
  ['/asks', '还没有问答记录'],
  ['/asks/cardio:1', '这条记录已删除'],
  ['/labs', '智能统计分析'],
  ['/me', '版本与更新'],
  ['/tool/egfr', '血肌酐'],
  ['/topic/msk', '个测量工具'],
  ['/pathway/pe_dx', '血流动力学'],
  ['/scene/sepsis', '脓毒症'],
  ['/pack/yeban', '晨间查房'],
  ['/list/pathways', '处理路径'],
  ['/search', '取消'],
  ['/history', '还没有计算记录'],
  ['/mytools', 'HEART'],
  ['/kb/1', '保存为长图'],
  ['/kb-edit/1', '加载中'],
  ['/lixian', '本机知识条目'],
  ['/notices', '还没有推送'],
  ['/square', '同行广场'],
  ['/post/renal-night', '加载中…'],
  ['/orbisca', '国内动态'],
  ['/orbisca/1', '加载中…'],
  ['/mine', '加载中…'],
  ['/compose', '加载中…'],
  ['/music', '曲库加载中'],
  ['/login', '忘记密码'],
  ['/specialty', '不选专业'],
  ['/agent/imaging?tab=qc', '开始质控'],
  ['/daily/1', '这条知识点不在本机'],
])('%s shows its screen', async (path, text) => {
  const { errors } = await openOnPhone(path, text, { 'qv.app.state.v1': RECORD, 'qv.workbench.v1': WORKBENCH });
  expect(errors).toEqual([]);
});

// Nothing but the bundler's inline requires keeps the other files from running (metro.config.js).
test.each([
  ['/tools', '高频工具', 0],
  ['/list/tools', '全部', 0],
  ['/list/pathways', '处理路径', 0],
  ['/tool/egfr', '血肌酐', 1],
  ['/pathway/pe_dx', '血流动力学', 1],
  ['/scene/sepsis', '脓毒症', 1],
])('%s runs no content but its own topic', async (path, text, files) => {
  const { topics } = await openOnPhone(path, text, { 'qv.app.state.v1': RECORD });
  expect(topics).toHaveLength(files);
});
