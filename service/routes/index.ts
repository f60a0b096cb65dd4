import type { Routes } from '../types';
import { accountRoutes } from './account';
import { agentAdminRoutes } from './admin/agent';
import { staffOnly } from './admin/calls';
import { communityAdminRoutes } from './admin/community';
import { feedAdminRoutes } from './admin/feed';
import { knowledgeAdminRoutes } from './admin/knowledge';
import { peopleAdminRoutes } from './admin/people';
import { statisticsAdminRoutes } from './admin/statistics';
import { agentRoutes } from './agents';
import { articleRoutes } from './articles';
import { contentStoreRoutes } from './contentStore';
import { dailyRoutes } from './daily';
import { feedbackRoutes } from './feedback';
import { musicRoutes } from './music';
import { musicStorageRoutes } from './musicStorage';
import { noticeRoutes } from './notices';
import { orbiscaRoutes } from './orbisca';
import { postRoutes } from './posts';
import { releaseRoutes } from './release';
import { reportQcRoutes } from './reportQc';
import { searchRoutes } from './search';
import { toolRoutes } from './tools';
import { uploadRoutes } from './uploads';
import { visitRoutes } from './visits';

/** The routes of all features. If two routes match a request, the earlier one answers. */
export const FEATURES: readonly Routes[] = [
  accountRoutes,
  agentRoutes,
  articleRoutes,
  contentStoreRoutes,
  dailyRoutes,
  feedbackRoutes,
  musicRoutes,
  musicStorageRoutes,
  noticeRoutes,
  orbiscaRoutes,
  postRoutes,
  releaseRoutes,
  reportQcRoutes,
  searchRoutes,
  toolRoutes,
  uploadRoutes,
  visitRoutes,
  ...[
    agentAdminRoutes,
    communityAdminRoutes,
    feedAdminRoutes,
    knowledgeAdminRoutes,
    peopleAdminRoutes,
    statisticsAdminRoutes,
  ].map(staffOnly),
];
