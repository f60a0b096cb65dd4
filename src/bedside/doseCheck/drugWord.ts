/** Words that run into a drug's name in a text without blanks. The longer of two that begin alike comes first. */
const FILLERS =
  /给予|予以|予|使用|应用|用量|用|按照|按|推注|泵入|输注|静推|静滴|静脉|口服|皮下|肌注|剂量|首剂|负荷量|维持量|起始|为|是|建议|体重|成人|儿童|常规|一般/;

/** The drug in a stretch such as "建议予环丙沙星"; empty when the stretch is all fillers. */
export const drugWord = (stretch: string) => stretch.split(FILLERS).findLast(Boolean) ?? '';

/** 西司他汀 and 乌司他汀 only end like one. */
export const STATIN = /[一-龥]{1,3}(?<!司)他汀/;

/** The agents, and the studies that need one. A contrast agent is taken for iodine unless said to be another. */
export const IODINE_CONTRAST =
  /碘对比剂|碘造影剂|碘海醇|碘克沙醇|碘帕醇|碘普罗胺|碘佛醇|泛影葡胺|增强 *CT|CT *增强|CTA|CTPA|冠脉造影|冠状动脉造影|血管造影|(?<!钆[类基的]?|超声)(?:造影剂|对比剂)/;
