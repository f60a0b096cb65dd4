/** Returns the characters that the model knows: one for each line of the file, then a space. */
export function parseDictionary(file: string): string[] {
  return [...file.replace(/\r/g, '').replace(/\n$/, '').split('\n'), ' '];
}

/** Turns class probabilities into text. Class 0 is "no character". Only such a step separates two equal characters. */
export function ctcDecode(probabilities: Float32Array, classCount: number, dictionary: readonly string[]) {
  let text = '';
  let sum = 0;
  let count = 0;
  let previousClass = 0;
  for (let step = 0; step < probabilities.length; step += classCount) {
    let best = 0;
    for (let candidate = 1; candidate < classCount; candidate++)
      if (probabilities[step + candidate]! > probabilities[step + best]!) best = candidate;
    if (best !== 0 && best !== previousClass) {
      text += dictionary[best - 1] ?? '';
      sum += probabilities[step + best]!;
      count++;
    }
    previousClass = best;
  }
  return { text, score: count > 0 ? sum / count : 0 };
}
