/** The characters of the classes from 1 on: the file's lines, then a space. */
export function parseDictionary(file: string): string[] {
  return [...file.replace(/\r/g, '').replace(/\n$/, '').split('\n'), ' '];
}

/** Reads the best class of each step. Class 0 is a blank, and only a blank parts two equal characters. */
export function ctcDecode(values: Float32Array, classes: number, dictionary: readonly string[]) {
  let text = '';
  let sum = 0;
  let count = 0;
  let previous = 0;
  for (let step = 0; step < values.length; step += classes) {
    let best = 0;
    for (let each = 1; each < classes; each++) if (values[step + each]! > values[step + best]!) best = each;
    if (best !== 0 && best !== previous) {
      text += dictionary[best - 1] ?? '';
      sum += values[step + best]!;
      count++;
    }
    previous = best;
  }
  return { text, score: count > 0 ? sum / count : 0 };
}
