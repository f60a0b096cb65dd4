export { DailyDetail as default } from '#/agents/daily/DailyDetail';
