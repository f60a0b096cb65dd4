/*
 * Times the automatic scores once for each patient of the ward after the registry has loaded, and
 * prints the median with the number found for the first patient.
 */
import { loadRegistry } from '#/tools/catalogue/loadRegistry';
import { autoScores } from '#/workbench/scores/autoScores';
import { median } from './shared/median';
import { WARD } from './shared/ward';

loadRegistry().then(() => {
  const times = WARD.patients.map(patient => {
    const start = performance.now();
    autoScores(patient);
    return performance.now() - start;
  });
  const found = autoScores(WARD.patients[0], Number.POSITIVE_INFINITY).length;
  console.log(`automatic scores (${found} found), a patient: ${median(times).toFixed(2)} ms (goal < 5)`);
});
