import { either } from '#/core/text/patterns';

/** Relatives, whom patients have and doctors too. */
export const RELATIVE_PATTERN =
  '(?:[爸妈哥弟姐妹]|父亲|母亲|丈夫|妻子|老[公婆伴]|爱人|儿子|女儿|孙[子女]|奶奶|外[公婆])';

/** A patient may be called so, too, or speak through them: "爷爷82岁，跌倒", "父母诉患儿3岁". */
const KIN_OR_PATIENT =
  '岳父母 岳父 岳母 父母 继父 继母 养父 养母 公公 婆婆 公婆 丈人 丈母娘 爷爷 姥姥 姥爷 先生(?!理) 老爷子 老头子 老太太 媳妇 女婿 嫂 闺女 姑娘 爹 娘 侄子 侄 外孙 外甥 对象 女朋友 男朋友 舅 姨 婶 叔(?!丁) 大伯 伯父 伯母 姑姑 姑父 姑妈'.split(
    ' ',
  );

/** "我妈", "我表妹", "我老婆的妈妈", "同事的老公": for whom a doctor asks himself, and no relative of a patient's. */
export const DOCTORS_FAMILY_PATTERN = `(?:我们?|同事|朋友|邻居)家?(?:的?[大小老二三表堂前干亲]?${either(RELATIVE_PATTERN, ...KIN_OR_PATIENT)}){1,3}`;
