export { DailyKnowledgeCard } from './DailyKnowledgeCard';
export { type Daily, useDaily } from './useDaily';
