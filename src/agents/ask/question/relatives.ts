/** Relatives, whom patients have and doctors too. */
export const KIN = '(?:[爸妈哥弟姐妹]|父亲|母亲|丈夫|妻子|老[公婆伴]|爱人|儿子|女儿|孙[子女]|奶奶|外[公婆])';

/** A patient is called so, too, or speaks through them: "爷爷82岁，跌倒", "父母诉患儿3岁". Not in 先生理盐水 or 叔丁啡. */
const OTHERS_KIN =
  '父母|岳[父母]|公公|婆婆|爷爷|姥[姥爷]|先生(?!理)|老爷子|老太太|媳妇|女婿|嫂子?|闺女|侄|外甥|对象|[男女]朋友|[舅姨婶]|叔(?!丁)|大伯|伯[父母]|姑[姑父妈]';

/** "我妈", "我表妹", "我老婆的妈妈", "同事的老公": for whom a doctor asks himself, and no relative of a patient's. */
export const OWN_FAMILY = `(?:我们?|同事|朋友|邻居)家?(?:的?[大小老二三表堂继前干亲]?(?:${KIN}|${OTHERS_KIN})){1,3}`;
