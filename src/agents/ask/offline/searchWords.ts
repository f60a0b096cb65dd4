import { fragments } from '#/agents/archive/search';
import { CONTENT_WORDS } from '#/core/text/searchQuery';

/** A unit after a value, in any spelling. */
const UNIT =
  '(?:[毫微]?[克升]|[×x*]\\s*10(?:[⁹⁶¹²]+|\\^\\d+)?(?:\\/L)?|(?:k?g|[pnµμum]g|m?L|[µμum]mol|m?IU|U|mOsm|mmHg|cmH[₂2]O|bpm|[cm]m|ms)(?![A-Za-z])(?:\\/(?:d?L|kg|m[²2]|mL|min|h|d|天))*|次(?:\\/分)?|%|℃|°C|度|分钟?|小时|岁|天|周|个?月|年)';

/** Names of measured values, which the search leaves out: "SBP" (systolic pressure) would find a disease called SBP. */
const VALUE_NAME =
  '(?:(?:HR|BP|SBP|DBP|MAP|RR|SpO[₂2]|SaO[₂2]|FiO[₂2]|Pa?CO[₂2]|PaO[₂2]|HCO[₃3][⁻-]?|pH|PEEP|GCS|Hb|PLT|WBC|INR|Na[⁺+]?|K[⁺+]?|Cl[⁻-]?|Ca[²2]?[⁺+]*|T|Cr|CRP|PCT|ALT|AST|LVEF|EF|eGFR|BMI)|血[压糖钾钠]|收缩压|舒张压|心率|脉搏|呼吸(?:频率)?|体温|体重|身高|血氧|氧饱和度|肌酐|尿素|血小板|白蛋白|乳酸)';

const NUMBER = '[<>≥≤＜＞~～约]?\\s*\\d+(?:\\.\\d+)?(?:\\s*[/~～–-]\\s*\\d+(?:\\.\\d+)?)*';

const VALUE = new RegExp(
  `(?:(?<![A-Za-z])${VALUE_NAME}\\s*(?:[为是到:：=]|高达|只有)?\\s*)?(?<![A-Za-z₀-₉\\d-])${NUMBER}\\s*${UNIT}?`,
  'gi',
);
const NAME_OR_UNIT_ALONE = /(?<![A-Za-z])(?:HR|BP|SBP|DBP|MAP|RR|mmHg|bpm)(?![A-Za-z])|[毫微][克升]/gi;

const QUESTION_WORDS = new RegExp(
  `${CONTENT_WORDS.join('|')}|怎么[办样用配]?|为?什么(?:时候)?|多[少久快大]|哪[些种个]?|[几先再还能要该]|处理|治疗|剂量|第一个?|区[分别]|(?:危险)?分[级型期类层度]|严重程?度|标准|征象|检查|顺序|目标|指征|时机|识别|判定|评估|评分|报告|诊断|适应证|禁忌证?|测量|解读|指标|影像|超声|早期|急性期|原因|预防|启动|筛查|患者|[男女]性|病灶|药物|高危|提示|需要`,
  'g',
);

/** Words that are in many titles. A search for such a word alone would find too much. */
const TOO_BROAD =
  /^(?:发热|恶心|呕吐|嗜睡|手术|中毒|昏迷|妊娠期?|出血|头痛|重症|术后|儿童|住院|下一步|激素|疗程|起始|控制|随访|经验|排除|管理|准备|参数|并发症|减量|观察|原发|抗菌药|抗菌|新生儿|下降|急诊|临床)$/;

/** Returns the words by which calculators are searched. Measured values, units and question words are left out. */
export function searchWords(question: string): string[] {
  const topic = question.replace(VALUE, '，').replace(NAME_OR_UNIT_ALONE, '，').replace(QUESTION_WORDS, '，');
  return fragments(topic).filter(word => !TOO_BROAD.test(word));
}
