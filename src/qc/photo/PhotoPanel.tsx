/*
 * Shows the photograph in one of two views, chosen by `cropping`, which comes from the reader. The
 * plain view offers to frame a part, and the framing view hands the drawn rectangle to runPage.
 * That rectangle is kept here as state, and CropBox both displays it and reports each change.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Actions, Button, Card, Txt } from '#/core/controls';
import type { NormRect } from '#/qc/ocr/protocol';
import { CropBox } from './CropBox';
import { isFrame } from './crop';
import type { PhotoReading } from './photoReading';
import type { Photo } from './takePhoto';

type PhotoPanelProps = { reader: PhotoReading; photo: Photo; cropping: boolean; isReading: boolean; busy: boolean };

/** Shows the photograph. The doctor can frame a part of it, which is then read again. */
export function PhotoPanel({ reader, photo: { uri, w, h }, cropping, isReading, busy }: PhotoPanelProps) {
  const [rect, setRect] = useState<NormRect | null>(null);
  // Shared by both views and never disabled, so that a reading in progress can be given up.
  const cancel = <Button small kind="ghost" label="取消" onPress={reader.cancel} />;

  if (!cropping) {
    return (
      <Card gap={10}>
        <Txt kind="caption">按整页找正文，不用先框。认完会填进上面的输入框。</Txt>
        <Image
          source={{ uri }}
          accessibilityLabel="报告照片"
          contentFit="contain"
          cachePolicy="none"
          style={{ width: '100%', aspectRatio: w / h, maxHeight: 280 }}
        />
        <Actions>
          <Button
            small
            kind="ghost"
            label="识别不准，再框一下"
            disabled={isReading || busy}
            onPress={() => reader.setCropping(true)}
          />
          {cancel}
        </Actions>
      </Card>
    );
  }

  // A null rectangle fails isFrame, so the button stays off until a large enough frame is drawn.
  const mayReadFrame = !isReading && !busy && isFrame(rect);
  // The panel stays mounted when the view changes, so without this reset the old frame would still
  // be there the next time.
  const leaveUncropped = () => {
    setRect(null);
    reader.setCropping(false);
  };
  return (
    <Card gap={10}>
      <Txt kind="caption">框住检查项目、所见和结论再识别一次。上面已经填好的文字还在，不框也不影响。</Txt>
      <CropBox uri={uri} ratio={w / h} rect={rect} disabled={isReading} onChange={setRect} />
      <Actions>
        <Button small label="按框选再识别" disabled={!mayReadFrame} onPress={() => reader.runPage(rect)} />
        <Button small kind="ghost" label="先不框" disabled={isReading} onPress={leaveUncropped} />
        {cancel}
      </Actions>
    </Card>
  );
}
