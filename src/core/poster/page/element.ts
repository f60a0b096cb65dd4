type Options = { text?: string; css?: string; onClick?: () => void };

/** An element with its children; texts are only ever set as texts. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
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
