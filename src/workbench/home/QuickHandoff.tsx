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
import { STRUCK, Tick } from '#/workbench/controls/Tick';
import { toDoText } from '#/workbench/patients/valueTimes';
import { NoReminder } from '#/workbench/reminders/NoReminder';
import { handoffWording, placeText, quickHandoffText } from './quickHandoffText';

/** To-dos that belong to no recorded patient. */
export function QuickHandoff() {
  const { state, toggleHandoff, removeHandoff, clearHandoffDone } = useStore();
  const specId = useSpecialty().pack.id;
  const now = useNow();
  const { handoff } = state;
  const open = handoff.filter(item => !item.done).length;
  return (
    <Section
      title="快速交班清单"
      sub={open > 0 ? `${open} 项待办 · 只存本机` : '不建患者时的简易清单，只存本机'}
      action={open < handoff.length ? '清除已完成' : undefined}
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
              <Txt {...(done && STRUCK)}>
                {bed ? (
                  <Txt weight="700" {...(done && STRUCK)}>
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
      {open > 0 ? (
        <Actions>
          <CopyButton label="复制交班文本" text={() => quickHandoffText(handoff, specId)} />
        </Actions>
      ) : null}
    </Section>
  );
}

/** Around the bed's number in its box, and for the number itself, which grows with the letters. */
const FRAME = 26;
const NUMBER = 38;

function NewItem({ specId }: { specId: string }) {
  const { addHandoff } = useStore();
  const [bed, setBed] = useState('');
  const [text, setText] = useState('');
  const { place, example } = handoffWording(specId);

  async function add() {
    setBed('');
    setText('');
    await tellIfUnsaved(addHandoff(bed, text));
  }

  const bedField = (
    <Column style={{ width: FRAME + NUMBER * useTextScale() }}>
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
