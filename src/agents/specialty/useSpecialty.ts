/*
 * Derives the specialty from the user's preferences at each render and keeps no copy.
 */
import { usePrefs } from '#/core/store';
import { type Specialty, specialtyOf } from './specialty';

export const useSpecialty = (): Specialty => specialtyOf(usePrefs().prefs);
