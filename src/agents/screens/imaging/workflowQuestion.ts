export type WorkflowValues = Readonly<Record<string, string>>;

export type ImagingWorkflowField = {
  /** The key of the field's value. */
  k: string;
  label: string;
  /** Each field becomes a line of the question to the agent. The line begins with these words, then comes the value. */
  lead: string;
  ph?: string;
  /** How many lines a text field has. If missing, it has one. */
  rows?: number;
  type?: 'select';
  options?: readonly { v: string; l: string }[];
};

/** An everyday task of an imaging doctor, as a form. What is filled in becomes a question. */
export type ImagingWorkflow = {
  key: string;
  icon: string;
  title: string;
  /** Why the task still needs a doctor. */
  why: string;
  /** The question's first line. It tells the service which structure the answer must have. */
  header: string;
  fields: readonly ImagingWorkflowField[];
  tools: readonly string[];
  /** Returns the calculators that fit what the doctor has chosen in the form. If missing, `tools` are offered. */
  toolsFor?: (values: WorkflowValues) => readonly string[];
  /** The label of a link to the page on musculoskeletal measurements. Only the workflow for them has this link. */
  topic?: { label: string };
};

export const chosenOption = ({ k, options = [] }: ImagingWorkflowField, values: WorkflowValues) =>
  options.find(({ v }) => v === values[k]) ?? options[0];

export function workflowQuestion({ header, fields }: ImagingWorkflow, values: WorkflowValues): string {
  const lineOf = (field: ImagingWorkflowField) =>
    field.lead + (chosenOption(field, values)?.l ?? (values[field.k]?.trim() || '未提供'));
  return [header, ...fields.map(lineOf)].join('\n');
}

/** True if the first text field is filled in. The other fields are optional. */
export function canAsk({ fields }: ImagingWorkflow, values: WorkflowValues): boolean {
  const firstTextField = fields.find(({ type }) => type !== 'select');
  return Boolean(firstTextField && values[firstTextField.k]?.trim());
}
