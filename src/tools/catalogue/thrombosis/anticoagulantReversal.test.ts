/*
 * Checks each reversal topic by its headline, its level and a phrase from its text, and the error
 * for an unanswered drug question.
 */
import { testing } from '#/tools/kit/testing';
import { ANTICOAGULANT_REVERSAL } from './anticoagulantReversal';

const { cases } = testing(ANTICOAGULANT_REVERSAL);

cases('anticoag_reversal', [
  ['agent=vka', '维生素K + 4F-PCC', 'high', '新鲜冰冻血浆'],
  ['agent=dabigatran', '伊达赛珠单抗', 'high', 'idarucizumab'],
  ['agent=xa', 'andexanet 或 4F-PCC', 'high', '已撤市'],
  ['agent=heparin', '鱼精蛋白', 'high', '1 mg 拮抗约 100 U'],
  ['', { error: '请选择抗凝药物种类' }],
]);
