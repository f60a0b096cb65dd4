/*
 * Puts a search button beside a search bar; both receive the same `onSubmit`, and the parent holds
 * the text.
 */
import { Button, Column, Line, SearchBar } from '#/core/controls';

type SearchLineProps = {
  value: string;
  placeholder: string;
  onChangeText: (text: string) => void;
  onSubmit: () => void;
};

export function SearchLine(props: SearchLineProps) {
  return (
    <Line>
      <Column grow>
        <SearchBar {...props} />
      </Column>
      <Button small label="搜索" onPress={props.onSubmit} />
    </Line>
  );
}
