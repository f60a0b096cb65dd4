/** Shows a time of the service without its seconds. The time zone isn't converted. */
export const timeText = (value: string | null | undefined) => (value ?? '').replace('T', ' ').slice(0, 16);

export const orDash = (value: number | string | undefined) => String(value ?? '—');

export const switchedText = (enabled: boolean) => (enabled ? '已启用' : '已停用');

export const switchLabel = (enabled: boolean) => (enabled ? '停用' : '启用');
