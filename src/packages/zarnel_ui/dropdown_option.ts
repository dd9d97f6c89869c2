/** One choice of a drop-down field: the text shown and what it stands for. */
export interface DropdownOption<Value = string> {
  label: string;
  value: Value;
}
