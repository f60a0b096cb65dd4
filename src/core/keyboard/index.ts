export { KeyboardAvoider, useKeyboardField } from './KeyboardAvoider';
export { KeyboardField } from './KeyboardField';
export { KeyboardFormScroll } from './KeyboardFormScroll';
export { useKeyboardHeight } from './useKeyboard';
