import { setFlagsFromString } from 'node:v8';
import { scrubPhi } from '#/core/text/scrubber';
import { median } from './shared/median';

const LENGTH = 6000;
const ROUNDS = 21;

// The phone's JavaScript engine needs much longer for a regular expression than Node.js, because it neither compiles nor
// optimizes it. These settings make Node.js work like the phone.
setFlagsFromString('--regexp-interpret-all');
setFlagsFromString('--no-regexp-optimization');

const SECTION = `患者王建国，男，67岁，12床，住院号：ZY2026-0451。检查项目：胸部 CT 平扫+增强。
影像所见：胸廓对称，气管居中。右肺下叶见斑片状高密度影，边界不清，大小约 3.2 cm×2.1 cm；左肺上叶见磨玻璃结节，直径约 6 mm。
纵隔淋巴结无肿大。心影增大，主动脉壁钙化；双侧胸腔少量积液。扫描所及：肝右叶囊肿，胆囊结石，左肾结石。
诊断意见：1. 右肺下叶炎症，建议抗感染治疗后复查；2. 左肺上叶磨玻璃结节，建议 6 个月后复查；3. 双侧胸腔积液。
报告医师：李秀兰　审核医师：张伟　报告日期：2026-05-21
`;
const report = SECTION.repeat(Math.ceil(LENGTH / SECTION.length)).slice(0, LENGTH);

const times = Array.from({ length: ROUNDS }, () => {
  const start = performance.now();
  scrubPhi(report);
  return performance.now() - start;
});

console.log(`hiding names in a report of ${LENGTH} characters: ${median(times).toFixed(1)} ms (goal: under 40 ms)`);
