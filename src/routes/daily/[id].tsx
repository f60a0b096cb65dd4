export { DailyDetail as default } from '#/square/daily/DailyDetail';
