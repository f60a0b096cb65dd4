/** Abbreviations of diseases, by their Chinese name. Those that stand in the title of a pathway are not needed here. */
const ABBREVIATIONS: Readonly<Record<string, string>> = {
  急性冠脉综合征: 'ACS',
  心肌梗死: 'MI AMI',
  不稳定型心绞痛: 'UAP',
  心衰: 'HF AHF CHF ADHF HFREF HFPEF',
  房颤: 'AF PAF',
  房扑: 'AFL',
  室上速: 'SVT PSVT AVNRT AVRT',
  室颤: 'VF',
  尖端扭转: 'TDP',
  房室传导阻滞: 'AVB',
  心动过缓: 'SSS',
  心肺复苏: 'CPR',
  心脏骤停: 'PEA OHCA IHCA',
  感染性心内膜炎: 'IE',
  主动脉夹层: 'TAAD ATAAD',
  腹主动脉瘤: 'AAA',
  肺栓塞: 'PE PTE APE',
  深静脉血栓: 'VTE',
  下肢动脉硬化: 'PAD',
  社区获得性肺炎: 'CAP SCAP',
  慢阻肺: 'COPD',
  急性呼吸窘迫综合征: 'ALI',
  睡眠呼吸暂停: 'OSA OSAHS',
  消化道出血: 'GIB UGIB AUGIB',
  静脉曲张出血: 'EVB EGVB',
  急性胰腺炎: 'SAP MSAP',
  急性胆管炎: 'AOSC',
  急性肝衰竭: 'ALF',
  肝癌: 'HCC',
  急性肾损伤: 'ARF',
  尿潴留: 'AUR',
  前列腺增生: 'BPH',
  高渗昏迷: 'HHNK HONK',
  缺血性卒中: 'AIS',
  脑卒中: 'CVA',
  '脑梗，取栓': 'LVO',
  脑出血: 'ICH SICH HICH',
  蛛网膜下腔出血: 'ASAH',
  静脉窦血栓: 'CVT',
  颅脑损伤: 'TBI',
  眩晕: 'BPPV',
  疱疹性脑炎: 'HSE',
  巨细胞动脉炎: 'GCA',
  脓毒症: 'SEPSIS SIRS',
  三环: 'TCA',
  妊高症: 'PIH HDP',
  胎膜早破: 'PROM',
  早产: 'PTL',
  多囊卵巢: 'PCOS',
  急性闭角型青光眼: 'AACG',
};

const TERM_BY_ABBREVIATION = new Map(
  Object.entries(ABBREVIATIONS).flatMap(([term, abbreviations]) =>
    abbreviations.split(' ').map(abbreviation => [abbreviation, term] as const),
  ),
);

const LATIN_WORD = /(?<![A-Za-z])[A-Za-z]{2,}(?:-[A-Za-z]+)*/g;

const UNIT = /^(?:[mkµun]?g|[mdµu]?l|[mcµun]m|m?mol|mm?hg|cmh|min|iu|bpm|ph|meq|mosm)$/i;

/** Writes Latin words in capitals, and adds the term after an abbreviation: "copd" becomes "COPD 慢阻肺". */
export const expandAbbreviations = (question: string): string =>
  question.replace(LATIN_WORD, word => {
    if (UNIT.test(word)) return word;
    const inCapitals = word.toUpperCase();
    const term = TERM_BY_ABBREVIATION.get(inCapitals.replaceAll('-', ''));
    return term ? `${inCapitals} ${term}` : inCapitals;
  });
