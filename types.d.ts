/// <reference types="expo/types" />

// What the bundler makes of a picture or a font: a number on the phone, an address in the browser.
declare module "*.png" {
  const asset: number;
  export default asset;
}
declare module "*.jpg" {
  const asset: number;
  export default asset;
}
declare module "*.svg" {
  const asset: number;
  export default asset;
}
declare module "*.ttf" {
  const asset: number;
  export default asset;
}
