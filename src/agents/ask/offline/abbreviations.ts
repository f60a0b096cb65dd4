/** What doctors type for a disease whose pathway or tree has another word in its title; one in a title needs no row. */
const ABBREVIATIONS: Readonly<Record<string, string>> = {
  ACS: '急性冠脉综合征',
  MI: '心肌梗死',
  AMI: '心肌梗死',
  UAP: '不稳定型心绞痛',
  HF: '心衰',
  AHF: '心衰',
  CHF: '心衰',
  ADHF: '心衰',
  HFREF: '心衰',
  HFPEF: '心衰',
  AF: '房颤',
  PAF: '房颤',
  AFL: '房扑',
  SVT: '室上速',
  PSVT: '室上速',
  AVNRT: '室上速',
  AVRT: '室上速',
  VF: '室颤',
  TDP: '尖端扭转',
  AVB: '房室传导阻滞',
  SSS: '心动过缓',
  CPR: '心肺复苏',
  PEA: '心脏骤停',
  OHCA: '心脏骤停',
  IHCA: '心脏骤停',
  IE: '感染性心内膜炎',
  TAAD: '主动脉夹层',
  ATAAD: '主动脉夹层',
  AAA: '腹主动脉瘤',
  PE: '肺栓塞',
  PTE: '肺栓塞',
  APE: '肺栓塞',
  VTE: '深静脉血栓',
  PAD: '下肢动脉硬化',

  CAP: '社区获得性肺炎',
  SCAP: '社区获得性肺炎',
  COPD: '慢阻肺',
  ALI: '急性呼吸窘迫综合征',
  OSA: '睡眠呼吸暂停',
  OSAHS: '睡眠呼吸暂停',

  GIB: '消化道出血',
  UGIB: '消化道出血',
  AUGIB: '消化道出血',
  EVB: '静脉曲张出血',
  EGVB: '静脉曲张出血',
  SAP: '急性胰腺炎',
  MSAP: '急性胰腺炎',
  AOSC: '急性胆管炎',
  ALF: '急性肝衰竭',
  HCC: '肝癌',

  ARF: '急性肾损伤',
  AUR: '尿潴留',
  BPH: '前列腺增生',
  HHNK: '高渗昏迷',
  HONK: '高渗昏迷',

  AIS: '缺血性卒中',
  CVA: '脑卒中',
  LVO: '脑梗，取栓',
  ICH: '脑出血',
  SICH: '脑出血',
  HICH: '脑出血',
  ASAH: '蛛网膜下腔出血',
  CVT: '静脉窦血栓',
  TBI: '颅脑损伤',
  BPPV: '眩晕',
  HSE: '疱疹性脑炎',
  GCA: '巨细胞动脉炎',

  SEPSIS: '脓毒症',
  SIRS: '脓毒症',
  TCA: '三环',
  PIH: '妊高症',
  HDP: '妊高症',
  PROM: '胎膜早破',
  PTL: '早产',
  PCOS: '多囊卵巢',
  AACG: '急性闭角型青光眼',
};

const LATIN_WORD = /(?<![A-Za-z])[A-Za-z]{2,}(?:-[A-Za-z]+)*/g;

const UNIT = /^(?:[mkµun]?g|[mdµu]?l|[mcµun]m|m?mol|mm?hg|cmh|min|iu|bpm|ph|meq|mosm)$/i;

/** Abbreviations in capitals, whatever the keyboard made of them, each with its term. */
export const spelledOut = (question: string): string =>
  question.replace(LATIN_WORD, word => {
    if (UNIT.test(word)) return word;
    const written = word.toUpperCase();
    const term = ABBREVIATIONS[written.replaceAll('-', '')];
    return term ? `${written} ${term}` : written;
  });
