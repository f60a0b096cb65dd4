/*
 * Draws a specialty's follow-up cases as figures, a list of waiting cases and tiles for the
 * library of finished ones. `CaseOverview` first narrows all cases to the specialty and derives
 * every part from that same list, so the parts agree with each other. `CaseIntro` replaces the
 * waiting list while it is empty, and `LibraryTiles` groups the cases by subspecialty.
 */
import { openAgent } from '#/core/agents/openAgent';
import type { Specialty } from '#/core/agents/specialty/specialty';
import { Actions, Button, Card, Figures, Section, Txt } from '#/core/controls';
import { type CaseStats, caseLibrary, caseStats, rateText, waitingCases } from '#/workbench/cases/caseStats';
import { caseSubName } from '#/workbench/cases/caseTexts';
import { caseLabels, type FollowupCase } from '#/workbench/cases/followupCase';
import { WaitingCases } from '#/workbench/cases/WaitingCases';
import { addAndOpenCase, openCaseLibrary } from '#/workbench/openRecord';
import { Intro, type Step } from './Intro';

const INTRO_STEPS: readonly Step[] = [
  ['scan-outline', '读片留随访', '记下所见、我的诊断和想验证的点'],
  ['alarm-outline', '到点追结果', '病理、手术或复查时间到了手机提醒'],
  ['library-outline', '结案入病例库', '按亚专业自动归类，可检索可分享'],
  ['stats-chart-outline', '看符合率', '我的诊断与最终结果对照，复盘成长'],
];

type CaseOverviewProps = { specialty: Specialty; allCases: readonly FollowupCase[]; now: number };

/** The main page for a diagnostic specialty, such as imaging: cases that wait for a final result, and finished ones. */
export function CaseOverview({ specialty: { pack, agent, subs }, allCases, now }: CaseOverviewProps) {
  const spec = pack.id;
  const cases = allCases.filter(record => record.specId === spec);
  const waiting = waitingCases(cases);
  const stats = caseStats(cases, now);
  // `rate` is null if there is no rate yet, which must not be coloured as a poor one: 59 is shown
  // in gold, 60 and null are not.
  const { overdue, rate } = stats;
  return (
    <>
      <Figures
        figures={[
          { label: '待随访', value: stats.open },
          { label: '已到期', value: overdue, color: overdue > 0 && 'danger' },
          { label: '病例库', value: stats.closed },
          { label: '符合率', value: rateText(stats), color: rate !== null && rate < 60 && 'gold' },
        ]}
      />
      <Actions>
        <Button small icon="add" label="新增随访病例" onPress={() => addAndOpenCase(spec, subs[0])} />
        <Button
          small
          kind="soft"
          icon="sparkles-outline"
          label={`问${agent?.name ?? '影像'}智能体`}
          onPress={() => openAgent(pack.agentId)}
        />
      </Actions>
      <Section
        title="待随访病例"
        sub={overdue > 0 ? `${overdue} 例已到期，去追结果` : '到点手机提醒追结果'}
        action={waiting.length > 0 ? '全部病例库' : undefined}
        onAction={() => openCaseLibrary({ spec })}
      >
        {waiting.length > 0 ? <WaitingCases cases={waiting} now={now} /> : <CaseIntro spec={spec} />}
      </Section>
      <Section title="我的病例库" sub="结案病例按亚专业归类" action="打开" onAction={() => openCaseLibrary({ spec })}>
        <LibraryTiles spec={spec} subs={subs} cases={cases} />
      </Section>
    </>
  );
}

function CaseIntro({ spec }: { spec: string }) {
  const { noun } = caseLabels(spec);
  // Imaging has its own wording with examples of films. Any other specialty gets general sentences
  // with its `noun` filled in.
  const [heading, occasion] =
    spec === 'imaging'
      ? ['把每一次读片变成可验证的经验', '遇到想知道结果的片子（不典型的结节、待定性的肿块、与临床不符的表现）']
      : [`把每一例${noun}疑难病例变成可验证的经验`, `遇到想知道结局的${noun}病例`];
  const text = `${occasion}，用检查号后几位或自编代号新建一例，选好随访方式和时间。结果回来后填上最终结果、对照判断和教学要点，点「结案」就按亚专业进入你的病例库。`;
  return <Intro heading={heading} steps={INTRO_STEPS} text={text} />;
}

/**
 * Tells two empty states apart: no group at all for the subspecialty, or a group whose rate is
 * still null. A rate of 75 reads '符合率 75%'.
 */
function tileCaption(stats: CaseStats | undefined): string {
  if (!stats) return '暂无病例';
  return stats.rate === null ? '已入库' : `符合率 ${stats.rate}%`;
}

type LibraryTilesProps = { spec: string; subs: readonly string[]; cases: readonly FollowupCase[] };

function LibraryTiles({ spec, subs, cases }: LibraryTilesProps) {
  const groups = caseLibrary(cases, subs);
  // The chosen subspecialties come first, then those that only occur in the library, without
  // duplicates: chosen A and B with groups B and C give A, B, C. Without the second part, the
  // cases under C would have no tile.
  const keys = [...new Set([...subs, ...groups.map(group => group.sub)])];
  if (keys.length === 0) {
    return (
      <Card>
        <Txt kind="detail">还没选亚专业，也还没有结案病例。点上面的「切换」补选亚专业，病例库会按它们分组。</Txt>
      </Card>
    );
  }
  return (
    <Actions>
      {keys.map(sub => {
        // Undefined for a chosen subspecialty without a group; its tile then shows a faint 0.
        const stats = groups.find(group => group.sub === sub)?.stats;
        return (
          <Card key={sub} gap={0} style={TILE} onPress={() => openCaseLibrary({ spec, sub })}>
            <Txt kind="label" lines={1}>
              {caseSubName(spec, sub)}
            </Txt>
            <Txt size={22} weight="800" color={stats ? 'primary' : 'faint'}>
              {stats?.closed ?? 0}
            </Txt>
            <Txt kind="caption">{tileCaption(stats)}</Txt>
          </Card>
        );
      })}
    </Actions>
  );
}

/**
 * Declared below its use, which works because it is read only when the tiles are drawn, after the
 * module has loaded.
 */
const TILE = { flexGrow: 1, flexBasis: '30%', paddingVertical: 10 } as const;
