export { NoticesScreen } from './NoticesScreen';
export { openNotice } from './openNotice';
export { useNoticePolling } from './useNoticePolling';
export { useNotices } from './useNotices';
