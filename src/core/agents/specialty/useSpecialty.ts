/*
 * Gives components the doctor's specialty, looked up from the preferences at each render.
 */
import { usePrefs } from '#/core/store/StoreProvider';
import { type Specialty, specialtyOf } from './specialty';

export const useSpecialty = (): Specialty => specialtyOf(usePrefs().prefs);
