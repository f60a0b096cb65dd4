/*
 * Checks how molecular class and histology alter the FIGO stage, and in which order the Mayo
 * criteria decide.
 */
import { testing } from '#/tools/kit/testing';
import { ENDOMETRIAL_CANCER } from './endometrialCancer';

const { cases } = testing(ENDOMETRIAL_CANCER);

// The newline after the first stage shows that an unknown class adds no remark. The IIIA cases
// show that POLEmut no longer lowers the stage once the cancer has spread.
cases('endometrial_figo', [
  ['histology=non extent=lvsi molecular=unknown', 'IIB 期', 'warn', 'FIGO 2023 分期：IIB 期\n'],
  ['histology=non extent=mi_ge molecular=MMRd', 'IBmMMRd 期', 'warn'],
  ['histology=agg extent=cervix molecular=POLEmut', 'IAmPOLEmut 期', 'warn', '一律降为'],
  ['histology=agg extent=mi_ge molecular=p53abn', 'IICmp53abn 期', 'warn', '处理方向：具体治疗与剂量按现行指南'],
  ['histology=agg extent=endo molecular=p53abn', 'ICmp53abn 期', 'warn'],
  ['histology=agg extent=IIIC1 molecular=p53abn', 'IIIC1mp53abn 期', 'high', '处理方向：治疗方案按现行指南'],
  ['histology=non extent=IIIA molecular=POLEmut', 'IIIAmPOLEmut 期', 'high'],
  ['histology=non extent=mi_lt molecular=p53abn', 'IICmp53abn 期', 'warn'],
  ['histology=non extent=IIIA', 'IIIA 期', 'high', /注意：.*IA3 期/],
  ['extent=IVA', { error: '请选择组织学与解剖范围' }],
]);

/**
 * A base of four low-risk answers; cases append fields to it, and the later value replaces the
 * earlier one.
 */
const LOW_RISK = 'histology=endo grade=g12 mi=lt size=le2';

cases('mayo_endometrial', [
  [LOW_RISK, '可豁免', 'ok', '全部满足'],
  ['histology=endo grade=g3 mi=none size=gt2', '可豁免', 'ok'],
  ['histology=endo grade=g3 mi=ge size=gt2', '建议清扫/评估', 'warn', '未满足低危（G3、肌层浸润>50%、瘤径>2cm）'],
  [`${LOW_RISK} histology=non mi=none`, '建议清扫/评估', 'warn', '高危组织学'],
  [`${LOW_RISK} histology=non size=`, { error: '请完成全部 4 项' }],
]);
