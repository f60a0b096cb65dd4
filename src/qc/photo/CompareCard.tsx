/*
 * Turns a finished Comparison into a card that sets both readings against each other and changes
 * no text by itself. Differences picks one of three forms: a warning that the texts differ too
 * much, a note that they agree, or one Conflict per difference. The button appears only if the
 * caller passes onFix and there is something to correct.
 */
import { Button, Card, Txt } from '#/core/controls';
import type { Color } from '#/core/theme/colors';
import type { OcrCompare, OcrConflict } from '#/qc/ocr/compare/compareOcr';
import type { Comparison } from './comparison';

/**
 * Indexed by a conflict's `i`, counted from 0. There are 20 signs, so i = 20 falls back to “21.”.
 */
const MARKERS = '①②③④⑤⑥⑦⑧⑨⑩⑪⑫⑬⑭⑮⑯⑰⑱⑲⑳';
const REMARKS_SHOWN = 12;

const Stress = ({ color, text }: { color: Color; text: string }) => (
  <Txt kind="detail" weight="700" color={color}>
    {text}
  </Txt>
);

function Conflict({ i, a, b, before, after, num, side, neg }: OcrConflict) {
  // The flags that are set are joined into one warning, as in 数字、左右. If none is set, the string is
  // empty and the warning is left out.
  const importantParts = [num && '数字', side && '左右', neg && '否定词'].filter(Boolean).join('、');
  return (
    <Txt kind="detail" selectable>
      {`${MARKERS[i] ?? `${i + 1}.`} ${before && `…${before}`}`}
      <Stress color="primary" text={` 本机「${a || '（无）'}」`} />
      <Stress color="gold" text={` 读图「${b || '（无）'}」`} />
      {after && `${after}…`}
      {importantParts ? <Stress color="danger" text={` 涉及${importantParts}，请重点核对`} /> : null}
    </Txt>
  );
}

function Differences({ whole, changed, conflicts }: OcrCompare) {
  // Tested first, so texts that differ as a whole are not listed piece by piece, even if there are
  // conflicts.
  if (whole)
    return (
      <Stress
        color="gold"
        text={`本机识别和读图结果差别较大（约 ${changed} 个字不同）。点下面会整段改成读图结果，然后再点开始质控。`}
      />
    );
  if (conflicts.length === 0)
    return (
      <Txt kind="detail" color="primary">
        本机识别与读图逐字一致。
      </Txt>
    );
  return (
    <>
      <Txt kind="detail">{`本机识别和读图结果有 ${conflicts.length} 处不一样。输入框仍是本机认的原文。点「一键修复」会按读图改进入输入框，然后再点开始质控。`}</Txt>
      {conflicts.map(conflict => (
        <Conflict key={conflict.i} {...conflict} />
      ))}
    </>
  );
}

/** Shows where the phone and the service read a photograph differently. Only a tap on the button corrects the text. */
export function CompareCard({ cmp, fixes, dropped, masked, mism, onFix }: Comparison & { onFix?: () => void }) {
  // The prefix tells which reading has the number: 5 in onlyLocal becomes “本机 5”.
  const numbers = [
    ...mism.onlyLocal.map(number => `本机 ${number}`),
    ...mism.onlyVision.map(number => `读图 ${number}`),
  ];
  const fixLabel = cmp.whole ? '一键改成读图结果' : '一键修复';
  return (
    <Card>
      <Txt kind="label" color="ink">
        对照过原图了。不一样的地方列在下面。输入框里仍是本机认的原文，没有改。
      </Txt>
      <Differences {...cmp} />
      {numbers.length > 0 ? (
        <Stress color="danger" text={`本机认到的数字和读图不一致，请对照原图：${numbers.join('、')}`} />
      ) : null}
      {masked > 0 ? <Txt kind="caption">{`已隐去 ${masked} 处身份信息`}</Txt> : null}
      {fixes.length > 0 ? <Txt kind="label">这几处用字和原文不同，没有改输入框：</Txt> : null}
      {fixes.slice(0, REMARKS_SHOWN).map(({ from, to, why, neg }, index) => (
        <Txt key={index} kind="detail">
          {`「${from}」和「${to}」不同${why && `（${why}）`}`}
          {neg ? <Stress color="danger" text=" 涉及否定词，请对照原图" /> : null}
        </Txt>
      ))}
      {dropped > 0 ? <Txt kind="caption">{`另有 ${dropped} 条改动涉及数字、左右或单位，没有写入`}</Txt> : null}
      {onFix && (cmp.whole || cmp.conflicts.length > 0) ? (
        <Button kind="soft" icon="color-wand-outline" label={fixLabel} onPress={onFix} />
      ) : null}
    </Card>
  );
}
