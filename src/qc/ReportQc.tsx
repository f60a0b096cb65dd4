/*
 * Shows the whole report check on one page: input, photograph, start button and results. `check`
 * holds the report and its results, `reader` the reading of photographs, and both are outside
 * stores that redraw the page when they change. The reader is built on `check`, while the results
 * below the button come from the state of `check` alone. Findings from the phone and from the
 * service arrive as separate values, so the page can show either without the other.
 */
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { type LayoutChangeEvent, type ScrollViewInstance, View } from 'react-native';
import { Button, Notice, Page, Txt } from '#/core/controls';
import { OcrEngine } from '#/qc/ocr/OcrEngine';
import { PhotoBlocks } from '#/qc/photo/PhotoBlocks';
import { createPhotoReading } from '#/qc/photo/photoReading';
import { countLeftToCheck } from '#/qc/results/leftToCheck';
import { ReportProof } from '#/qc/results/ReportProof';
import { RevisedReport } from '#/qc/results/RevisedReport';
import { ServiceResult } from '#/qc/results/ServiceResult';
import { ReportInput } from './ReportInput';
import { isCheckable, isOutdated, type ReportCheck } from './reportCheck';
import { Working } from './Working';

/**
 * Promises that a photograph leaves the phone in two cases only, so this text has to change
 * together with any change to uploading.
 */
const PRIVACY =
  '隐私说明：拍照或选图后，照片在这台手机里认字，默认不上传。认出来的文字填进输入框，核对后再质控。只有两种情况会把照片发到服务器：一是本机没认出字，你同意后发去读图，填入的文字会标明未经本机核对；二是你点「对照原图核对」，只列出不一样的地方，不改输入框。文字发出前会在本机隐去姓名、住院号、电话，服务器不保存、不记录报告原文和质控结果。发送前请再看一眼。';

const OUTDATED = '输入框里的文字已经变了。下面是改动前那份报告的结果，请重新质控。';

/** The space that is left above the results after scrolling, so that the button stays visible. */
const BUTTON_HEIGHT = 72;

/** The report check of the imaging agent. The report is lost when the agent's screen closes. */
export function ReportQc({ check }: { check: ReportCheck }) {
  // The initializer runs once per mount, so the reader keeps its state across redraws and stays
  // tied to the first `check` it was given.
  const [reader] = useState(() => createPhotoReading(check));
  const state = useSyncExternalStore(check.subscribe, check.get);
  const { text, busy, error, phoneResult, serviceResult, warning, sentText, maskedCount, fixed } = state;
  const { progress, engineWanted } = useSyncExternalStore(reader.subscribe, reader.get);

  // Asks for the capabilities once per reader, and cancels its work when the page closes.
  useEffect(() => {
    void reader.askCapabilities();
    return () => reader.cancel();
  }, [reader]);

  const page = useRef<ScrollViewInstance>(null);
  // Starts with the result present at mounting, so that reopening the page with an old result
  // doesn't scroll.
  const lastResultShown = useRef(phoneResult);
  /** Scrolls once to the results of each check, because they begin below the screen's edge. */
  function scrollToNewResults({ nativeEvent }: LayoutChangeEvent) {
    // Layout events also come when the results merely change their height. Comparing by identity
    // lets each result object scroll once, and an error without a phone result doesn't scroll at
    // all.
    if (!phoneResult || lastResultShown.current === phoneResult) return;
    lastResultShown.current = phoneResult;
    // Results that begin at 900 are scrolled to 828, which leaves 72 above them.
    page.current?.scrollTo({ y: nativeEvent.layout.y - BUTTON_HEIGHT });
  }

  const outdated = isOutdated(state);
  // Without a phone result there is nothing to count, so 0 is passed on.
  const leftToCheck = phoneResult ? countLeftToCheck(phoneResult) : 0;
  // Built once and placed in one of two spots: handed to `ServiceResult` if the service has
  // answered, otherwise shown by itself. It is null during a run, which also hides the warning and
  // the revised report that depend on it.
  const proof =
    phoneResult && !busy ? <ReportProof rq={phoneResult} outdated={outdated} onFix={check.fixAndRerun} /> : null;
  // A check can't start while a photograph is being read, because the reading may still change the
  // text. The engine sits outside the page, so it takes no room among the scrolled content, and it
  // is mounted only while the reader wants it.
  return (
    <>
      <Page ref={page}>
        <Notice>{PRIVACY}</Notice>
        <ReportInput text={text} isReading={progress !== null} check={check} reader={reader} />
        <PhotoBlocks reader={reader} filled={text !== ''} busy={busy} />
        {text && !serviceResult && !busy && !progress ? (
          <Txt kind="caption">从照片或 OCR 得到的文字请先核对一遍（尤其数字和左右），再开始质控。</Txt>
        ) : null}
        <Button
          icon="shield-checkmark-outline"
          label={busy ? '质控中…' : '开始质控'}
          loading={busy}
          disabled={!isCheckable(text) || progress !== null}
          onPress={() => check.run()}
        />
        {busy ? <Working label="正在逐项核对错别字、标点、左右、部位、数字、所见与结论……" /> : null}
        {error || serviceResult || proof ? (
          <View style={{ gap: 14 }} onLayout={scrollToNewResults}>
            {error ? <Notice tone="danger">{error}</Notice> : null}
            {outdated ? <Notice tone="warn">{OUTDATED}</Notice> : null}
            {proof && warning ? <Notice tone="warn">{warning}</Notice> : null}
            {serviceResult ? (
              <ServiceResult
                result={serviceResult}
                sentText={sentText}
                maskedCount={maskedCount}
                fixed={fixed}
                leftToCheck={leftToCheck}
                outdated={outdated}
                proof={proof}
              />
            ) : (
              <>
                {proof}
                {proof && fixed ? (
                  <RevisedReport sentText={sentText} revised={sentText} leftToCheck={leftToCheck} outdated={outdated} />
                ) : null}
              </>
            )}
          </View>
        ) : null}
      </Page>
      {engineWanted ? <OcrEngine ref={reader.attachEngine} /> : null}
    </>
  );
}
