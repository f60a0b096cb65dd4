import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import { AskTab } from '#/agents/ask/AskTab';
import { alongText } from '#/agents/ask/context/alongText';
import { followContext } from '#/agents/ask/context/contextLine';
import { knownOf } from '#/agents/ask/context/known';
import { shownFields } from '#/agents/ask/context/shownFields';
import { beginBeside } from '#/agents/ask/context/situationFor';
import { type Take, whoseValues } from '#/agents/ask/context/whoseValues';
import { conversationWith } from '#/agents/ask/conversation';
import { type AgentTurn, storedTurns } from '#/agents/ask/turns';
import { type Asking, useAsking } from '#/agents/ask/useAsking';
import { openItem } from '#/agents/knowledge/openItem';
import { type BedsideCard, cardCount, EMPTY_CARD } from '#/agents/profile/bedsideCard';
import { type Subject, subjectId } from '#/agents/profile/subject';
import { useAgentProfile } from '#/agents/profile/useAgentProfile';
import { useBedsideCard } from '#/agents/profile/useBedsideCard';
import { getAgent } from '#/agents/registry/registry';
import type { AgentDef, AgentTabKey } from '#/agents/registry/types';
import { ImagingWorkflowTab } from '#/agents/screens/imaging/ImagingWorkflowTab';
import { BriefTab } from '#/agents/screens/knowledge/BriefTab';
import { type LibraryPick, LibraryTab } from '#/agents/screens/knowledge/LibraryTab';
import { SubmitTab } from '#/agents/screens/knowledge/SubmitTab';
import { PrefsTab } from '#/agents/screens/prefs/PrefsTab';
import { BedsideTab } from '#/bedside/card/BedsideTab';
import type { SetCard } from '#/bedside/card/CardInputs';
import { ShiftDesk } from '#/bedside/desk/ShiftDesk';
import { deskSince } from '#/bedside/desk/typedSince';
import { usePatientDesk } from '#/bedside/desk/usePatientDesk';
import { Empty, isSo, Screen, TabStrip, TextLink } from '#/core/controls';
import { leave } from '#/core/navigation/leave';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { whileSame } from '#/core/state/remembered';
import { ReportQc } from '#/qc/ReportQc';
import { reportCheck } from '#/qc/reportCheck';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import type { WardPatient } from '#/workbench/patients/patient';
import { LabsTab } from './LabsTab';
import { PathTab } from './PathTab';
import { ToolsTab } from './ToolsTab';
import { useAgentRoute } from './useAgentRoute';

export function AgentScreen() {
  const agent = getAgent(useRouteParams<'id'>().id);
  if (!agent) {
    return (
      <Screen title="智能体">
        <Empty title="没有这个智能体" sub="可以在「智能体」页按专业找到全部智能体。" action="返回" onAction={leave} />
      </Screen>
    );
  }
  const title = `${agent.name}智能体`;
  return (
    <Screen
      title={title}
      right={<TextLink label="网页版" onPress={() => router.push(viewerRoute(agent.webPath, title))} />}
    >
      <AgentTabs key={agent.id} agent={agent} />
    </Screen>
  );
}

/**
 * All that was typed at an agent about one person. For somebody new, nobody's desk is shown as it stands `since` then,
 * and their case begins with the first thing that is typed.
 */
function useTyped(subject: Subject, since = 0) {
  const desk = usePatientDesk(subject);
  const { clearedAt = 0, setValues, setOnset, setSafety } = desk;
  const begins = since > clearedAt;
  const { cardReady, card, setCard } = useBedsideCard(subject, subject.pid ? undefined : Math.max(since, clearedAt));
  const ready = desk.ready && cardReady;
  if (!begins) return { desk, card, setCard, ready };
  const first =
    <Next, Told>(change: (next: Next) => Told) =>
    (next: Next) => {
      beginBeside(subject.agent, since);
      return change(next);
    };
  const changes = { setValues: first(setValues), setOnset: first(setOnset), setSafety: first(setSafety) };
  return { desk: { ...desk, ...deskSince(desk, since), ...changes }, card, setCard: first(setCard), ready };
}

/**
 * Whose desk stands above the question being typed: null for that of the ward's current patient, else since when nobody's
 * counts at least. Where this question alone is about somebody else, that is since it was begun.
 */
function useSubject(agent: AgentDef, { draft, chosen }: Asking, active: WardPatient | null): number | null {
  const conversation = conversationWith(agent);
  // By a number that is half typed a patient seems another one, and the desk would leave the doctor's hand.
  const [whoseNow] = useState(() =>
    whileSame(
      (
        question: string,
        turns: readonly AgentTurn[],
        take: Take | undefined,
        begunAt: number,
        _isNext: boolean,
        _id: string,
      ) => whoseValues(agent, question, turns, take, begunAt),
    ),
  );
  // A key is drawn first.
  const settled = { subscribe: (tell: () => void) => draft.subscribe(() => void setTimeout(tell)) };
  return useSyncExternalStore(followContext(agent, undefined, settled, conversation), () => {
    if (!active) return 0;
    const question = draft.get();
    const { take, begunAt = 0 } = chosen(question);
    const { loaded, turns } = conversation.get();
    const asked = loaded ? turns : storedTurns(agent);
    const isNext = whoseValues(agent, '', asked, take).patient !== null;
    if (!question) return isNext ? null : 0;
    const { patient, since = 0 } = whoseNow(question, asked, take, begunAt, isNext, active.id);
    if (patient) return null;
    return take ? 0 : Math.min(since, begunAt);
  });
}

