import 'expo-router/entry';
// The system may start the app for its background task alone, without drawing a screen.
import '#/core/notices/noticeTask';

// The first screen waits for these two documents, which are read as soon as their modules run. Imported plainly, they
// would lengthen the one script that the browser takes longest to read.
void import('#/core/store/appStore');
void import('#/workbench/document/workbench');
