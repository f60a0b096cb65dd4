export { archiveTurn, clearArchive, loadArchive, removeRecord } from './archive';
export { type ArchiveRecord, toRecord } from './record';
export { bigrams, fragments, overlap, searchArchive, similarRecords } from './search';
export { useArchive } from './useArchive';
