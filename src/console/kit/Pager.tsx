/*
 * Shows the page number between a previous and a next button. It keeps no state: a press passes
 * the neighbouring page to `onPage`, and the parent has to supply the new `page`.
 */
import { Button, Line, Txt } from '#/core/controls';

type PagerProps = { page: number; pages?: number; total?: number; disabled?: boolean; onPage: (page: number) => void };

/**
 * Without `pages` the count is 1, so on page 1 both buttons are disabled.
 */
export function Pager({ page, pages = 1, total, disabled, onPage }: PagerProps) {
  return (
    <Line>
      <Button small kind="ghost" label="上一页" disabled={disabled || page <= 1} onPress={() => onPage(page - 1)} />
      <Txt kind="caption" center grow>
        {`第 ${page} / ${pages} 页${total === undefined ? '' : ` · ${total} 条`}`}
      </Txt>
      <Button small kind="ghost" label="下一页" disabled={disabled || page >= pages} onPress={() => onPage(page + 1)} />
    </Line>
  );
}
