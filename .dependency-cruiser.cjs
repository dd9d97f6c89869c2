/** Imports go one way: platform <- packages <- core <- app. */
const layer = (name, from, to) => ({
  name,
  severity: "error",
  from: { path: from },
  to: { path: to },
});

/** The rooms of the app, the most general first: each may use those before it. All of these serve the others. */
const openRooms = [
  ...["routing", "environment", "common", "configuration", "captcha", "credentials", "people"],
  ...["delivery", "session", "payment", "categories", "campaigns", "rate_app", "pictures"],
  ...["places", "listings", "second_factor", "menu"],
];
/** These are reached through their pages, containers and views alone, not their insides. */
const features = [
  ...["privacy", "deep_links", "support", "authorization", "account", "favorites"],
  ...["seller_profile", "reviews", "boosts", "wallet", "pickup_points", "selling"],
  ...["listing_page", "bundles", "search", "chat", "checkout", "orders", "home"],
];
const rooms = [...openRooms, ...features, "gallery", "frame"];
/** Every page is opened by its name, so `routing` knows the arguments of all of them. */
const allArguments = "^src/app/routing/route_arguments\\.ts$";
const folder = (names) => `^src/app/(${names.join("|")})/`;

module.exports = {
  forbidden: [
    ...rooms.map((room, index) => ({
      name: `${room}-uses-rooms-before-it`,
      severity: "error",
      from: { path: folder([room]), pathNot: allArguments },
      to: { path: "^src/app/", pathNot: folder(rooms.slice(0, index + 1)) },
    })),
    {
      name: "rooms-are-listed",
      severity: "error",
      from: { path: "^src/app/", pathNot: folder(rooms) },
      to: {},
    },
    layer("platform-stands-alone", "^src/platform/", "^src/(packages|core|app)/"),
    layer("packages-below-core", "^src/packages/", "^src/(core|app)/"),
    layer("core-below-app", "^src/core/", "^src/app/"),
    layer("marketplace-apart-from-client", "^marketplace/", "^src/"),
    layer("client-apart-from-marketplace", "^src/(?!core/testing/)", "^marketplace/"),
    {
      name: "areas-stand-alone",
      comment: "What several areas of the marketplace need lies in http, views or world.",
      severity: "error",
      from: { path: "^marketplace/areas/(?!areas\\.ts)" },
      to: { path: "^marketplace/areas/" },
    },
    {
      name: "features-meet-at-their-doors",
      comment:
        "A feature reaches another one through its pages, containers and views, not its insides.",
      severity: "error",
      from: {
        path: "^src/app/([^/]+)/",
        pathNot: [folder(["frame", "gallery"]), allArguments],
      },
      to: {
        path: "^src/app/[^/]+/",
        pathNot: [
          "^src/app/$1/",
          folder(openRooms),
          "_(page|modal|screen|view|bloc|cubit|state|event)\\.tsx?$",
        ],
      },
    },
    {
      name: "no-cycles",
      severity: "error",
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ["type-only"] } },
    },
  ],
  options: {
    doNotFollow: { path: "node_modules" },
    exclude: { path: "\\.test\\.tsx?$" },
    tsConfig: { fileName: "tsconfig.json" },
    tsPreCompilationDeps: true,
    enhancedResolveOptions: { extensions: [".ts", ".tsx", ".js", ".json"] },
  },
};