/** Only the open tab exists; what the tabs share lives here. */
function AgentTabs({ agent }: { agent: AgentDef }) {
  const asking = useAsking(agent);
  const { tab, setTab, pending, ask, onPendingSent, topic, followUp, onTopicDone } = useAgentRoute(agent);
  const { profile, loaded, loggedIn, name, save } = useAgentProfile(agent);
  const [pick, setPick] = useState<LibraryPick>({});
  const [check] = useState(reportCheck);
  useEffect(() => check.stop, [check]);

  const { active } = useWorkbench();
  const { attach } = asking;
  const since = useSubject(agent, asking, active);
  const patient = since === null ? active : null;
  const subject = { agent, pid: patient?.id };
  // Both stay open: a question sent right after a change of the tick would otherwise find the other still loading.
  const nobodys = useTyped({ agent }, since ?? 0);
  const patients = useTyped({ agent, pid: active?.id });
  const typed = patient ? patients : nobodys;
  const known = knownOf(agent, { profile, ...typed, attach, wardPatient: patient });
  const { values, cardShown } = shownFields({ wardPatient: patient, profile, desk: typed.desk }, known);
  const desk = { ...typed.desk, values };
  const card = cardShown(typed.card);
  const setCard: SetCard = next => typed.setCard(typeof next === 'function' ? latest => next(cardShown(latest)) : next);
  const count = cardCount(card);

  const leftBehind = known.otherPerson ? '填写的年龄或性别与在管患者不符，没有带上。' : '';

  /** A question about a tool or a path is about none of the doctor's patients. */
  const askAbout = (question: string) => ask(question, 'nothing');

  /** A workflow is another examination: nobody's values go along unasked. */
  async function askWorkflow(question: string, withDesk: boolean) {
    const hers = active && (await isSo(`是 ${active.alias.trim() || '在管患者'} 的检查吗？`));
    ask(question, hers ? 'patient' : withDesk ? 'nobodys' : 'nothing');
  }

  /** The current patient keeps what is his: somebody else isn't on the ward, and the next question is about her. */
  function beginOther(other: BedsideCard) {
    void nobodys.desk.clear();
    // A new card is laid over what stands there.
    nobodys.setCard(EMPTY_CARD);
    nobodys.setCard(other);
    asking.choose({ take: 'nobodys' }, '');
  }

  const shiftDesk = (keyboardHold: boolean) => (
    <ShiftDesk
      // A field must not keep what was typed for the patient before.
      key={subjectId(subject)}
      agent={agent}
      desk={desk}
      patient={patient}
      known={known}
      leftBehind={leftBehind}
      keyboardHold={keyboardHold}
      onClear={() => {
        void desk.clear();
        if (!patient) setCard(EMPTY_CARD);
      }}
      onOpenSeed={(id, title) => openItem({ id, title }, agent.id)}
    />
  );

  const bodies: Record<AgentTabKey, ReactNode> = {
    ask: (
      <AskTab
        agent={agent}
        profile={profile}
        profileLoaded={loaded}
        asking={asking}
        cardCount={count}
        leftBehind={leftBehind}
        drawDesk={shiftDesk}
        ready={nobodys.ready && patients.ready}
        pending={pending}
        onPendingSent={onPendingSent}
        topic={topic}
        onTopicDone={onTopicDone}
        onOpenTab={setTab}
      />
    ),
    flow: (
      <ImagingWorkflowTab
        filled={() => alongText(agent, knownOf(agent, { profile, ...nobodys, attach, wardPatient: null }))}
        onAsk={askWorkflow}
      />
    ),
    qc: <ReportQc check={check} />,
    labs: <LabsTab subs={profile.subs} onAsk={askAbout} />,
    tools: <ToolsTab agent={agent} onAsk={askAbout} />,
    path: <PathTab agent={agent} onAsk={askAbout} />,
    bedside: (
      <BedsideTab
        key={subjectId(subject)}
        agent={agent}
        profile={profile}
        patient={patient}
        since={since ?? 0}
        card={card}
        setCard={setCard}
        onOther={beginOther}
        header={shiftDesk(false)}
        onTools={run => desk.expectScores()(run)}
        onAsk={question => {
          asking.setAttach(true);
          // The question in the box may be why it isn't the current patient's card.
          if (!patient) asking.choose({ take: 'nobodys' }, '');
          ask(question);
        }}
      />
    ),
    brief: (
      <BriefTab
        agent={agent}
        profile={profile}
        onTopic={followUp}
        onEditPrefs={() => setTab('prefs')}
        onFilter={chosen => {
          setPick(chosen);
          setTab('library');
        }}
      />
    ),
    library: <LibraryTab agent={agent} profile={profile} pick={pick} />,
    submit: <SubmitTab agent={agent} />,
    prefs: <PrefsTab agent={agent} profile={profile} loggedIn={loggedIn} name={name} onSave={save} />,
  };

  const options = agent.tabs.map(option => (option.key === 'bedside' ? { ...option, badge: count } : option));
  return (
    <>
      <TabStrip options={options} value={tab} onChange={setTab} />
      {bodies[tab]}
    </>
  );
}
