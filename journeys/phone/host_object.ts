/** An object that belongs to the phone says that it has every property, and libraries know it by that. */
export const hostObject = <Type extends object>(object: Type): Type =>
  new Proxy(object, { has: () => true });
