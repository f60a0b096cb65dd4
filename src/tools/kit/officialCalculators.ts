/** Where the models that the app does not reproduce are calculated: plain text, a name where no address is certain. */
export const OFFICIAL_CALCULATORS = {
  nsqip: 'riskcalculator.facs.org',
  euroscore: 'www.euroscore.org',
  grace: 'GRACE 2.0 ACS Risk Calculator',
  neonatalBilirubin: 'bilitool.org',
  earlyOnsetSepsis: 'neonatalsepsiscalculator.kaiserpermanente.org',
} as const;

/** The headline of a card that explains such a model and calculates nothing. */
export const USE_OFFICIAL_CALCULATOR = '参考框架（用官方计算器）';
