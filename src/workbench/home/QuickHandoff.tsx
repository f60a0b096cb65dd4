/*
 * Draws a short to-do list for the next shift, where items can be added, ticked, deleted and
 * copied as text. The items live in the store: the rows read `state.handoff`, and each change is a
 * store action wrapped in `tellIfUnsaved`. An item being typed stays in the local state of the
 * input card until it is added. The specialty's id is passed along throughout, because the input
 * hints, the place in front of an item and the copied text depend on it.
 */
import { useState } from 'react';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import {
  Actions,
  Card,
  Column,
  CopyButton,
  Field,
  IconButton,
  RowCard,
  Section,
  Txt,
  tellIfUnsaved,
} from '#/core/controls';
import { useStore } from '#/core/store/StoreProvider';
import { useTextScale } from '#/core/theme/TextScale';
import { useNow } from '#/core/time/useNow';
import { AddEntryField } from '#/workbench/controls/AddEntryField';
import { Entry } from '#/workbench/controls/Entry';
import { STRUCK_THROUGH, Tick } from '#/workbench/controls/Tick';
import { toDoText } from '#/workbench/patients/valueTimes';
import { NoReminder } from '#/workbench/reminders/NoReminder';
import { handoffWording, placeText, quickHandoffText } from './quickHandoffText';

/** A list of to-dos for the next shift, about patients who have no record in the app. */
export function QuickHandoff() {
  const { state, toggleHandoff, removeHandoff, clearHandoffDone } = useStore();
  const specId = useSpecialty().pack.id;
  const now = useNow();
  const { handoff } = state;
  // Compared with the length of the list, this also tells whether anything is finished: 3 items
  // with 2 open offer the clear action, while an empty list (0 < 0) doesn't. The copy button needs
  // at least one open item, because the copied text leaves out finished ones.
  const openCount = handoff.filter(item => !item.done).length;
  return (
    <Section
      title="快速交班清单"
      sub={openCount > 0 ? `${openCount} 项待办 · 只存本机` : '不建患者时的简易清单，只存本机'}
      action={openCount < handoff.length ? '清除已完成' : undefined}
      onAction={() => tellIfUnsaved(clearHandoffDone())}
    >
      <NewItem specId={specId} />
      {handoff.length > 0 ? (
        <RowCard>
          {handoff.map(({ id, bed, text, done, at }) => (
            <Entry
              key={id}
              left={<Tick label={text} done={done} onPress={() => tellIfUnsaved(toggleHandoff(id))} />}
              right={
                <IconButton
                  name="trash-outline"
                  label="删除"
                  size={19}
                  color="muted"
                  onPress={() => tellIfUnsaved(removeHandoff(id))}
                />
              }
            >
              <Txt {...(done && STRUCK_THROUGH)}>
                {bed ? (
                  <Txt weight="700" {...(done && STRUCK_THROUGH)}>
                    {placeText(bed, specId)}
                  </Txt>
                ) : null}
                {toDoText({ text, at, bed }, now)}
              </Txt>
              <NoReminder task={{ text, done }} />
            </Entry>
          ))}
        </RowCard>
      ) : null}
      {openCount > 0 ? (
        <Actions>
          <CopyButton label="复制交班文本" text={() => quickHandoffText(handoff, specId)} />
        </Actions>
      ) : null}
    </Section>
  );
}

/** The bed field's padding, and the width of a bed number, which grows with the phone's text size. */
const BED_FIELD_PADDING = 26;
const BED_NUMBER_WIDTH = 38;

/**
 * Holds the typed text in a component of its own, so that a keystroke redraws this card and not
 * the rows of the list.
 */
function NewItem({ specId }: { specId: string }) {
  const { addHandoff } = useStore();
  const [bed, setBed] = useState('');
  const [text, setText] = useState('');
  const { place, example } = handoffWording(specId);

  // Empties both fields before waiting for the store, so the next item can be typed at once. The
  // call below still passes the typed values, because setting state doesn't change the constants
  // of the current render.
  async function add() {
    setBed('');
    setText('');
    await tellIfUnsaved(addHandoff(bed, text));
  }

  // Only the part for the number is scaled: at a text scale of 1 the field is 26 + 38 = 64 wide,
  // at 1.5 it is 26 + 57 = 83. `useTextScale` is a hook called inside the expression, so don't
  // move this behind a condition.
  const bedField = (
    <Column style={{ width: BED_FIELD_PADDING + BED_NUMBER_WIDTH * useTextScale() }}>
      <Field placeholder={place} maxLength={6} value={bed} onChangeText={setBed} />
    </Column>
  );
  return (
    <Card>
      <AddEntryField
        before={bedField}
        text={text}
        onChange={setText}
        onSend={add}
        placeholder={example}
        action={{ icon: 'add', label: '添加' }}
      />
      <Txt kind="caption">请勿填写患者姓名、住院号等身份信息。</Txt>
    </Card>
  );
}
