import type { Routes } from '../types';
import { accountRoutes } from './account';
import { noticeRoutes } from './notices';
import { releaseRoutes } from './release';
import { searchRoutes } from './search';
import { visitRoutes } from './visits';

/** One file a feature; earlier files win where two routes fit. */
export const FEATURES: readonly Routes[] = [accountRoutes, noticeRoutes, releaseRoutes, searchRoutes, visitRoutes];
