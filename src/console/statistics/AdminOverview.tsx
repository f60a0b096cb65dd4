/*
 * Draws one card per group of counts from loadCounts, with the cells in two columns. Cards appear
 * once a reply has arrived; before that, LoadState is all the page shows. A missing count becomes
 * a dash through orDash, so it can't be mistaken for 0, and an empty footnote takes no line.
 * Titles and labels serve as keys and must stay unique among their siblings.
 */
import { LoadState } from '#/console/kit/ConsoleList';
import { orDash } from '#/console/kit/texts';
import { useConsole } from '#/console/kit/useConsole';
import { Card, Grid, Page, Screen, Txt } from '#/core/controls';
import { Cell } from './Cell';
import { loadCounts } from './counts';

export function AdminOverview() {
  const screen = useConsole({}, loadCounts);
  return (
    <Screen title="概览">
      <Page>
        <LoadState screen={screen} />
        {screen.latest?.reply.map(({ title, cells, footnote }) => (
          <Card key={title} gap={10}>
            <Txt kind="strong">{title}</Txt>
            <Grid columns={2}>
              {cells.map(({ label, count, warns }) => (
                <Cell key={label} warns={warns}>
                  <Txt size={24} weight="800">
                    {orDash(count)}
                  </Txt>
                  <Txt kind="caption">{label}</Txt>
                </Cell>
              ))}
            </Grid>
            {footnote ? <Txt kind="caption">{footnote}</Txt> : null}
          </Card>
        ))}
      </Page>
    </Screen>
  );
}
