import type { RoleSpec } from '../types';
import { anesth } from './anesth';
import { cts } from './cts';
import { dental } from './dental';
import { derm } from './derm';
import { ent } from './ent';
import { family } from './family';
import { gensurg } from './gensurg';
import { geri } from './geri';
import { gi } from './gi';
import { heme } from './heme';
import { infect } from './infect';
import { labmed } from './labmed';
import { nephro } from './nephro';
import { neurosurg } from './neurosurg';
import { nucmed } from './nucmed';
import { onc } from './onc';
import { ophth } from './ophth';
import { ortho } from './ortho';
import { pathology } from './pathology';
import { pharm } from './pharm';
import { plastic } from './plastic';
import { psych } from './psych';
import { pubhealth } from './pubhealth';
import { radonc } from './radonc';
import { rehab } from './rehab';
import { research } from './research';
import { rheum } from './rheum';
import { tcm } from './tcm';
import { uro } from './uro';
import { vascsurg } from './vascsurg';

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
