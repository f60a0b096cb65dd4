/*
 * Draws a row for each input that is visible under the current values. It holds no values itself:
 * an edit goes up through `onChange`, and the values that come back decide which rows remain.
 */
import { StyleSheet, View } from 'react-native';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import type { ToolInput, ToolValues } from '#/tools/types';
import { ToolRow } from './ToolRow';

type ToolFormProps = {
  inputs: readonly ToolInput[];
  values: ToolValues;
  onChange: (key: string, value: string) => void;
};

export function ToolForm({ inputs, values, onChange }: ToolFormProps) {
  return (
    <View style={styles.form}>
      {visibleInputs(inputs, values).map(input => (
        <ToolRow key={input.key} input={input} values={values} onChange={onChange} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: 16 } });
