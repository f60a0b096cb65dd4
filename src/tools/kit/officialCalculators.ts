/** Official calculators of scores that the app doesn't calculate: an address, or a name if no address is certain. */
export const OFFICIAL_CALCULATORS = {
  nsqip: 'riskcalculator.facs.org',
  euroscore: 'www.euroscore.org',
  grace: 'GRACE 2.0 ACS Risk Calculator',
  neonatalBilirubin: 'bilitool.org',
  earlyOnsetSepsis: 'neonatalsepsiscalculator.kaiserpermanente.org',
} as const;

/** The headline of a tool that explains a risk score but doesn't calculate it. */
export const USE_OFFICIAL_CALCULATOR = '参考框架（用官方计算器）';
