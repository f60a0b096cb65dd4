/*
 * Turns the route's id into an agent and shows its tabs, or an empty screen when no agent is
 * found. AgentTabs gathers what the tabs share: the question draft, the open tab, the profile and
 * the values entered for the subject, who is a patient with a record or a person without one.
 * Those values pass through resolveSubjectFacts and shownFields, and the results feed the question
 * and bedside tabs. Questions raised in other tabs go through `ask`, some with a scope that says
 * whose values go along.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { AskTab } from '#/agents/ask/AskTab';
import { resolveSubjectFacts } from '#/agents/ask/context/resolveSubjectFacts';
import { shownFields } from '#/agents/ask/context/shownFields';
import { subjectSummary } from '#/agents/ask/context/subjectSummary';
import { useQuestionDraft } from '#/agents/ask/useQuestionDraft';
import { useSubjectDesk } from '#/agents/ask/useSubjectDesk';
import { BedsideTab } from '#/agents/card/BedsideTab';
import type { SetCard } from '#/agents/card/CardInputs';
import { ageForScores } from '#/agents/card/cardForm';
import { ShiftDesk } from '#/agents/desk/ShiftDesk';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { ImagingWorkflowTab } from '#/agents/screens/imaging/ImagingWorkflowTab';
import { BriefTab } from '#/agents/screens/knowledge/BriefTab';
import { type LibraryFilter, LibraryTab } from '#/agents/screens/knowledge/LibraryTab';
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

/**
 * The `key` on AgentTabs makes a change of agent mount it afresh. Without it, the library filter
 * and report check of one agent would stay in state for the next.
 */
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

