import type Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';

/** A name of the app's icon font. Type only, so tables of data can use it too. */
export type Glyph = ComponentProps<typeof Ionicons>['name'];
