import type { ParamKey } from './prefill/params';

/** Shown colour of a result, in rising order of concern; "low" is an older name of the lowest band. */
export type ResultLevel = 'ok' | 'info' | 'warn' | 'high' | 'low';

export type ToolOption = { v: string; l: string };

/** What a number is of, where its label doesn't tell how large that can be. `form/unitLimits.ts` has the limits. */
export type Measured =
  'nodule' | 'thinPart' | 'lesion' | 'residual' | 'smallOrgan' | 'largeMass' | 'grams' | 'newbornGlucose';

export type ToolInput = {
  key: string;
  label: string;
  type: 'number' | 'select' | 'date' | 'text';
  unit?: string;
  placeholder?: string;
  options?: readonly ToolOption[];
  optional?: true;
  /** The patient's value that fills the field, which asks for the present one in the app's unit. */
  param?: ParamKey;
  /** Only its ratio to another field of the same unit counts, and the tool says so: any unit will do. */
  ratioOnly?: true;
  measures?: Measured;
  /** May lie below 0, as a CT number and an angle always may. */
  belowZero?: true;
  /** The tool computes without this number, and its verdict would change with it: left empty, it is an open question. */
  needed?: true;
  /** The placeholder follows another input: its value picks the example. */
  exampleBy?: { field: string; values: Readonly<Record<string, string>> };
  /** Shown only while every named input is visible and holds one of these values. */
  when?: Readonly<Record<string, readonly string[]>>;
};

/** Entered values by input key; an input that was not filled is absent or empty. */
export type ToolValues = Readonly<Record<string, string | undefined>>;

export type ResultLine = {
  k: string;
  v: string | number;
  /** It outweighs the headline: a text that tells the result in short tells this line with it. */
  warn?: true;
  /** What a band advises: it goes where a caution outweighs the band. */
  advice?: true;
  /** A paragraph for a report, ready to be copied. */
  report?: true;
  /** A row to be looked up, which may hold for other patients only. */
  general?: true;
};

export type CalcError = { error: string };

export type CalcSuccess = {
  error?: undefined;
  primary?: { label: string; value: number | string; unit: string };
  level: ResultLevel;
  lines: ResultLine[];
  interpret: string;
  grade?: string;
  pending?: boolean;
  incomplete?: boolean;
  yellow?: readonly string[];
  /** The weight that its doses are for: colleagues must not read them as any child's. */
  forWeight?: string;
  /** How many questions were still open; set by the form, not by a compute. */
  unanswered?: number;
};

export type CalcResult = CalcError | CalcSuccess;

/** Newborns are younger than 28 days, children younger than 18 years. */
export type ToolAges = 'newborns' | 'children' | 'all' | 'adults';

export type ClinicalTool = {
  key: string;
  name: string;
  short: string;
  icon: string;
  /** The list the tool is shown in; some records name it `category` instead. */
  group?: string;
  category?: string;
  guideline?: true;
  desc: string;
  /**
   * The drug that the tool doses, or the key of the input that chooses the drug. The result then warns if the patient's
   * allergies, liver or pregnancy speak against this drug.
   */
  doses?: string;
  /**
   * The people whom the tool is for. If `ages` is missing, they are all people from 14 years on. The app doesn't fill in
   * the tool for a patient of another age.
   */
  ages?: ToolAges;
  inputs: readonly ToolInput[];
  /** Reads nothing but its argument and never throws: what is missing comes back as an error text. */
  compute: (values: ToolValues) => CalcResult;
  note: string;
  /** Site path of the interactive page that replaces the form. */
  interactive?: string;
};

/** What a list shows of a tool. */
export type ToolMeta = {
  key: string;
  name: string;
  short: string;
  desc: string;
  icon: string;
  group: string;
  guideline: boolean;
  /** Department of a guideline tool. */
  dept?: string;
};
