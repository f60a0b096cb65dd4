import { useState } from 'react';
import { Card, Chevron, Column, confirm, IconTile, Line, Section, Tappable, TextLink, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';
import { clock } from '#/core/time/time';
import { AddEntryField } from '#/workbench/controls/AddEntryField';
import { operations } from '#/workbench/document/workbench';
import { openToolFromRecord } from '#/workbench/scores/openToolFromRecord';
import { addDraftedNote, saveDraftedEntries } from './draftedEntries';
import type { TimelineEvent, WardPatient } from './patient';
import { timelineOf } from './ward';

const KINDS: Readonly<Record<TimelineEvent['kind'], { icon: Glyph; label: string }>> = {
  calc: { icon: 'calculator-outline', label: '评分' },
  ask: { icon: 'sparkles-outline', label: '智能体' },
  note: { icon: 'create-outline', label: '病情' },
  vitals: { icon: 'pulse-outline', label: '体征' },
  task: { icon: 'checkmark-done-outline', label: '待办' },
};

/** One tap shows this many more events. After a long stay there are hundreds, too many to draw at once. */
const EVENTS_PER_TAP = 30;

export function Timeline({ patient, events }: { patient: WardPatient; events: readonly TimelineEvent[] }) {
  const { id, unsent } = patient;
  const [shownCount, setShownCount] = useState(EVENTS_PER_TAP);
  const entries = timelineOf(events, id);
  return (
    <Section title="时间线" sub="工具存记录、智能体回答、体征更新都会自动记到这里">
      <Card gap={12}>
        <NewNote id={id} text={unsent.note ?? ''} />
        {entries.slice(0, shownCount).map(({ event, day }) => (
          <EventRow key={event.id} event={event} day={day} />
        ))}
        {entries.length > shownCount ? (
          <TextLink
            center
            label={`更早的记录（${entries.length - shownCount}）`}
            onPress={() => setShownCount(shownCount + EVENTS_PER_TAP)}
          />
        ) : null}
        <Txt kind="caption" center>
          {entries.length > 0
            ? '长按可删除单条记录。'
            : '设为当前患者后，用工具「存记录」或问智能体，结果会自动出现在这里。'}
        </Txt>
      </Card>
    </Section>
  );
}

function NewNote({ id, text }: { id: string; text: string }) {
  return (
    <AddEntryField
      text={text}
      onChange={note => saveDraftedEntries(id, { note })}
      onSend={() => addDraftedNote(id)}
      placeholder="记一笔病情变化"
      action={{ icon: 'send', label: '记录' }}
    />
  );
}

function openActionOf({ pid, kind, ref }: TimelineEvent): (() => void) | undefined {
  if (ref && kind === 'calc') return () => openToolFromRecord(ref, pid);
  if (ref && kind === 'ask') return () => router.push({ pathname: '/asks/[id]', params: { id: ref, pid } });
}

function EventRow({ event, day }: { event: TimelineEvent; day: string }) {
  const { dangerPale, danger } = useTheme();
  const { id, title, text, level, at } = event;
  const { icon, label } = KINDS[event.kind];
  const openEvent = openActionOf(event);

  async function remove() {
    if (await confirm('删除这条记录？', text.slice(0, 60), '删除')) await operations.removeEvent(id);
  }

  return (
    <Column>
      {day ? <Txt kind="label">{day}</Txt> : null}
      <Tappable onPress={openEvent} onLongPress={remove}>
        <Line gap={10} style={{ alignItems: 'flex-start' }}>
          <IconTile icon={icon} size={30} tone={level === 'high' ? { bg: dangerPale, fg: danger } : undefined} />
          <Column grow gap={0}>
            <Txt kind="caption">{`${clock(at)} · ${label}`}</Txt>
            <Txt weight="600" lines={2}>
              {title}
            </Txt>
            {text ? (
              <Txt kind="detail" lines={event.kind === 'calc' ? undefined : 3}>
                {text}
              </Txt>
            ) : null}
          </Column>
          {openEvent ? <Chevron /> : null}
        </Line>
      </Tappable>
    </Column>
  );
}
