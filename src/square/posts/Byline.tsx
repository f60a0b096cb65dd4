/*
 * Draws who wrote or reposted a post, for cards and quotes. `isAnonymous` decides both the kind of
 * picture and whether the check mark appears.
 */
import { StyleSheet, View } from 'react-native';
import { Avatar, Column, Icon, Line, Txt } from '#/core/controls';
import { type Author, isAnonymous } from './post';

export function AuthorAvatar({ author, size }: { author: Author; size: number }) {
  return <Avatar name={author.author_name} uri={author.author_avatar} anon={isAnonymous(author)} size={size} />;
}

/** The author's picture and name, and below the name the line `about`. */
export function Byline({ author, about, size }: { author: Author; about: string; size: number }) {
  // The check mark depends on nothing but the author not being anonymous. `collapsable={false}`
  // stops React Native from removing the native view that carries the mark's label.
  return (
    <Line gap={10}>
      <AuthorAvatar author={author} size={size} />
      <Column grow gap={0}>
        <Line gap={4}>
          <Txt kind="strong" lines={1} style={styles.name}>
            {author.author_name}
          </Txt>
          {isAnonymous(author) ? null : (
            <View role="img" aria-label="已认证" collapsable={false}>
              <Icon name="checkmark-circle" size={15} color="primary" />
            </View>
          )}
        </Line>
        <Txt kind="caption" lines={1}>
          {about}
        </Txt>
      </Column>
    </Line>
  );
}

export function RepostLine({ text }: { text: string }) {
  return (
    <Line gap={4}>
      <Icon name="repeat" size={15} color="sub" />
      <Txt kind="caption" lines={1} grow>
        {text}
      </Txt>
    </Line>
  );
}

/**
 * Lets a long name shrink to one cut line, so that the check mark beside it stays visible.
 */
const styles = StyleSheet.create({ name: { flexShrink: 1 } });
