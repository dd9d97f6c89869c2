const { options } = require("./.dependency-cruiser.cjs");

/**
 * A listing, search and signing in are opened next, also on slow lines. What they show at once comes without
 * the code of selling, chat and paying, and without heavy libraries: all that is loaded on demand.
 */
module.exports = {
  forbidden: [
    {
      name: "next-pages-come-alone",
      severity: "error",
      from: {
        path: [
          "^src/app/listing_page/product_page/product_page\\.tsx$",
          "^src/app/search/(search_screen|autocomplete_search/autocomplete_search_page)\\.tsx$",
          "^src/app/authorization/(login/login|login/password|registration/register)_page\\.tsx$",
        ],
      },
      to: {
        reachable: true,
        path: [
          "^src/app/(selling|chat|checkout|orders|wallet|boosts)/",
          "node_modules/(react-native-reanimated|react-native-gesture-handler|htmlparser2|libphonenumber-js)/",
        ],
        pathNot: "^src/app/selling/own_listings/\\w+_bloc\\.ts$", // these are at work on every page
      },
    },
  ],
  options: {
    ...options,
    exclude: { ...options.exclude, dynamic: true },
    tsPreCompilationDeps: false,
  },
};
