import { either } from '#/core/text/patterns';

/** Matches a word for a relative: 妻子 (wife), 女儿 (daughter). */
export const RELATIVE_PATTERN =
  '(?:[爸妈哥弟姐妹]|父亲|母亲|丈夫|妻子|老[公婆伴]|爱人|儿子|女儿|孙[子女]|奶奶|外[公婆])';

/**
 * These words may mean a relative or the patient: "爷爷82岁，跌倒" (grandfather, 82, fell). They mean the doctor's relative
 * only after 我 (my) or 同事 (colleague). 先生理盐水 (saline first) and 叔丁啡 (a drug) are excluded, because they only
 * begin like 先生 (husband) and 叔 (uncle).
 */
const RELATIVES_OR_PATIENT =
  '岳父母 岳父 岳母 父母 继父 继母 养父 养母 公公 婆婆 公婆 丈人 丈母娘 爷爷 姥姥 姥爷 先生(?!理) 老爷子 老头子 老太太 媳妇 女婿 嫂 闺女 姑娘 爹 娘 侄子 侄 外孙 外甥 对象 女朋友 男朋友 舅 姨 婶 叔(?!丁) 大伯 伯父 伯母 姑姑 姑父 姑妈'.split(
    ' ',
  );

/**
 * Matches a relative of the doctor, or of the doctor's colleague, friend or neighbour: "我表妹" (my cousin), "同事的老公" (a
 * colleague's husband). This relative is the person whom the question is about.
 */
export const DOCTORS_FAMILY_PATTERN = `(?:我们?|同事|朋友|邻居)家?(?:的?[大小老二三表堂前干亲]?${either(RELATIVE_PATTERN, ...RELATIVES_OR_PATIENT)}){1,3}`;
