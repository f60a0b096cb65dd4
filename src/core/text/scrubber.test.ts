import { expect, test } from 'vitest';
import { PHI_MASK, redactPhi, scrubPhi } from './scrubber';

test.each([
  ['患者：张三，男', '患者：〔已隐去〕，男', 1],
  ['患者：男，45岁', '患者：男，45岁', 0],
  ['患者：3个月，女', '患者：3个月，女', 0],
  ['患者姓名 : 张三 住院号:A-12.3', '患者姓名 : 〔已隐去〕 住院号:〔已隐去〕', 2],
  ['手机号码：13800000001', '手机号码：〔已隐去〕', 1],
  ['姓名：〔已隐去〕', '姓名：〔已隐去〕', 0],
  [`地址：${'路'.repeat(41)}`, '地址：〔已隐去〕路', 1],
  ['id：7', 'id：7', 0],
  // Neighbours that share the one character between them.
  ['电13800000001，13900000002打', '电〔已隐去〕，〔已隐去〕打', 2],
  ['138000000012和12800000001', '138000000012和12800000001', 0],
  ['证11010119900307123X。', '证〔已隐去〕。', 1],
  ['患者 王小明，男', '患者〔已隐去〕，男', 1],
  ['患者王某，', '患者王某，', 0],
  ['患者张三男45岁', '患者〔已隐去〕男45岁', 1],
  ['患者高热，家属李四', '患者高热，家属〔已隐去〕', 1],
  ['王先生李女士', '某先生李女士', 1],
  ['信 a.b+c@x-y.com.cn 收', '信 〔已隐去〕 收', 1],
  ['卡6222000000000000，6222000000000000.5', '卡〔已隐去〕，6222000000000000.5', 1],
  ['出生年月：1990年5月', '出生年月：〔已隐去〕月', 1],
  ['生于1990-05-12', '生于〔已隐去〕', 1],
  ['12床、3 床', '某床、某床', 2],
  ['12床旁，1234床，0.5床', '12床旁，1234床，0.5床', 0],
])('%s', (input, text, count) => {
  expect(scrubPhi(input)).toEqual({ text, count });
});

test('a pasted report loses labelled values and numbers alone', () => {
  expect(redactPhi('患者王小明，电话13800000001，12床')).toEqual({
    text: '患者王小明，电话〔已隐去〕，12床',
    count: 1,
  });
  expect(redactPhi(undefined)).toEqual({ text: '', count: 0 });
});

test.each([
  'eGFR<30 的患者：禁用二甲双胍',
  '患者：胸痛 3 小时',
  '在管患者：0.5岁；本班患者：肌酐 400',
  '老年患者：常规量 用法：口服',
  '肾功能不全患者：黄芪，慎用',
  '哮喘患者应禁用。',
  '患者白蛋白 25 g/L',
  '患者房颤，男，70岁',
  '患者高血压，70岁',
  '患者：高热 处理：物理降温',
  '促进患者康复，女儿陪同。',
  '待患者苏醒，拔管',
  '患者常见于男性，患者应在 50 岁开始筛查，患者包括 65 岁以上者',
  '房颤，男，70岁；高龄女性，85岁',
  '住院号： 科室：骨科',
  '急救电话 120，床位 30 张',
  'PMID: 28240562，5 mg TID：饭后，IDH1-R132H 突变',
  '多发生于 24-72 小时',
  '姓名 性别 年龄 住址 联系方式',
  '姓名：*** 性别：男',
])('clinical wording stays: %s', text => {
  expect(scrubPhi(text)).toEqual({ text, count: 0 });
});

/** What stands in «» is masked, and nothing else. */
function expectMasked(scrubber: typeof scrubPhi, marked: string) {
  const text = marked.replace(/«.*?»/g, PHI_MASK);
  expect(scrubber(marked.replace(/[«»]/g, ''))).toEqual({ text, count: marked.split('«').length - 1 });
  expect(scrubber(text)).toEqual({ text, count: 0 });
}

test.each([
  '患者：«于建国» 科室：骨科',
  '受检者: «欧阳明华»/女',
  '（患者：«王建国»）病人：«王芳»性别：女',
  '老年患者：«于建国»，男',
  '（住院号：«20260451»）示腺癌',
  '住院号 «20260451»，门诊号«MZ-0451»，病理号（«408213»），病案号为«２０２６０４»',
  '住院号：ID：«12345»，床号 «加3»，床位：«12»',
  '姓 名：«王建国» 住　院　号：«20260451»',
  '**住院号：** «20260451» **姓名**：**«王建国»**',
  '姓名：«王　芳» 联系人：«王» 男',
  '| 姓名 | «王建国» | 住址 | «杭州市西湖区文三路1号» | 样本号 | «8801» |',
  '【姓名】«于月»【住址】«河北省某村»【电话】«88886666»',
  '电话：«138 1234 5678»，«138-1234-5678»，«+8613812345678»，«+86 138 1234 5678»',
  '«010-88886666»、«0571 8888666»、«(010)88886666»',
  '身份证 «110101 19900307 123X»',
  '«李秀兰»女67岁',
  '«李秀兰»，女性，67岁',
  '主诉：«李秀兰» 67 岁 老年女性',
  '«阿依古丽·买买提»（女，45岁）',
])('the first stage masks %s', marked => expectMasked(redactPhi, marked));

test.each([
  '患者«王建国»因胸闷入院，家属«王芳»主因担心来院',
  '患者«于建国»，男',
  '患者«张月琴»，女',
  '患儿«白小天»（3岁）',
  '患者«热依汗·吐尔逊»因腹痛入院',
  '家属«王芳»«13812345678»',
  '出生日期 «19610307»，出生于«1961年3月7日»',
])('the second stage masks %s', marked => expectMasked(scrubPhi, marked));

test('a name goes with its bed', () => {
  expect(scrubPhi('12床王建国，肺炎；3床白细胞 12')).toEqual({ text: '某床〔已隐去〕，肺炎；某床白细胞 12', count: 3 });
});

test.each([' ', '*', 'a', '1', '王', '王·', 'ID-'])('a long run of "%s" after a label does not hold it up', filler => {
  const run = filler.repeat(30_000);
  const start = performance.now();
  scrubPhi(['患者', '患者：', '姓名', '姓名：', '住院号', '生于', '12'].map(label => label + run).join('。'));
  expect(performance.now() - start).toBeLessThan(2000);
});
