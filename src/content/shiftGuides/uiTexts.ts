/**
 * Supplies the fixed interface texts around the shift guides in six languages. Each language is
 * one object of this type, so the compiler reports a text that is missing in any of them. The
 * registry picks an object from the map at the end by a language code that it has already
 * resolved. Plain strings are shown as they are, the two functions put a count into a phrase, and
 * the progress template leaves its placeholders to the caller. The names and contents of the
 * guides are not here but in the copy map.
 */
export type ShiftGuideUi = {
  sectionTitle: string;
  sectionSub: string;
  nowBadge: string;
  nowRecommend: string;
  suitableNow: string;
  bannerPrefix: string;
  allLink: string;
  cardMeta: (count: number) => string;
  indexTitle: string;
  indexDesc: string;
  crumbHome: string;
  lead: string;
  metaArrow: (count: number) => string;
  open: string;
  others: string;
  kindTool: string;
  kindPathway: string;
  kindScene: string;
  /** {x} and {n} are replaced by numbers. */
  progressDoneTpl: string;
  continueUnfinished: string;
  allDone: string;
  pinToDrawer: string;
  pinnedToDrawer: string;
};

/**
 * The Chinese texts are also the fallback when a language has no entry. The description of the
 * index names the four guides in words, here and in the other languages, so a new guide doesn't
 * appear there by itself.
 */
const ZH: ShiftGuideUi = {
  sectionTitle: '班次包',
  sectionSub: '按班次场景打包常用工具，一键打开',
  nowBadge: '此刻',
  nowRecommend: '现在推荐',
  suitableNow: '适合当前时段',
  bannerPrefix: '现在更适合打开：',
  allLink: '全部班次包 →',
  // A function rather than a prefix, because the position of the number and the word after it
  // depend on the language. A count of 8 gives "8 项 · 打开 →".
  cardMeta: count => `${count} 项 · 打开 →`,
  indexTitle: '班次包',
  indexDesc: '急诊夜班、晨间查房、卒中绿色通道、胸痛中心等班次包，一键打开常用临床工具与路径。本地计算，不上传。',
  crumbHome: '首页',
  lead: '按值班场景打包常用工具与路径。打开即可逐项进入；计算在本机完成。',
  // The shorter form, without the word for opening: 6 gives "6 项 →".
  metaArrow: count => `${count} 项 →`,
  open: '打开 →',
  others: '其他班次包',
  kindTool: '工具',
  kindPathway: '路径',
  kindScene: '场景',
  progressDoneTpl: '已完成 {x}/{n}',
  continueUnfinished: '继续未完成',
  allDone: '全部完成',
  pinToDrawer: '钉到我的抽屉',
  pinnedToDrawer: '已钉到抽屉',
};

/**
 * The banner prefix ends with a space because a name is meant to follow it directly. The Chinese
 * prefix needs none after its full-width colon.
 */
const EN: ShiftGuideUi = {
  sectionTitle: 'Shift packs',
  sectionSub: 'The usual tools of a shift, bundled and one tap away',
  nowBadge: 'Now',
  nowRecommend: 'Recommended now',
  suitableNow: 'Fits this time of day',
  bannerPrefix: 'Better suited now: ',
  allLink: 'All shift packs →',
  // The noun is always plural, which fits the registry's guides of 6 to 9 items.
  cardMeta: count => `${count} items · open →`,
  indexTitle: 'Shift packs',
  indexDesc:
    'Packs for the ED night, morning rounds, the stroke code and the chest pain centre: the usual clinical tools and pathways in one tap. Computed on the device, nothing is uploaded.',
  crumbHome: 'Home',
  lead: 'The usual tools and pathways of a duty, bundled. Open a pack and go through it; calculations stay on the device.',
  metaArrow: count => `${count} items →`,
  open: 'Open →',
  others: 'Other shift packs',
  kindTool: 'Tool',
  kindPathway: 'Pathway',
  kindScene: 'Scene',
  progressDoneTpl: '{x}/{n} done',
  continueUnfinished: 'Continue',
  allDone: 'All done',
  pinToDrawer: 'Pin to my drawer',
  pinnedToDrawer: 'Pinned to the drawer',
};

/**
 * The progress template puts the numbers first, as "3/8 completados", while the Chinese one puts
 * them last. The whole phrase is therefore translated, not just a word beside the numbers.
 */
const ES: ShiftGuideUi = {
  sectionTitle: 'Paquetes de turno',
  sectionSub: 'Las herramientas habituales de cada turno, a un toque',
  nowBadge: 'Ahora',
  nowRecommend: 'Recomendado ahora',
  suitableNow: 'Adecuado para esta hora',
  bannerPrefix: 'Ahora conviene más abrir: ',
  allLink: 'Todos los paquetes de turno →',
  cardMeta: count => `${count} elementos · abrir →`,
  indexTitle: 'Paquetes de turno',
  indexDesc:
    'Paquetes para la noche en urgencias, el pase de visita, el código ictus y el dolor torácico: herramientas y rutas clínicas habituales a un toque. Se calcula en el dispositivo, sin subir datos.',
  crumbHome: 'Inicio',
  lead: 'Herramientas y rutas habituales agrupadas por turno. Abra un paquete y recórralo; los cálculos se hacen en el dispositivo.',
  // For the chest pain guide with its 9 items this gives "9 elementos →".
  metaArrow: count => `${count} elementos →`,
  open: 'Abrir →',
  others: 'Otros paquetes de turno',
  kindTool: 'Herramienta',
  kindPathway: 'Ruta',
  kindScene: 'Escenario',
  progressDoneTpl: '{x}/{n} completados',
  continueUnfinished: 'Continuar lo pendiente',
  allDone: 'Todo completado',
  pinToDrawer: 'Fijar en mi cajón',
  pinnedToDrawer: 'Fijado en el cajón',
};

