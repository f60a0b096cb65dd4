/*
 * Lets the doctor drag a rectangle over a photograph and reports it through onChange in fractions
 * of the picture. The box itself keeps only refs; the frame on show comes back in as `rect`, so
 * the caller must store what it receives. A touch clears the old frame, each move reports a new
 * one, and the release drops a frame that isFrame finds too small.
 */
import { Image } from 'expo-image';
import { useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import { Column, Txt } from '#/core/controls';
import { radius } from '#/core/theme/theme';
import type { NormRect } from '#/qc/ocr/protocol';
import { isFrame, type Point, rectBetween } from './crop';

type CropBoxProps = {
  uri: string;
  ratio: number;
  rect: NormRect | null;
  disabled: boolean;
  onChange: (rect: NormRect | null) => void;
};

/**
 * Caps the height by way of the width: with a ratio of 0.75 the box is at most 270 wide and so 360
 * high.
 */
const MAX_HEIGHT = 360;

function areaStyle(x: number, y: number, w: number, h: number): ViewStyle {
  return { position: 'absolute', left: `${100 * x}%`, top: `${100 * y}%`, width: `${100 * w}%`, height: `${100 * h}%` };
}

function Frame({ x, y, w, h }: NormRect) {
  // Four bands darken everything but the frame. The upper and lower ones span the full width and
  // the side ones only the frame's height, so no two overlap, which would show as a darker patch.
  const outside = [
    areaStyle(0, 0, 1, y),
    areaStyle(0, y + h, 1, 1 - y - h),
    areaStyle(0, y, x, h),
    areaStyle(x + w, y, 1 - x - w, h),
  ];
  return (
    <>
      {outside.map((band, index) => (
        <View key={index} style={[band, styles.band]} />
      ))}
      <View style={[areaStyle(x, y, w, h), styles.frame]} />
    </>
  );
}

/** Shows a photograph on which the doctor draws a frame. `rect` is the frame, in fractions of the photograph. */
export function CropBox({ uri, ratio, rect, disabled, onChange }: CropBoxProps) {
  // Starts at 1 by 1, and onLayout stores no less, so that drawnFrame can't divide by zero.
  const size = useRef({ width: 1, height: 1 });
  /** Positions on the whole screen. On Android, positions within the box are wrong once the finger leaves the box. */
  const drag = useRef<{ corner: Point; start: Point }>(null);
  const aspectRatio = ratio || 0.75;

  const begin = ({ nativeEvent: { pageX, pageY, locationX, locationY } }: GestureResponderEvent) => {
    // The touch's place on the screen minus its place in the box gives the box's corner, for
    // example 150 - 50 = 100. The corner then holds for the whole drag.
    drag.current = { corner: { x: pageX - locationX, y: pageY - locationY }, start: { x: pageX, y: pageY } };
    onChange(null);
    // Returning true keeps Android's scroll view from taking over the touch.
    return true;
  };
  const drawnFrame = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const { corner, start } = drag.current!;
    const asFraction = ({ x, y }: Point) => ({
      x: (x - corner.x) / size.current.width,
      y: (y - corner.y) / size.current.height,
    });
    return rectBetween(asFraction(start), asFraction({ x: pageX, y: pageY }));
  };

  return (
    <Column>
      <View
        aria-label="框选报告正文"
        style={[styles.box, NO_BROWSER_GESTURES, { aspectRatio, maxWidth: MAX_HEIGHT * aspectRatio }]}
        onLayout={({ nativeEvent: { layout } }) => {
          size.current = { width: Math.max(1, layout.width), height: Math.max(1, layout.height) };
        }}
        onStartShouldSetResponder={() => !disabled}
        onMoveShouldSetResponder={() => !disabled}
        onResponderTerminationRequest={() => false}
        onResponderGrant={begin}
        onResponderMove={event => onChange(drawnFrame(event))}
        onResponderRelease={event => isFrame(drawnFrame(event)) || onChange(null)}
      >
        <View style={[StyleSheet.absoluteFill, styles.untouched]}>
          <Image source={{ uri }} contentFit="fill" cachePolicy="none" style={StyleSheet.absoluteFill} />
          {rect ? <Frame {...rect} /> : null}
        </View>
      </View>
      <Txt kind="caption" center>
        {rect ? '已框选区域' : '在照片上拖一个框。未框选时识别整张图。'}
      </Txt>
    </Column>
  );
}

/** Keeps a browser from scrolling or selecting text while the doctor draws. */
const NO_BROWSER_GESTURES = { touchAction: 'none', userSelect: 'none' } as ViewStyle;

/**
 * `untouched` lets touches pass through the picture to the box, so that locationX and locationY
 * are measured from the box's corner and not from a child's.
 */
const styles = StyleSheet.create({
  box: { width: '100%', alignSelf: 'center', overflow: 'hidden', borderRadius: radius.sm, backgroundColor: '#111' },
  untouched: { pointerEvents: 'none' },
  band: { backgroundColor: 'rgba(0,0,0,0.45)' },
  frame: { borderWidth: 2, borderColor: '#fff' },
});
