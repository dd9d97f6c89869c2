/**
 * Props for a text field and for the view around it. TalkBack says the text in a field, or its placeholder, instead
 * of its `aria-label`, but always what another view names it. With both an empty field is named twice.
 */
export const fieldLabel = (id: string, label: string | undefined) => ({
  field: { accessibilityLabelledBy: id },
  box: { nativeID: id, accessibilityLabel: label },
});
