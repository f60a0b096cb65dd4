/** Returns the characters that the text recognition knows: one for each line of the file, then a space. */
export function parseDictionary(file: string): string[] {
  return [...file.replace(/\r/g, '').replace(/\n$/, '').split('\n'), ' '];
}

/** The model reads text in small steps. 0 means "no new character", and always stands between two equal characters. */
const NO_CHARACTER = 0;

/** Turns the probabilities for each position in a line into text. `score` is the mean probability of the characters. */
export function ctcDecode(probabilities: Float32Array, classCount: number, dictionary: readonly string[]) {
  let text = '';
  let probabilitySum = 0;
  let characterCount = 0;
  let previousClass = NO_CHARACTER;
  for (let step = 0; step < probabilities.length; step += classCount) {
    let likeliestClass = 0;
    for (let candidate = 1; candidate < classCount; candidate++)
      if (probabilities[step + candidate]! > probabilities[step + likeliestClass]!) likeliestClass = candidate;
    if (likeliestClass !== NO_CHARACTER && likeliestClass !== previousClass) {
      text += dictionary[likeliestClass - 1] ?? '';
      probabilitySum += probabilities[step + likeliestClass]!;
      characterCount++;
    }
    previousClass = likeliestClass;
  }
  return { text, score: characterCount > 0 ? probabilitySum / characterCount : 0 };
}
