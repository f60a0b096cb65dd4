import '#/core/store/appStore';
import 'expo-router/entry';
// The system may start the app for its background task alone, without drawing a screen.
import '#/core/notices/noticeTask';
