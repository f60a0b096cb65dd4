export { keepClearedChoices, normalizeProfile, profileKey } from './agentProfile';
export { type BedsideCard, cardCount, cardToPatient, EMPTY_CARD } from './bedsideCard';
export { useAgentProfile } from './useAgentProfile';
export { useBedsideCard } from './useBedsideCard';
