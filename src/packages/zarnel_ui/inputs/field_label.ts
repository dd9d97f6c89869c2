/** Props for a text field and for the view around it. A browser says the field's own `aria-label`. */
export const fieldLabel = (_id: string, label: string | undefined) => ({
  field: { "aria-label": label },
  box: {},
});