/**
 * French sets a space before a colon or semicolon, so the spaces in the prefix and the
 * introduction belong there. The apostrophes are typographic ones, which need no escape in a
 * quoted string.
 */
const FR: ShiftGuideUi = {
  sectionTitle: 'Packs de garde',
  sectionSub: 'Les outils habituels de chaque garde, en un geste',
  nowBadge: 'Maintenant',
  nowRecommend: 'Recommandé maintenant',
  suitableNow: 'Adapté à cette heure',
  bannerPrefix: 'Plus adapté maintenant : ',
  allLink: 'Tous les packs de garde →',
  cardMeta: count => `${count} éléments · ouvrir →`,
  indexTitle: 'Packs de garde',
  indexDesc:
    'Packs pour la nuit aux urgences, la visite du matin, la filière AVC et la douleur thoracique : outils et parcours cliniques habituels en un geste. Calculs sur l’appareil, rien n’est envoyé.',
  crumbHome: 'Accueil',
  lead: 'Outils et parcours habituels regroupés par garde. Ouvrez un pack et parcourez-le ; les calculs restent sur l’appareil.',
  metaArrow: count => `${count} éléments →`,
  open: 'Ouvrir →',
  others: 'Autres packs de garde',
  kindTool: 'Outil',
  kindPathway: 'Parcours',
  kindScene: 'Scénario',
  progressDoneTpl: '{x}/{n} terminés',
  continueUnfinished: 'Continuer',
  allDone: 'Tout est terminé',
  pinToDrawer: 'Épingler dans mon tiroir',
  pinnedToDrawer: 'Épinglé dans le tiroir',
};

/**
 * As in Chinese, the full-width colon closes the banner prefix without a space after it.
 */
const JA: ShiftGuideUi = {
  sectionTitle: 'シフトパック',
  sectionSub: '勤務場面ごとによく使うツールをまとめ、ワンタップで開く',
  nowBadge: '今',
  nowRecommend: '今のおすすめ',
  suitableNow: 'この時間帯向き',
  bannerPrefix: '今はこちらがおすすめ：',
  allLink: 'すべてのシフトパック →',
  // The number and the noun are separated by a space here: 7 gives "7 項目 · 開く →".
  cardMeta: count => `${count} 項目 · 開く →`,
  indexTitle: 'シフトパック',
  indexDesc:
    '救急夜勤、朝の回診、脳卒中、胸痛センターのパックで、よく使う臨床ツールとパスウェイをワンタップで開けます。計算は端末内で行い、送信しません。',
  crumbHome: 'ホーム',
  lead: '勤務場面ごとによく使うツールとパスウェイをまとめました。開いて順に進めます。計算は端末内で完了します。',
  metaArrow: count => `${count} 項目 →`,
  open: '開く →',
  others: 'ほかのシフトパック',
  kindTool: 'ツール',
  kindPathway: 'パスウェイ',
  kindScene: 'シーン',
  progressDoneTpl: '{x}/{n} 完了',
  continueUnfinished: '未完了を続ける',
  allDone: 'すべて完了',
  pinToDrawer: 'マイドロワーにピン留め',
  pinnedToDrawer: 'ドロワーにピン留め済み',
};

/**
 * The banner prefix is a full sentence with an ordinary colon, so it needs the space at its end.
 */
const KO: ShiftGuideUi = {
  sectionTitle: '근무 팩',
  sectionSub: '근무 상황별로 자주 쓰는 도구를 묶어 한 번에 열기',
  nowBadge: '지금',
  nowRecommend: '지금 추천',
  suitableNow: '현재 시간대에 적합',
  bannerPrefix: '지금은 이 팩이 더 적합합니다: ',
  allLink: '모든 근무 팩 →',
  // The counter follows the number without a space: 7 gives "7개 항목 · 열기 →".
  cardMeta: count => `${count}개 항목 · 열기 →`,
  indexTitle: '근무 팩',
  indexDesc:
    '응급실 야간, 아침 회진, 뇌졸중 신속 경로, 흉통 센터 팩으로 자주 쓰는 임상 도구와 경로를 한 번에 엽니다. 기기에서 계산하며 업로드하지 않습니다.',
  crumbHome: '홈',
  lead: '근무 상황별로 자주 쓰는 도구와 경로를 묶었습니다. 열어서 차례로 진행하세요. 계산은 기기에서 끝납니다.',
  metaArrow: count => `${count}개 항목 →`,
  open: '열기 →',
  others: '다른 근무 팩',
  kindTool: '도구',
  kindPathway: '경로',
  kindScene: '시나리오',
  progressDoneTpl: '{x}/{n} 완료',
  continueUnfinished: '미완료 계속하기',
  allDone: '모두 완료',
  pinToDrawer: '내 서랍에 고정',
  pinnedToDrawer: '서랍에 고정됨',
};

/**
 * Keys must be in lower case, because the registry lowers a code before it looks it up. The entry
 * "zh" must stay, since the registry relies on it as the last resort. A new language needs an
 * entry both here and in the copy map, at the same position, or the registry's test fails.
 */
export const SHIFT_GUIDE_UI: ReadonlyMap<string, ShiftGuideUi> = new Map([
  ['zh', ZH],
  ['en', EN],
  ['es', ES],
  ['fr', FR],
  ['ja', JA],
  ['ko', KO],
]);
