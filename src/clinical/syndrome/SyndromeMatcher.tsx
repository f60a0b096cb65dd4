/*
 * Lets the doctor search phenotype terms, collect some of them and have syndromes ranked by them.
 * Searching and matching are two separate actions, each with its own busy flag and problem text,
 * so a failure in one leaves the results of the other in place. The selection connects them: it
 * outlives new searches, and its ids are what a match sends. The answer then goes to the candidate
 * list, whose open card is also tracked here.
 */
import { useState } from 'react';
import { Button, Card, Chip, ChipRow, Column, Field, Notice, Page, Row, RowCard, Txt } from '#/core/controls';
import { useAction } from '#/core/state/useAction';
import { SyndromeCard } from './SyndromeCard';
import {
  matchOutcome,
  matchSyndromes,
  type PhenotypeTerm,
  type SyndromeMatchAnswer,
  searchSyndromeTerms,
  searchWarning,
  termLabel,
  withTerm,
} from './syndromeMatching';

/**
 * Limits the rows drawn for the found terms. With 45 terms, the first 30 appear; the suggestions
 * aren't cut by it.
 */
const MAX_ITEMS = 30;

/** The doctor selects phenotypes, and the service ranks the syndromes that have them. */
export function SyndromeMatcher() {
  const [query, setQuery] = useState('');
  const [items, setItems] = useState<readonly PhenotypeTerm[]>([]);
  const [suggestions, setSuggestions] = useState<readonly PhenotypeTerm[]>([]);
  const [searchProblem, setSearchProblem] = useState('');

  const [selection, setSelection] = useState<readonly PhenotypeTerm[]>([]);
  const [answer, setAnswer] = useState<SyndromeMatchAnswer | null>(null);
  const [matchProblem, setMatchProblem] = useState('');
  const [openId, setOpenId] = useState<string>();

  // Compares ids and not objects, because another search can return the same term as a new object.
  const isSelected = ({ id }: PhenotypeTerm) => selection.some(term => term.id === id);
  // Tapping a term that is already selected comes here again and doesn't deselect it. Only the
  // chips in the list of selected terms do that.
  const selectTerm = (term: PhenotypeTerm) => setSelection(previous => withTerm(previous, term));
  const deselectTerm = ({ id }: PhenotypeTerm) => setSelection(previous => previous.filter(term => term.id !== id));

  const { run: search, busy: searching } = useAction(
    async () => {
      // The button is disabled for a blank query, but the keyboard's search key isn't, so the
      // check is needed here too.
      const text = query.trim();
      if (!text) return;
      // Removes the old warning before the request. The old terms stay visible until the new ones
      // arrive or the search fails.
      setSearchProblem('');
      const found = await searchSyndromeTerms(text);
      setItems(found.items);
      setSuggestions(found.suggestions);
      // A search that succeeds can still carry a warning, which is shown together with whatever it
      // found.
      setSearchProblem(searchWarning(found));
    },
    {
      fallback: '术语搜索失败或超时，请稍后重试。',
      // Clears both lists, so that terms of an earlier query don't stand below the message as if
      // they belonged to this one.
      onError(message) {
        setItems([]);
        setSuggestions([]);
        setSearchProblem(message);
      },
    },
  );

  const { run: match, busy: matching } = useAction(
    async () => {
      if (selection.length === 0) return;
      setMatchProblem('');
      // Cards without an id are identified by their position, so an open id kept from the last
      // answer could open a different syndrome in the new one.
      setOpenId(undefined);
      // The ids sent and the terms used to interpret the reply come from the same selection, even
      // if the doctor changes it while the request is running.
      const outcome = matchOutcome(await matchSyndromes(selection.map(({ id }) => id)), selection);
      setAnswer(outcome.answer);
      setMatchProblem(outcome.warning);
    },
    {
      fallback: '匹配失败或超时，请稍后重试。',
      // Removes the previous ranking, which would otherwise look like the result of the failed
      // match. The selection is untouched, so the doctor can simply try again.
      onError(message) {
        setAnswer(null);
        setMatchProblem(message);
      },
    },
  );

  return (
    <Page>
      <Notice>
        本工具仅供执业医师作鉴别诊断时的辅助参考，不构成临床诊断或治疗建议。列表中的相对排序分仅用于表型重合相对排序，非诊断概率。
      </Notice>
      <Txt kind="detail">
        按症状与体征检索候选综合征。先搜索并点选表型（可多选），再开始匹配。分数只表示相对排序，不是诊断概率。
      </Txt>

      <Card gap={12}>
        <Field
          label="表型术语（HPO）"
          value={query}
          onChangeText={setQuery}
          placeholder="如「癫痫」或 Seizure，也可用同义词"
          returnKeyType="search"
          autoCorrect={false}
          autoCapitalize="none"
          onSubmitEditing={search}
        />
        <Button label="搜索" icon="search" loading={searching} disabled={!query.trim()} onPress={search} />
      </Card>
      {searchProblem ? <Notice tone="warn">{searchProblem}</Notice> : null}

      {suggestions.length > 0 ? (
        <Column gap={10}>
          <Txt kind="detail">你是不是要找：</Txt>
          <ChipRow>
            {suggestions.map(term => (
              <Chip key={term.id} label={termLabel(term)} active={isSelected(term)} onPress={() => selectTerm(term)} />
            ))}
          </ChipRow>
        </Column>
      ) : null}
      {items.length > 0 ? (
        <RowCard>
          {items.slice(0, MAX_ITEMS).map(term => (
            <TermRow key={term.id} term={term} selected={isSelected(term)} onPress={() => selectTerm(term)} />
          ))}
        </RowCard>
      ) : null}

      <Column gap={10}>
        <Txt kind="strong">{`已选表型（${selection.length}）`}</Txt>
        {selection.length > 0 ? (
          <ChipRow>
            {selection.map(term => (
              <Chip key={term.id} label={`${termLabel(term)}  ×`} active onPress={() => deselectTerm(term)} />
            ))}
          </ChipRow>
        ) : (
          <Txt kind="detail">请先搜索并点选表型术语；可多选。选好后点「开始匹配」。</Txt>
        )}
      </Column>
      <Button
        label="开始匹配"
        icon="git-compare-outline"
        loading={matching}
        disabled={selection.length === 0}
        onPress={match}
      />
      {matchProblem ? <Notice tone="warn">{matchProblem}</Notice> : null}

      {answer ? (
        <Candidates answer={answer} openId={openId} onOpen={setOpenId} />
      ) : (
        <Txt kind="detail">
          勾选表型并点「开始匹配」后，这里按表型重合程度列出候选综合征，并可打开 ORPHA / OMIM 对照。
        </Txt>
      )}
    </Page>
  );
}

