import 'expo-router/entry';
import '#/core/notices/noticeTask';
