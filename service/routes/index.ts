import type { Routes } from '../types';

/** One file a feature; earlier files win where two routes fit. */
export const FEATURES: readonly Routes[] = [];
