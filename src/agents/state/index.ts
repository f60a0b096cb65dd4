export { loadAttach, loadKbSort, saveAttach, saveKbSort } from './settings';
export { type AgentTurn, freezeTurns, loadTurns, saveTurns } from './turns';
