/*
 * Draws everything about the current photograph from one snapshot of PhotoReading: progress, the
 * picture, notes on the clean-up, and the comparison with the service. While progress is set, the
 * notes and the compare button are hidden and a correction can't be applied. Taps go back to the
 * reader, whose next snapshot redraws the parts; only the choice to list typos is kept here.
 */
import { useState, useSyncExternalStore } from 'react';
import { Button, Card, Check, Column, ProgressBar, Txt } from '#/core/controls';
import type { OcrResult } from '#/qc/ocr/recognizer';
import { Working } from '#/qc/Working';
import { CompareCard } from './CompareCard';
import { PhotoPanel } from './PhotoPanel';
import type { PhotoReading } from './photoReading';

const FIXES_SHOWN = 6;

function CleanupNotice({ auto, removed, fixes, masked }: OcrResult) {
  const shownFixes = fixes.slice(0, FIXES_SHOWN).map(({ from, to }) => `${from}→${to}`);
  const lines = [
    auto && '已按版面自动定位「影像所见」「影像诊断」两个框',
    removed > 0 && `已去掉 ${removed} 行界面残字 / 身份信息`,
    fixes.length > 0 && `已自动修正识别错字：${shownFixes.join('、')}${fixes.length > FIXES_SHOWN ? '…' : ''}`,
    masked > 0 && `已隐去 ${masked} 处身份信息`,
  ].filter(Boolean);
  return lines.length > 0 ? <Txt kind="caption">{lines.join('\n')}</Txt> : null;
}

/** Shows the photograph and its notes. `filled`: the input box contains text. `busy`: a check has no result yet. */
export function PhotoBlocks({ reader, filled, busy }: { reader: PhotoReading; filled: boolean; busy: boolean }) {
  // `get` must return the same object until something changes, or React would render without end.
  // Both functions are passed without their object, so they can't rely on `this`.
  const state = useSyncExternalStore(reader.subscribe, reader.get);
  const { vision, progress, photo, cropping, reading, comparison, note } = state;
  const [listTypos, setListTypos] = useState(true);
  // The notes describe text in the input box, so they go when the box is emptied.
  const showsNotes = filled && !progress;

  // The bar is never shorter than 3%, even at 0. The photograph's URI is the panel's key, so a new
  // photograph starts without the frame drawn on the last one.
  return (
    <>
      {progress ? (
        <Column>
          <Working label={progress.stage + (progress.pct > 0 ? ` ${progress.pct}%` : '…')} />
          <ProgressBar fraction={Math.max(3, progress.pct) / 100} label={progress.stage} />
        </Column>
      ) : null}
      {photo ? (
        <PhotoPanel
          key={photo.uri}
          reader={reader}
          photo={photo}
          cropping={cropping}
          isReading={progress !== null}
          busy={busy}
        />
      ) : null}
      {showsNotes && note ? (
        <Txt kind="detail" color="primary">
          {note}
        </Txt>
      ) : null}
      {showsNotes && reading ? <CleanupNotice {...reading} /> : null}
      {vision && reading && photo && !progress && !comparison ? (
        <Card>
          <Txt kind="detail">上面是本机认的字。要和原图对一遍，点下面。只列出不一样的地方，不改输入框。</Txt>
          <Check label="把可能的错字也列出来（只列出来，不替换）" checked={listTypos} onChange={setListTypos} />
          <Button kind="ghost" label="对照原图核对" disabled={busy} onPress={() => reader.compareShot(listTypos)} />
        </Card>
      ) : null}
      {comparison ? <CompareCard {...comparison} onFix={progress || busy ? undefined : reader.applyFix} /> : null}
    </>
  );
}
