import type { Palette } from '#/core/palette';

/** The look that the headers of all stacks share. */
export function headerOptions(palette: Palette) {
  return {
    // Else the route's name stands there until the screen has loaded and set its own.
    title: '',
    headerStyle: { backgroundColor: palette.bg },
    headerTintColor: palette.primary,
    headerTitleStyle: { color: palette.ink, fontSize: 17, fontWeight: '700' },
    headerShadowVisible: false,
    headerBackTitle: '返回',
  } as const;
}
