export interface DropdownOption<Value = string> {
  label: string;
  value: Value;
}