type TermRowProps = { term: PhenotypeTerm; selected: boolean; onPress: () => void };

function TermRow({ term, selected, onPress }: TermRowProps) {
  const label = termLabel(term);
  // The English name is added only if it differs from the label. When the label already is the
  // English name, the second line shows the id alone.
  const english = term.name_en && term.name_en !== label ? ` · ${term.name_en}` : '';
  return (
    <Row
      title={label}
      sub={term.id + english}
      selected={selected}
      onPress={onPress}
      right={
        <Txt kind="label" color={selected ? 'primary' : 'sub'}>
          {selected ? '已选' : '点选'}
        </Txt>
      }
    />
  );
}

type CandidatesProps = {
  answer: SyndromeMatchAnswer;
  openId: string | undefined;
  onOpen: (id: string | undefined) => void;
};

/** Lists the ranked candidate syndromes. At most one of them is open. */
function Candidates({ answer, openId, onOpen }: CandidatesProps) {
  const { results, result_title, score_note, data_version } = answer;
  // Without version data both values are undefined and the line at the end is omitted. If only one
  // is known, a dash takes the place of the other.
  const { hpo_release, hpoa_release_tag } = data_version ?? {};
  return (
    <Column gap={10}>
      <Txt kind="heading">{result_title || '候选综合征（按表型重合排序）'}</Txt>
      <Txt kind="caption">{score_note || '相对排序分，非诊断概率'}</Txt>
      {results.map((row, index) => {
        // A row without an id uses its position: the third row gets "2", while its displayed rank
        // is 3. The value serves as the React key and as the id of the open card.
        const id = row.id ?? String(index);
        // Since a single id is stored, opening one card closes the other. Tapping the open card
        // reports undefined, which closes it.
        const open = id === openId;
        return (
          <SyndromeCard
            key={id}
            row={row}
            rank={index + 1}
            open={open}
            onToggle={() => onOpen(open ? undefined : id)}
          />
        );
      })}
      {hpo_release || hpoa_release_tag ? (
        <Txt kind="caption">
          {`数据版本：HPO ${hpo_release || '—'} · HPOA ${hpoa_release_tag || '—'}（公开人类表型本体及疾病注释）`}
        </Txt>
      ) : null}
    </Column>
  );
}
