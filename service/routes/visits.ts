import { beijingDate } from '#/agents/daily/dailyItem';
import { json } from '../replies';
import type { Routes } from '../types';

export const visitRoutes: Routes = {
  'POST /api/visit': () => json({ lv: beijingDate() }),
};
