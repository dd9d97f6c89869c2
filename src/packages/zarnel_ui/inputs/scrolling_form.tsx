import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ScrollPage } from "../scrolling/scroll_page";
import { Form, type FormHandle } from "./form";

/** One column that scrolls, and brings what is wrong into the middle. */
export function ScrollingForm({ form, children }: { form: FormHandle; children: ReactNode }) {
  return (
    <Form form={form}>
      <ScrollPage>
        <View style={styles.column}>{children}</View>
      </ScrollPage>
    </Form>
  );
}

const styles = StyleSheet.create({ column: { gap: 16, padding: 16 } });
