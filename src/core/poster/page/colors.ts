/** The colours of a tall picture for sharing. They don't depend on the phone's theme. */
export const COLORS = {
  page: '#FFFFFF',
  ink: '#2B2A28',
  text: '#3A3835',
  muted: '#8C8480',
  primary: '#2F7E78',
  pale: '#EAF3F1',
  line: 'rgba(140,132,128,.38)',
  head: '#F1F6F5',
  quote: '#5E5A55',
  code: '#F3F1EC',
  brand: 'rgba(255,255,255,.9)',
  footerRule: 'rgba(47,126,120,.25)',
  frame: 'rgba(140,132,128,.28)',
} as const;
