/*
 * Shows the checked findings and impression with each marked stretch coloured in place.
 * `markedRuns` cuts each field at the start and end offsets in `proof`, so `text` and `proof` have
 * to come from the same check. The legend and the marked runs take their colours from one table.
 */
import { Text } from 'react-native';
import { Column, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import { FIELD_LABELS } from '#/qc/rules/proof/marks';
import type { RuleQcResult } from '#/qc/rules/ruleQc';
import { markedRuns, type Run } from './markedRuns';
import { Legend, PENS } from './markings';

const MARK_TYPES = {
  typo: { label: '错别字', pen: PENS.red },
  unit: { label: '数据单位', pen: PENS.yellow },
  side: { label: '左右侧', pen: PENS.violet },
  term: { label: '规范用字', pen: PENS.blue },
};

function Marked({ text, type, fix }: Run) {
  // An unmarked run is returned as a bare string, which React Native accepts only because the
  // caller nests it inside a text element.
  if (!type) return text;
  return (
    <Text style={[MARK_TYPES[type].pen, { fontWeight: '700' }]}>
      {text}
      {fix ? <Text style={{ fontSize: 12.5 }}>{`→${fix}`}</Text> : null}
    </Text>
  );
}

/** Shows the report with its wrong characters, numbers and sides marked. Shows nothing if there are none. */
export function MarkedReport({ text, proof }: Pick<RuleQcResult, 'text' | 'proof'>) {
  const { bgAlt } = useTheme();
  // A field with empty text is dropped here, so no label stands above nothing.
  const fields = (['findings', 'impression'] as const)
    .filter(field => text[field])
    .map(field => ({ label: FIELD_LABELS[field], runs: markedRuns(text[field], field, proof) }));
  if (!fields.some(({ runs }) => runs.some(({ type }) => type))) return null;

  return (
    <Column style={{ padding: 10, borderRadius: radius.sm, backgroundColor: bgAlt }}>
      <Legend entries={Object.values(MARK_TYPES)} />
      {fields.map(({ label, runs }) => (
        <Column key={label} gap={2}>
          <Txt kind="label">{label}</Txt>
          <Txt selectable>
            {runs.map((run, index) => (
              <Marked key={index} {...run} />
            ))}
          </Txt>
        </Column>
      ))}
    </Column>
  );
}
