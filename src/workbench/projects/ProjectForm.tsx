/*
 * Renders the editable sections of a project: its facts, its stage and its next milestone. The
 * sections hold no state of their own. They show the values of the project they are given, and
 * each change goes straight to the workbench operations with only the changed field. The parent
 * must then pass in the updated project, or the controls keep showing the old value.
 */
import { Pressable, StyleSheet } from 'react-native';
import { countFieldText } from '#/bedside/numbers/typedNumbers';
import { Card, Field, Icon, Line, type Option, Section, Txt } from '#/core/controls';
import { Choice } from '#/workbench/controls/Choice';
import { operations } from '#/workbench/document/workbench';
import { DueChoice } from '#/workbench/reminders/DueChoice';
import { projectDesigns, projectStages, type ResearchProject } from './project';
import { projectWording } from './projectWording';

/**
 * Both functions are called without `operations` in front, so they must not rely on `this`.
 */
const { updateProject, setProjectDue } = operations;

type FactsProps = { project: ResearchProject; directions: readonly Option<string>[]; autoFocus: boolean };

/**
 * The two counts pass through `countFieldText` before they are stored, so a field shows the
 * converted text and not the raw input. They stay texts, because an empty field must differ from a
 * typed 0.
 */
export function ProjectFacts({ project, directions, autoFocus }: FactsProps) {
  const { id, specId } = project;
  // The labels, examples and designs depend on `specId`, so one form serves both research and
  // public-health projects. The directions come from the caller instead.
  const words = projectWording(specId);
  return (
    <Section title={`${words.noun}信息`}>
      <Card gap={14}>
        <Field
          label={`${words.noun}名称`}
          placeholder={words.titleExample}
          autoFocus={autoFocus}
          value={project.title}
          maxLength={80}
          onChangeText={title => updateProject(id, { title })}
        />
        <Choice
          label={words.direction}
          options={directions}
          value={project.sub}
          onChange={sub => updateProject(id, { sub })}
        />
        <Choice
          label={words.design}
          options={projectDesigns(specId)}
          value={project.design}
          onChange={design => updateProject(id, { design })}
        />
        <Line gap={10}>
          <Field
            grow
            keyboardType="number-pad"
            label={words.target}
            placeholder="如 300"
            value={project.target}
            onChangeText={text => updateProject(id, { target: countFieldText(text) })}
          />
          <Field
            grow
            keyboardType="number-pad"
            label={words.enrolled}
            placeholder="如 120"
            value={project.enrolled}
            onChangeText={text => updateProject(id, { enrolled: countFieldText(text) })}
          />
        </Line>
        <Txt kind="caption">只存本机。请勿填写受试者姓名、身份证号等可识别信息。</Txt>
      </Card>
    </Section>
  );
}

/**
 * Stages before the present one count as completed. With `presentStage` 2, the indexes 0 and 1 get
 * a check mark, 2 gets the filled radio button and the rest get an empty circle.
 */
function stageIcon(index: number, presentStage: number) {
  if (index === presentStage) return 'radio-button-on';
  return index < presentStage ? 'checkmark-circle' : 'ellipse-outline';
}

/**
 * Stores the index of the tapped stage, not its name, so reordering a stage list would change the
 * meaning of stored projects. A tap may also go back to an earlier stage. It sends no `status`, so
 * reaching the last stage here is not the same as marking the project as done.
 */
export function Stages({ id, specId, stage }: Pick<ResearchProject, 'id' | 'specId' | 'stage'>) {
  return (
    <Section title="阶段" sub="点选当前所在阶段">
      <Card gap={0} style={styles.stages}>
        {projectStages(specId).map((name, index) => (
          <Pressable
            key={name}
            role="radio"
            aria-checked={index === stage}
            onPress={() => updateProject(id, { stage: index })}
            style={styles.stage}
          >
            <Icon name={stageIcon(index, stage)} size={21} color={index <= stage ? 'primary' : 'faint'} />
            <Txt kind={index === stage ? 'strong' : 'body'} color={index < stage ? 'muted' : undefined}>
              {`${index + 1}. ${name}`}
            </Txt>
          </Pressable>
        ))}
      </Card>
    </Section>
  );
}

/**
 * A project that is done offers no choice of a reminder, but its texts can still be edited. The
 * due time goes through `setProjectDue`, while the texts use `updateProject`.
 */
export function Milestone({ project, now }: { project: ResearchProject; now: number }) {
  const { id, specId, status } = project;
  return (
    <Section title="下一个节点" sub="到点手机提醒">
      <Card gap={14}>
        <Field
          multiline
          style={styles.short}
          label="要做什么"
          placeholder={projectWording(specId).nextExample}
          value={project.next}
          maxLength={200}
          onChangeText={next => updateProject(id, { next })}
        />
        {status === 'done' ? null : (
          <DueChoice label="多久后提醒" record={project} now={now} onChange={at => setProjectDue(id, at)} />
        )}
        <Field
          multiline
          label="备注"
          placeholder="如 注册号、基金编号、合作单位、审稿意见要点"
          value={project.note}
          maxLength={1000}
          onChangeText={note => updateProject(id, { note })}
        />
      </Card>
    </Section>
  );
}

/**
 * The stage rows have no gap between them and are at least 44 high, so a tap between two names
 * still hits a row.
 */
const styles = StyleSheet.create({
  stages: { paddingVertical: 6 },
  stage: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44 },
  short: { minHeight: 64 },
});
