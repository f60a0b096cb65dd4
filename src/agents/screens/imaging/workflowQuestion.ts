export type WorkflowValues = Readonly<Record<string, string>>;

export type ImagingWorkflowField = {
  /** The key of its value. */
  k: string;
  label: string;
  /** What stands before its value in the question. */
  lead: string;
  ph?: string;
  /** Makes a text field one of several lines. */
  rows?: number;
  type?: 'select';
  options?: readonly { v: string; l: string }[];
};

/** An everyday step of an imaging doctor's work, as a form that becomes a question. */
export type ImagingWorkflow = {
  key: string;
  icon: string;
  title: string;
  /** Why the step still needs the doctor. */
  why: string;
  /** The question's first line, by which the service knows how to lay out its answer. */
  header: string;
  fields: readonly ImagingWorkflowField[];
  tools: readonly string[];
  /** Takes the place of `tools` where they follow a choice. */
  toolsFor?: (values: WorkflowValues) => readonly string[];
  /** Leads to the musculoskeletal measurements. */
  topic?: { label: string };
};

export const chosenOption = ({ k, options = [] }: ImagingWorkflowField, values: WorkflowValues) =>
  options.find(({ v }) => v === values[k]) ?? options[0];

export function workflowQuestion({ header, fields }: ImagingWorkflow, values: WorkflowValues): string {
  const lineOf = (field: ImagingWorkflowField) =>
    field.lead + (chosenOption(field, values)?.l ?? (values[field.k]?.trim() || '未提供'));
  return [header, ...fields.map(lineOf)].join('\n');
}

/** The first text field is the one that a question can't do without. */
export function canAsk({ fields }: ImagingWorkflow, values: WorkflowValues): boolean {
  const main = fields.find(({ type }) => type !== 'select');
  return Boolean(main && values[main.k]?.trim());
}
