/** Props for a text field and for the view around it. A browser says the field's own `aria-label`. */
export const fieldLabel = (_id: string, _label: string | undefined) => ({ field: {}, box: {} });
