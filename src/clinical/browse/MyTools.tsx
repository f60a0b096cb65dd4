/*
 * Shows the doctor's tools by subspecialty, or a prompt to choose a specialty if there is nothing
 * to group. MyTools gets the grouped lists from mySpecialtyTools and hands them down, and the
 * sections below only draw them. Each tool opens through goRef, and the places that change the
 * choice share chooseSpecialty. The one piece of local state is which unchosen subspecialty is
 * open.
 */
import { useState } from 'react';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import { Card, Chips, Empty, Icon, Line, Page, Row, RowCard, Screen, Section, TextLink, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { router } from '#/core/navigation/router';
import { joinWithDots } from '#/core/text/joinTexts';
import type { ToolMeta } from '#/tools/types';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { mySpecialtyTools, type SpecialtyTools } from './specialtyTools';

const chooseSpecialty = () => router.push('/specialty');

/** Lists the tools of the doctor's specialty, grouped by subspecialty. */
export function MyTools() {
  const { chosen, agent, subs } = useSpecialty();
  // Has to handle both a missing choice and an agent that mySpecialtyTools doesn't know. Both give
  // null and lead to the same empty page.
  const selection = chosen && agent ? mySpecialtyTools(agent.id, subs) : null;
  return (
    <Screen title="我的专业工具">
      {selection ? (
        <SpecialtySections selection={selection} />
      ) : (
        <Empty
          icon="star-outline"
          title="还没选专业"
          sub="选好专业和亚专业后，这里按你的方向整理常用评分和计算器。"
          action="选择专业"
          onAction={chooseSpecialty}
        />
      )}
    </Screen>
  );
}

/**
 * The order runs from specific to general: chosen subspecialties, common tools, then the rest.
 * `mine` can be empty even if keys are stored, because mySpecialtyTools drops keys that belong to
 * another specialty, and the hint then takes the place of those sections.
 */
function SpecialtySections({ selection: { agent, mine, common, others } }: { selection: SpecialtyTools }) {
  return (
    <Page>
      <SpecialtyCard />
      {mine.map(({ key, label, tools }) => (
        <ToolSection key={key} title={label} tools={tools} />
      ))}
      {mine.length === 0 ? <SubspecialtyHint /> : null}
      {common.length > 0 ? <ToolSection title={`${agent.name}常用`} tools={common} /> : null}
      {others.length > 0 ? <OtherSubspecialties lists={others} /> : null}
      <TextLink
        center
        role="link"
        label="查看全部临床工具 ›"
        onPress={() => router.push({ pathname: '/list/[kind]', params: { kind: 'tools' } })}
      />
    </Page>
  );
}

function SpecialtyCard() {
  const { agent, deptName, subNames } = useSpecialty();
  const { active } = useWorkbench();
  // With no subspecialty, the joined names are an empty string, which is falsy, so 未选亚专业 appears
  // instead. The remark about patient values is added only while the workbench has an active
  // patient.
  return (
    <RowCard>
      <Row
        icon={agent?.icon}
        title={agent?.name ?? ''}
        sub={joinWithDots(deptName, subNames.join('、') || '未选亚专业', active && '打开工具自动带入当前患者数值')}
        right={
          <Txt kind="label" color="primary">
            修改 ›
          </Txt>
        }
        onPress={chooseSpecialty}
      />
    </RowCard>
  );
}

function SubspecialtyHint() {
  return (
    <Card onPress={chooseSpecialty}>
      <Line gap={10}>
        <Icon name="options-outline" size={20} color="primary" />
        <Txt kind="detail" grow>
          选上亚专业，工具会按方向分好组
        </Txt>
        <Txt kind="label" color="primary">
          去选 ›
        </Txt>
      </Line>
    </Card>
  );
}

/**
 * The text for an empty list is meant for chosen subspecialties. Common tools are drawn only if
 * there are some, and mySpecialtyTools has already removed the other subspecialties that have no
 * tools.
 */
function ToolSection({ title, tools }: { title: string; tools: readonly ToolMeta[] }) {
  return (
    <Section title={title} sub={`${tools.length} 个`}>
      {tools.length > 0 ? (
        <ToolList tools={tools} />
      ) : (
        <Txt kind="detail">这个方向暂时没有专用计算器，可以直接问智能体。</Txt>
      )}
    </Section>
  );
}

function ToolList({ tools }: { tools: readonly ToolMeta[] }) {
  // The full name is left out when it equals the short one, so that a row doesn't say the same
  // thing twice.
  return (
    <RowCard>
      {tools.map(({ key, icon, short, name }) => (
        <Row
          key={key}
          emoji={icon}
          title={short}
          sub={name === short ? undefined : name}
          onPress={() => goRef('tool', key)}
        />
      ))}
    </RowCard>
  );
}

/** Subspecialties that the doctor hasn't chosen. At most one of them is open. */
function OtherSubspecialties({ lists }: { lists: SpecialtyTools['others'] }) {
  // An empty string means that all lists are closed. Tapping a chip stores its key, tapping the
  // same chip again resets it to '', and tapping a different one switches directly.
  const [openKey, setOpenKey] = useState('');
  // Looks the key up in the current lists. If the doctor has since chosen that subspecialty, it is
  // no longer among them and nothing is open.
  const openList = lists.find(({ key }) => key === openKey);
  return (
    <Section title="其他亚专业">
      <Chips options={lists} value={openKey} onChange={key => setOpenKey(key === openKey ? '' : key)} />
      {openList ? <ToolList tools={openList.tools} /> : null}
    </Section>
  );
}
