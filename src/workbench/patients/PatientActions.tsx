/*
 * Shows the buttons that take a patient's data elsewhere: to an agent, to a copied handoff or to a
 * progress note. The agent button only opens and closes a picker; choosing an agent there saves
 * the drafts, makes this patient the active one and then opens the agent.
 */
import { useState } from 'react';
import { openForPatient } from '#/core/agents/openAgent';
import { getAgent } from '#/core/agents/registry/registry';
import { Actions, Button, Card, Chips, Txt } from '#/core/controls';
import { operations } from '#/workbench/document/workbench';
import { copyProgressNote, copySbar } from './copyHandoff';
import { saveDrafts } from './drafts';
import type { WardPatient } from './patient';
import { suggestAgents } from './suggestAgents';

export function PatientActions({ patient }: { patient: WardPatient }) {
  const [picking, setPicking] = useState(false);
  const { id } = patient;

  function ask(agentId: string) {
    saveDrafts();
    // `openForPatient` receives just the agent's id, so the patient has to be made active before
    // it runs.
    void operations.setActive(id);
    setPicking(false);
    openForPatient(agentId);
  }

  return (
    <>
      <Actions>
        <Button small icon="sparkles-outline" label="问智能体" onPress={() => setPicking(!picking)} />
        <Button small kind="soft" icon="swap-horizontal-outline" label="复制 SBAR 交班" onPress={() => copySbar(id)} />
        <Button small kind="soft" icon="document-text-outline" label="病程草稿" onPress={() => copyProgressNote(id)} />
      </Actions>
      {picking ? <AgentPicker ids={suggestAgents(patient)} onPick={ask} /> : null}
    </>
  );
}

function AgentPicker({ ids, onPick }: { ids: readonly string[]; onPick: (agentId: string) => void }) {
  // An id without a registered name is dropped. The 推荐 mark goes by the place in `ids`, not among
  // the chips that remain.
  const agents = ids.flatMap((key, place) => {
    const name = getAgent(key)?.name;
    return name ? { key, label: place === 0 ? `${name} · 推荐` : name } : [];
  });
  return (
    <Card>
      <Txt kind="caption">按诊断和危急值排序。进入后会自动带上年龄、性别、诊断、体征和用药安全，不带床号。</Txt>
      <Chips options={agents} value={ids[0]} onChange={onPick} />
    </Card>
  );
}
