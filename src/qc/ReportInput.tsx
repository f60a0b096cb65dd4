/*
 * Lets the user enter the report by typing, pasting, photograph or sample. The text lives in
 * `check` and the photograph in `reader`; this component holds no state and passes each action on
 * to them. Its main task is to keep the two in step, so that a photograph doesn't stay beside a
 * report it doesn't belong to.
 */
import { StyleSheet } from 'react-native';
import { Column, Field, Line, TextLink, Txt, toast } from '#/core/controls';
import { dialog } from '#/platform/dialog';
import type { PhotoReading } from '#/qc/photo/photoReading';
import { type ReportCheck, SAMPLE_REPORT, TEXT_LIMIT } from './reportCheck';

type ReportInputProps = { text: string; isReading: boolean; check: ReportCheck; reader: PhotoReading };

export function ReportInput({ text, isReading, check, reader }: ReportInputProps) {
  // Both have to be cleared, or the photograph of the removed report would remain.
  const clear = () => {
    check.clear();
    reader.clear();
  };
  async function paste() {
    try {
      const beginsNewReport = await check.paste();
      // If the pasted text doesn't begin a new report, the photograph stays and no message
      // appears.
      if (!beginsNewReport) return;
      // Removes the photograph, because it shows the earlier report.
      reader.clear();
      toast('已粘贴新报告，上一份已清除');
    } catch {
      // Reading the clipboard can fail, for example when permission is refused. The message then
      // points to the field's own paste command.
      toast('没能读取剪贴板，请长按输入框粘贴');
    }
  }
  // Asks for the source first. Cancelling has no handler, so it leaves text and photograph as they
  // are.
  const pickPhoto = () =>
    dialog.alert(
      '拍照 / 选图识别',
      '选好后按整页在手机里认字，文字填进输入框。认完可以再框一次，也可以对照原图核对。照片默认不上传。',
      [
        { text: '取消', style: 'cancel' },
        { text: '从相册选择', onPress: () => reader.pick('library') },
        { text: '拍照', onPress: () => reader.pick('camera') },
      ],
    );
  const photoLabel = isReading ? '识别中…' : '拍照 / 选图识别';

  return (
    <Column gap={10}>
      <Field
        multiline
        aria-label="报告全文"
        placeholder="粘贴影像报告全文（检查项目 / 所见 / 结论），或点「拍照 / 选图识别」从照片提取文字"
        value={text}
        onChangeText={check.setText}
        maxLength={TEXT_LIMIT}
        style={styles.box}
      />
      <Line gap={14} style={styles.tools}>
        <TextLink icon="clipboard-outline" label="粘贴" onPress={paste} />
        {text ? (
          <TextLink icon="close-circle-outline" label="清空" onPress={clear} />
        ) : (
          <TextLink icon="document-text-outline" label="填入示例" onPress={() => check.setText(SAMPLE_REPORT)} />
        )}
        <TextLink icon="camera-outline" label={photoLabel} disabled={isReading} onPress={pickPhoto} />
        <Txt kind="caption" style={styles.count}>{`${text.length}/${TEXT_LIMIT}`}</Txt>
      </Line>
    </Column>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 270, lineHeight: 24 },
  tools: { flexWrap: 'wrap' },
  count: { marginLeft: 'auto' },
});
