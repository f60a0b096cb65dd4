/*
 * Puts the first tab together: the date and a greeting on top, then the knowledge card and the
 * workbench, and after the first render also the shift suggestion, the handoff list and the
 * records. The clock is read here, and the hour taken from it both picks the greeting and goes
 * down to the shift suggestion, so the two agree on the time of day.
 */
import { useAuth } from '#/core/auth/AuthProvider';
import { Column, Page, Screen, Txt } from '#/core/controls';
import { useHasRendered } from '#/core/state/useHasRendered';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { greeting } from '#/core/time/time';
import { useNow } from '#/core/time/useNow';
import { DailyKnowledgeCard } from '#/square/daily/DailyKnowledgeCard';
import { QuickHandoff } from './QuickHandoff';
import { Records } from './Records';
import { ShiftSuggestion } from './ShiftSuggestion';
import { WorkbenchHome } from './WorkbenchHome';

/** The app's first tab. */
export function Duty() {
  const { doctor } = useAuth();
  // `getMonth` counts from 0, hence the + 1 below. `getDay` gives 0 for Sunday, so the string of
  // weekdays has to start with 日: a Wednesday gives 3 and reads 三.
  const today = new Date(useNow());
  const hour = today.getHours();
  // Draws the top of the page first, so that the page opens fast. The rest follows a moment later.
  const hasRendered = useHasRendered();
  return (
    <Screen>
      <Page>
        <Column gap={0}>
          <Txt kind="caption">{`${today.getMonth() + 1} 月 ${today.getDate()} 日 · 星期${'日一二三四五六'[today.getDay()]}`}</Txt>
          <Txt kind="title">{joinNonEmpty('，', [greeting(hour), doctor?.name])}</Txt>
        </Column>
        <DailyKnowledgeCard ready={hasRendered} />
        <WorkbenchHome />
        {hasRendered ? (
          <>
            <ShiftSuggestion hour={hour} />
            <QuickHandoff />
            <Records />
          </>
        ) : null}
      </Page>
    </Screen>
  );
}
