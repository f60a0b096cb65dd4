import type Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';

/** The name of an icon. This file contains only a type, so that data tables can import it without React. */
export type Glyph = ComponentProps<typeof Ionicons>['name'];
