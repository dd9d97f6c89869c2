import type { Step, Visit } from "./drill/visit.ts";

const refusedPhoto = /^(Something went wrong|No internet connection|Please log in)/;

/** A photo shows what can be done with it, or at once that it wasn't uploaded. */
const aPhoto = new RegExp(`^Remove photo$|${refusedPhoto.source}`);

/** A photo that wasn't uploaded says why when it is tapped, and can be sent again. */
const uploadAgain: Step[] = [
  { tap: "Review photos", see: refusedPhoto },
  { tap: refusedPhoto, see: "This photo wasn't uploaded" },
  { tap: "Try again", see: "Remove photo" },
];

const openOwnAd: Step[] = [
  { tap: "Menu", see: "My ads" },
  { tap: "My ads", see: "Old book" },
  { tap: "Old book", see: "Read once." },
];

const chooseCategory: Step[] = [
  { tap: "Choose a category", see: "Search for a category" },
  { tap: "Search for a category", see: "Search for a category" },
  { fill: { "Search for a category": "book" }, see: "Hobbies / Books and comics" },
  { tap: "Hobbies / Books and comics", see: "Continue" },
];

export const visits: Visit[] = [
  {
    page: "selling for the first time",
    by: "eleni@zarnel.test",
    at: "/sell",
    steps: [
      { tap: "Post my first ad", see: "Confirm your phone" },
      { fill: { Phone: "6912345678" }, tap: "Send code", see: "Confirm and continue" },
      {
        fill: { "Enter the 6-digit code": "123456" },
        tap: "Confirm and continue",
        see: "What are you selling?",
      },
    ],
  },
  {
    page: "selling",
    by: "nikos@zarnel.test",
    at: "/sell",
    steps: [
      { fill: { Title: "Old book" }, tap: "Add photos", see: "Photo gallery" },
      { tap: "Photo gallery", see: aPhoto },
      {
        tap: "Continue",
        see: /^(Hobbies \/ Books and comics|Choose a category)$/,
        mend: uploadAgain,
      },
      // Where nothing is proposed people choose by hand.
      { see: "Hobbies / Books and comics", mayFailSilently: true, mend: chooseCategory },
      { tap: "Continue", see: "Author" },
      { fill: { Author: "Anna", Description: "Read once." }, tap: "Condition: Choose", see: "New" },
      { tap: "New", see: "Condition: New" },
      { tap: "Continue", see: "How do you want to sell it?" },
      { fill: { Price: "12,50" }, tap: "Continue", see: "In my area" },
      { tap: "In my area", see: "Protected payment in advance" },
      // Nothing more is offered when the answer doesn't tell that the ad is published.
      { tap: "Publish ad", see: /^(Continue without a boost|Read once\.)$/ },
      { tap: "Continue without a boost", see: "Read once.", mend: openOwnAd },
    ],
  },
  {
    page: "choosing a category",
    by: "nikos@zarnel.test",
    at: "/sell",
    steps: [
      { fill: { Title: "Xyzzy" }, tap: "Add photos", see: "Photo gallery" },
      { tap: "Photo gallery", see: aPhoto },
      { tap: "Continue", see: "Choose a category", mend: uploadAgain },
      ...chooseCategory,
    ],
  },
];
