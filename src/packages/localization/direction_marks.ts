const marks = /[\u061C\u200E\u200F\u202A-\u202E\u2066-\u2069]/g;

/** What people write can't turn the reading direction of what stands beside it, such as amounts and addresses. */
export const withoutDirectionMarks = (text: string): string => text.replace(marks, "");
