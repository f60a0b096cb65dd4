import { type ReactNode, useEffect, useState } from 'react';
import { AskTab } from '#/agents/ask/AskTab';
import { resolveSubjectFacts } from '#/agents/ask/context/resolveSubjectFacts';
import { shownFields } from '#/agents/ask/context/shownFields';
import { subjectSummary } from '#/agents/ask/context/subjectSummary';
import { useQuestionDraft } from '#/agents/ask/useQuestionDraft';
import { useSubjectDesk } from '#/agents/ask/useSubjectDesk';
import { BedsideTab } from '#/agents/card/BedsideTab';
import type { SetCard } from '#/agents/card/CardInputs';
import { ShiftDesk } from '#/agents/desk/ShiftDesk';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { ImagingWorkflowTab } from '#/agents/screens/imaging/ImagingWorkflowTab';
import { BriefTab } from '#/agents/screens/knowledge/BriefTab';
import { type LibraryPick, LibraryTab } from '#/agents/screens/knowledge/LibraryTab';
import { SubmitTab } from '#/agents/screens/knowledge/SubmitTab';
import { PrefsTab } from '#/agents/screens/prefs/PrefsTab';
import { type BedsideCard, cardCount, EMPTY_CARD } from '#/core/agents/profile/bedsideCard';
import { subjectId } from '#/core/agents/profile/subject';
import { useAgentProfile } from '#/core/agents/profile/useAgentProfile';
import { getAgent } from '#/core/agents/registry/registry';
import type { AgentDef, AgentTabKey } from '#/core/agents/registry/types';
import { askYesNo, Empty, Screen, TabStrip, TextLink } from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { ReportQc } from '#/qc/ReportQc';
import { createReportCheck } from '#/qc/reportCheck';
import { openItem } from '#/square/article/openItem';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { LabsTab } from './LabsTab';
import { PathTab } from './PathTab';
import { ToolsTab } from './ToolsTab';
import { useAgentRoute } from './useAgentRoute';

export function AgentScreen() {
  const agent = getAgent(useRouteParams<'id'>().id);
  if (!agent) {
    return (
      <Screen title="智能体">
        <Empty
          title="没有这个智能体"
          sub="可以在「智能体」页按专业找到全部智能体。"
          action="返回"
          onAction={goBackOrHome}
        />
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

/** Only the open tab exists; what the tabs share lives here. */
function AgentTabs({ agent }: { agent: AgentDef }) {
  const asking = useQuestionDraft(agent);
  const { tab, setTab, pending, ask, onPendingSent, topic, followUp, onTopicDone } = useAgentRoute(agent);
  const { profile, loaded, loggedIn, name, save } = useAgentProfile(agent);
  const [pick, setPick] = useState<LibraryPick>({});
  const [check] = useState(createReportCheck);
  useEffect(() => check.stop, [check]);

  const { active } = useWorkbench();
  const { attach } = asking;
  const { patient, since, typed, offWard, ready } = useSubjectDesk(agent, asking, active);
  const subject = { agent, pid: patient?.id };
  const facts = resolveSubjectFacts(agent, { profile, ...typed, attach, wardPatient: patient });
  const { values, cardShown } = shownFields({ wardPatient: patient, profile, desk: typed.desk }, facts);
  const desk = { ...typed.desk, values, setValues: (next: DeskValues) => typed.desk.setValues(next, values) };
  const card = cardShown(typed.card);
  const setCard: SetCard = next => typed.setCard(next, cardShown);
  const count = cardCount(card);

  const notSentReason = facts.contradictsRecord ? '填写的年龄或性别与在管患者不符，没有带上。' : '';

  /** A question about a tool is about none of the doctor's patients. */
  const askAbout = (question: string) => ask(question, 'nothing');

  /** A workflow is another examination: nobody's values go along unasked. */
  async function askWorkflow(question: string, withDesk: boolean) {
    const hers = active && (await askYesNo(`是 ${active.alias.trim() || '在管患者'} 的检查吗？`));
    ask(question, hers ? 'currentPatient' : withDesk ? 'offWard' : 'nothing');
  }

  /** The current patient keeps what is his: somebody else isn't on the ward, and the next question is about her. */
  function beginOther(other: BedsideCard) {
    void offWard.desk.clear();
    // A new card is laid over what stands there.
    offWard.setCard(EMPTY_CARD);
    offWard.setCard(other);
    asking.choose({ subject: 'offWard' }, '');
  }

  const shiftDesk = (keyboardHold: boolean) => (
    <ShiftDesk
      // A field must not keep what was typed for the patient before.
      key={subjectId(subject)}
      agent={agent}
      desk={desk}
      patient={patient}
      facts={facts}
      notSentReason={notSentReason}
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
        leftBehind={notSentReason}
        drawDesk={shiftDesk}
        ready={ready}
        pending={pending}
        onPendingSent={onPendingSent}
        topic={topic}
        onTopicDone={onTopicDone}
        onOpenTab={setTab}
      />
    ),
    flow: (
      <ImagingWorkflowTab
        filled={() =>
          subjectSummary(agent, resolveSubjectFacts(agent, { profile, ...offWard, attach, wardPatient: null }))
        }
        onAsk={askWorkflow}
      />
    ),
    qc: <ReportQc check={check} />,
    labs: <LabsTab subs={profile.subs} onAsk={askAbout} />,
    tools: <ToolsTab agent={agent} onAsk={askAbout} />,
    path: <PathTab agent={agent} onAsk={question => ask(question)} />,
    bedside: (
      <BedsideTab
        key={subjectId(subject)}
        agent={agent}
        profile={profile}
        patient={patient}
        since={since}
        card={card}
        setCard={setCard}
        onOther={beginOther}
        header={shiftDesk(false)}
        onTools={run => desk.expectScores()(run)}
        onAsk={question => {
          asking.setAttach(true);
          // The question in the box may be why it isn't the current patient's card.
          if (!patient) asking.choose({ subject: 'offWard' }, '');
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
