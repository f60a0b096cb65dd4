import 'expo-router/entry';
// Imported here because the system may start the app only for this background task, without any screen.
import '#/core/notices/noticeTask';

// Starts to load the doctor's settings and patients, which the first screen needs. A static import would put these
// modules into the main script, and a browser would take longer to start the app.
void import('#/core/store/appStore');
void import('#/workbench/document/workbench');
