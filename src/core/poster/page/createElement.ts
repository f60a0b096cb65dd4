type Options = { text?: string; css?: string; onClick?: () => void };

/** Creates an HTML element with its children. `text` is never read as HTML. */
export function createElement<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  { text, css, onClick }: Options,
  ...children: Element[]
): HTMLElementTagNameMap[Tag] {
  const created = document.createElement(tag);
  if (text) created.textContent = text;
  if (css) created.style.cssText = css;
  if (onClick) created.addEventListener('click', onClick);
  created.append(...children);
  return created;
}
