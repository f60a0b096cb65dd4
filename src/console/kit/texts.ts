/** A time as the service wrote it, to the minute; no zone is converted. */
export const when = (value: string | null | undefined) => (value ?? '').replace('T', ' ').slice(0, 16);

/** A figure that the service may have left out; 0 is a figure. */
export const figure = (value: number | string | undefined) => String(value ?? '—');

export const switchedText = (enabled: boolean) => (enabled ? '已启用' : '已停用');

export const switchLabel = (enabled: boolean) => (enabled ? '停用' : '启用');
