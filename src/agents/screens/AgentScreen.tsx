import { router } from 'expo-router';
import { type ReactNode, useEffect, useState } from 'react';
import { AskTab } from '#/agents/ask/AskTab';
import { strangerAt } from '#/agents/ask/askContext';
import { useAsking } from '#/agents/ask/useAsking';
import { openItem } from '#/agents/knowledge/openItem';
import { cardCount, cardToPatient, EMPTY_CARD } from '#/agents/profile/bedsideCard';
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
import { deskParams } from '#/bedside/desk/deskModel';
import { deskFilled } from '#/bedside/desk/patientDesk';
import { ShiftDesk } from '#/bedside/desk/ShiftDesk';
import { usePatientDesk } from '#/bedside/desk/usePatientDesk';
import { Empty, Screen, TabStrip, TextLink } from '#/core/controls';
import { leave } from '#/core/navigation/leave';
import { useRouteParams } from '#/core/navigation/routeParams';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { ReportQc } from '#/qc/ReportQc';
import { reportCheck } from '#/qc/reportCheck';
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

/** Only the open tab exists; what the tabs share lives here. */
function AgentTabs({ agent }: { agent: AgentDef }) {
  const asking = useAsking(agent);
  const { tab, setTab, pending, ask, onPendingSent, topic, followUp, onTopicDone } = useAgentRoute(agent, asking);
  const { profile, loaded, loggedIn, name, save } = useAgentProfile(agent);
  const { card, setCard } = useBedsideCard(agent);
  const desk = usePatientDesk(agent);
  const [pick, setPick] = useState<LibraryPick>({});
  const [check] = useState(reportCheck);
  useEffect(() => check.stop, [check]);
  const count = cardCount(card);
  const { active } = useWorkbench();
  const { attach, withPatient, apart } = asking.ticks;
  const stranger = strangerAt(agent, { profile, desk, card, attach, apart, wardPatient: withPatient ? active : null });
  const onCard = attach ? cardToPatient(card, profile.glucoseUnit).params : {};

  /** A workflow brings its own examination, never the ward patient's; what the desk holds is about the same one. */
  function askWorkflow(question: string) {
    asking.setWithPatient(false);
    ask(question, desk.ready && !deskFilled(desk));
  }

  const shiftDesk = (keyboardHold: boolean) => (
    <ShiftDesk
      agent={agent}
      desk={desk}
      deskParams={{ ...onCard, ...deskParams(desk.pack, desk.values) }}
      keyboardHold={keyboardHold}
      leftOut={Boolean(apart || stranger)}
      onClear={() => {
        void desk.clear();
        setCard(EMPTY_CARD);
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
        card={card}
        desk={desk}
        stranger={stranger}
        drawDesk={shiftDesk}
        // Nobody taps for this question, so it waits for the patient whom it is about.
        pending={desk.ready || apart ? pending : ''}
        onPendingSent={onPendingSent}
        topic={topic}
        onTopicDone={onTopicDone}
        onOpenTab={setTab}
      />
    ),
    flow: <ImagingWorkflowTab onAsk={askWorkflow} />,
    qc: <ReportQc check={check} />,
    labs: <LabsTab subs={profile.subs} onAsk={question => ask(question, true)} />,
    tools: <ToolsTab agent={agent} onAsk={ask} />,
    path: <PathTab agent={agent} onAsk={ask} />,
    bedside: (
      <BedsideTab
        agent={agent}
        profile={profile}
        card={card}
        setCard={setCard}
        header={shiftDesk(false)}
        onTools={run => desk.expectScores()(run)}
        onAsk={question => {
          asking.setAttach(true);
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
