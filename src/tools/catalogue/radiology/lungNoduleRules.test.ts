import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import type { ToolValues } from '#/tools/types';
import { INCIDENTAL_LUNG_NODULES } from './incidentalLungNodules';
import { LUNG_NODULE_MANAGER } from './lungNoduleManager';
import { LUNG_NODULE_REPORT } from './lungNoduleReport';
import { LUNG_SCREENING } from './lungScreening';

const { compute } = testing([
  ...INCIDENTAL_LUNG_NODULES,
  ...LUNG_SCREENING,
  ...LUNG_NODULE_MANAGER,
  ...LUNG_NODULE_REPORT,
]);

const BOTH = ['pulmonary_nodule_manager', 'lung_nodule_report'];

/** Returns the different levels that the tools give one nodule. Each tool ignores the fields that it doesn't have. */
function colours(keys: readonly string[], nodule: ToolValues): unknown[] {
  const results = keys.map(key => compute(key, nodule));
  return [...new Set(results.map(result => (result.error === undefined ? result.level : result.error)))];
}

test.each(['solid', 'partsolid', 'ggn'])(
  'all calculators for lung nodules give the same nodule the same warning level: type %s',
  type => {
    for (const size of ['3', '5.5', '7', '8.4', '8.5', '12', '16', '31']) {
      const nodule = { type, ntype: type, size, la: size, solid_size: '3', solid: '3', lobe: 'rul' };
      const screened = { ...nodule, scenario: 'screening', scen: 'screening' };
      expect(colours(['lung_rads', ...BOTH], screened), `${size} mm, screening`).toHaveLength(1);
      for (const count of ['single', 'multiple'])
        for (const risk of ['low', 'high']) {
          const incidental = { ...nodule, scenario: 'incidental', count, number: count, num: count, risk };
          expect(colours(['fleischner', ...BOTH], incidental), `${size} mm, ${count}, ${risk}`).toHaveLength(1);
        }
    }
  },
);
