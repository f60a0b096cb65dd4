import { StyleSheet, View } from 'react-native';
import { numberFieldText } from '#/bedside/numbers/typedNumbers';
import { type BedsideCard, isMgdl } from '#/core/agents/profile/bedsideCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { Chips, Column, Field, Grid, Txt } from '#/core/controls';
import { asksGestation } from '#/core/values/gestation';
import { withToggledEntry } from '#/core/values/withToggledEntry';
import { plainNumberText } from '#/tools/form/numericText';
import { yearsFieldText } from '#/workbench/patients/age';
import { bedsideCardFields } from './cardForm';
import type { Param } from './parameters';

export type SetCard = (next: BedsideCard | ((card: BedsideCard) => BedsideCard)) => void;

const MAX_VALUE_LENGTH = 8;
const SEXES = [
  { key: 'M', label: '男' },
  { key: 'F', label: '女' },
];

type CardInputsProps = { agent: AgentDef; card: BedsideCard; setCard: SetCard; glucoseUnit?: string };

export function CardInputs({ agent, card, setCard, glucoseUnit }: CardInputsProps) {
  const { groups, flags } = bedsideCardFields(agent);
  return (
    <>
      {groups.map(({ title, params }) => (
        <Column key={title} gap={6}>
          <Txt kind="strong">{title}</Txt>
          <Grid columns={3}>
            {params.map(param => (
              <ParamInput
                key={param.key}
                param={param}
                value={card.params[param.key] ?? ''}
                setCard={setCard}
                glucoseUnit={glucoseUnit}
              />
            ))}
          </Grid>
        </Column>
      ))}
      {flags.length > 0 ? (
        <Column>
          <Txt kind="strong">情况</Txt>
          <Chips
            options={flags}
            value={card.flags}
            onChange={key => setCard(latest => ({ ...latest, flags: withToggledEntry(latest.flags, key) }))}
          />
        </Column>
      ) : null}
    </>
  );
}

type ParamInputProps = { param: Param; value: string; setCard: SetCard; glucoseUnit?: string };

function ParamInput({ param: { key, label, unit, type }, value, setCard, glucoseUnit }: ParamInputProps) {
  const asksWeeksAndDays = asksGestation({ label, unit });
  const shownUnit = key === 'glu' && isMgdl(glucoseUnit) ? 'mg/dL' : unit;
  function withoutWrongCharacters(text: string): string {
    if (asksWeeksAndDays) return plainNumberText(text);
    return unit === '岁' ? yearsFieldText(text, value, MAX_VALUE_LENGTH) : numberFieldText(text, MAX_VALUE_LENGTH);
  }
  const write = (text: string) => setCard(latest => ({ ...latest, params: { ...latest.params, [key]: text } }));
  return (
    <Column gap={2}>
      <Txt kind="caption" lines={1} weight={value ? '700' : undefined} color={value ? 'primary' : undefined}>
        {label}
      </Txt>
      {type === 'sex' ? (
        <View style={styles.choice}>
          <Chips small options={SEXES} value={value} onChange={sex => write(sex === value ? '' : sex)} />
        </View>
      ) : (
        <Field
          // Weeks and days such as "33+2" need a plus sign, which the number pad doesn't have.
          numeric={!asksWeeksAndDays}
          aria-label={label}
          placeholder={shownUnit}
          tint={value ? 'primary' : undefined}
          value={value}
          onChangeText={text => write(withoutWrongCharacters(text))}
          style={styles.number}
        />
      )}
    </Column>
  );
}

const styles = StyleSheet.create({
  choice: { justifyContent: 'center', minHeight: 46 },
  number: { paddingHorizontal: 8 },
});
