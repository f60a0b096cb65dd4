/*
 * Gathers the role specs, one module per role, into a single ordered list that the registry index
 * exports again. The modules are pure data, so import order has no effect; the imports run
 * alphabetically while the array sets its own order.
 */
import { anesth } from '#/agents/registry/roles/anesth';
import { cts } from '#/agents/registry/roles/cts';
import { dental } from '#/agents/registry/roles/dental';
import { derm } from '#/agents/registry/roles/derm';
import { ent } from '#/agents/registry/roles/ent';
import { family } from '#/agents/registry/roles/family';
import { gensurg } from '#/agents/registry/roles/gensurg';
import { geri } from '#/agents/registry/roles/geri';
import { gi } from '#/agents/registry/roles/gi';
import { heme } from '#/agents/registry/roles/heme';
import { infect } from '#/agents/registry/roles/infect';
import { labmed } from '#/agents/registry/roles/labmed';
import { nephro } from '#/agents/registry/roles/nephro';
import { neurosurg } from '#/agents/registry/roles/neurosurg';
import { nucmed } from '#/agents/registry/roles/nucmed';
import { onc } from '#/agents/registry/roles/onc';
import { ophth } from '#/agents/registry/roles/ophth';
import { ortho } from '#/agents/registry/roles/ortho';
import { pathology } from '#/agents/registry/roles/pathology';
import { pharm } from '#/agents/registry/roles/pharm';
import { plastic } from '#/agents/registry/roles/plastic';
import { psych } from '#/agents/registry/roles/psych';
import { pubhealth } from '#/agents/registry/roles/pubhealth';
import { radonc } from '#/agents/registry/roles/radonc';
import { rehab } from '#/agents/registry/roles/rehab';
import { research } from '#/agents/registry/roles/research';
import { rheum } from '#/agents/registry/roles/rheum';
import { tcm } from '#/agents/registry/roles/tcm';
import { uro } from '#/agents/registry/roles/uro';
import { vascsurg } from '#/agents/registry/roles/vascsurg';
import type { RoleSpec } from '#/agents/registry/types';

/**
 * A new role needs both an import and an entry here, since importing it alone does not add it to
 * the list. Neighbours share a group: gi, nephro, heme, onc, infect and geri are 内科, and ophth,
 * ent, dental and derm are 五官与皮肤, so insert a role beside others of its group. readonly stops
 * changes at compile time only.
 */
export const ROLE_SPECS: readonly RoleSpec[] = [
  gi,
  nephro,
  heme,
  onc,
  rheum,
  infect,
  geri,
  gensurg,
  ortho,
  neurosurg,
  cts,
  uro,
  vascsurg,
  plastic,
  anesth,
  psych,
  ophth,
  ent,
  dental,
  derm,
  pathology,
  labmed,
  nucmed,
  radonc,
  rehab,
  pharm,
  family,
  pubhealth,
  tcm,
  research,
];