/** The agent's tabs. Only the open tab is drawn, so everything that must outlast a change of tab is kept here. */
function AgentTabs({ agent }: { agent: AgentDef }) {
  const questionDraft = useQuestionDraft(agent);
  const { tab, setTab, pendingQuestion, ask, onPendingSent, topic, followUp, onTopicDone } = useAgentRoute(agent);
  const { profile, loaded, loggedIn, name, save } = useAgentProfile(agent);
  const [libraryFilter, setLibraryFilter] = useState<LibraryFilter>({});
  // createReportCheck is passed uncalled, so React uses it only for the initial state and the same
  // check lasts through changes of tab.
  const [reportCheck] = useState(createReportCheck);
  // The effect returns `stop` itself as its cleanup, so leaving the qc tab doesn't end the check,
  // but unmounting the agent's tabs does.
  useEffect(() => reportCheck.stop, [reportCheck]);

  const { active } = useWorkbench();
  const { attach } = questionDraft;
  // `patient` can be missing while `active` is set, because the draft may choose a person without
  // a record. `entries` belong to the chosen subject; `offWard` is the set kept for the person
  // without a record.
  const { patient, since, ofSubject: entries, offWard, ready } = useSubjectDesk(agent, questionDraft, active);
  const subject = { agent, pid: patient?.id };
  const facts = resolveSubjectFacts(agent, { profile, ...entries, attach, wardPatient: patient });
  // `shownCard` is a function. It gives the card to draw, and setCard hands it on so that an
  // update works from the same view.
  const { values, shownCard } = shownFields({ wardPatient: patient, profile, desk: entries.desk }, facts);
  // The values on screen are derived from patient, profile and desk, so they can differ from the
  // stored ones. The wrapped setter passes them along with the next values.
  const desk = { ...entries.desk, values, setValues: (next: DeskValues) => entries.desk.setValues(next, values) };
  const card = shownCard(entries.card);
  const setCard: SetCard = next => entries.setCard(next, shownCard);
  const filledCount = cardCount(card);
  const notSentReason = facts.contradictsRecord ? '填写的年龄或性别与当前患者不符，所填数值都不会带上，请核对。' : '';

  /** A question about a tool is about no patient. So no patient's values are sent with it. */
  const askAboutTool = (question: string) => ask(question, 'nothing');

  /** An imaging workflow may be about any patient. So the doctor decides whose values are sent with the question. */
  async function askWorkflow(question: string, withDesk: boolean) {
    // With no current patient, && skips the dialog and the else branch runs. With one, yes selects
    // 'currentPatient'; no selects 'offWard' if `withDesk` is true and 'nothing' if it is false. A
    // blank alias is shown as 在管患者.
    const isCurrentPatient = active && (await askYesNo(`这项检查是给 ${active.alias.trim() || '在管患者'} 做的吗？`));
    if (isCurrentPatient) ask(question, 'currentPatient');
    else ask(question, withDesk ? 'offWard' : 'nothing');
  }

  /**
   * Makes the next question about a new person without a patient record, and fills in this person's values (`card`).
   * The current patient's values stay as they are.
   */
  function beginOffWardPerson(card: BedsideCard) {
    void offWard.desk.clear();
    // `setCard` only adds values. So the previous person's values are removed first.
    offWard.setCard(EMPTY_CARD);
    offWard.setCard(card);
    questionDraft.choose({ subject: 'offWard' }, '');
  }

  // The question tab and the bedside header both draw the desk through this function, so they edit
  // the same entries.
  const drawDesk = (keyboardHold: boolean) => (
    <ShiftDesk
      // Each patient gets new fields, so that no field keeps what was typed for another patient.
      key={subjectId(subject)}
      agent={agent}
      desk={desk}
      patient={patient}
      facts={facts}
      notSentReason={notSentReason}
      keyboardHold={keyboardHold}
      onClear={() => {
        // For a patient with a record, only the desk is cleared and the card stays. For a person
        // without one, the card is emptied too.
        void desk.clear();
        if (!patient) setCard(EMPTY_CARD);
      }}
      onOpenSeed={(id, title) => openItem({ id, title }, agent.id)}
    />
  );

  // The Record type requires a body for each AgentTabKey. Building these elements doesn't run
  // their components; only the one picked by `bodies[tab]` is mounted. The flow tab summarizes the
  // off-ward entries with no ward patient, even while a patient is current.
  const bodies: Record<AgentTabKey, ReactNode> = {
    ask: (
      <AskTab
        agent={agent}
        profile={profile}
        profileLoaded={loaded}
        asking={questionDraft}
        cardCount={filledCount}
        notSentReason={notSentReason}
        drawDesk={drawDesk}
        ready={ready}
        pending={pendingQuestion}
        onPendingSent={onPendingSent}
        topic={topic}
        onTopicDone={onTopicDone}
        onOpenTab={setTab}
      />
    ),
    flow: (
      <ImagingWorkflowTab
        summarizeDesk={() =>
          subjectSummary(agent, resolveSubjectFacts(agent, { profile, ...offWard, attach, wardPatient: null }))
        }
        onAsk={askWorkflow}
      />
    ),
    qc: <ReportQc check={reportCheck} />,
    labs: <LabsTab subs={profile.subs} onAsk={askAboutTool} />,
    tools: <ToolsTab agent={agent} onAsk={askAboutTool} />,
    path: <PathTab agent={agent} onAsk={question => ask(question)} />,
    bedside: (
      <BedsideTab
        key={subjectId(subject)}
        agent={agent}
        profile={profile}
        patient={patient}
        since={since}
        age={ageForScores(agent, { profile, ...entries, wardPatient: patient })}
        card={card}
        setCard={setCard}
        onOther={beginOffWardPerson}
        header={drawDesk(false)}
        onScores={desk.storeScores}
        onAsk={question => {
          // Attaching is turned on before the question goes out, even if the doctor had switched
          // it off in the draft.
          questionDraft.setAttach(true);
          // The question is about the person whose values are in this tab, even if its words don't say so.
          if (!patient) questionDraft.choose({ subject: 'offWard' }, '');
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
          // LibraryTab isn't mounted while the brief is open, so it starts with this filter when
          // the tab changes. The filter stays in state, so later visits start from it too.
          setLibraryFilter(chosen);
          setTab('library');
        }}
      />
    ),
    library: <LibraryTab agent={agent} profile={profile} initialFilter={libraryFilter} />,
    submit: <SubmitTab agent={agent} />,
    prefs: <PrefsTab agent={agent} profile={profile} loggedIn={loggedIn} name={name} onSave={save} />,
  };

  // The bedside option is copied to add the count of filled card values, which leaves `agent.tabs`
  // unchanged.
  const options = agent.tabs.map(option => (option.key === 'bedside' ? { ...option, badge: filledCount } : option));
  return (
    <>
      <TabStrip options={options} value={tab} onChange={setTab} />
      {bodies[tab]}
    </>
  );
}
