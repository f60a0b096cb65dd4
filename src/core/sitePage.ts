import type { Href } from 'expo-router';

/** The route that shows a page of the site inside the app. */
export const sitePage = (path: string, title: string): Href => ({ pathname: '/web', params: { path, title } });
