/** Imports go one way: platform <- packages <- core <- app. */
const layer = (name, from, to) => ({
  name,
  severity: "error",
  from: { path: from },
  to: { path: to },
});

module.exports = {
  forbidden: [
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
        pathNot: "^src/app/(frame|routing|gallery)/|_gallery\\.tsx$",
      },
      to: {
        path: "^src/app/[^/]+/",
        pathNot: [
          "^src/app/$1/",
          "^src/app/(common|environment|payment|routing|session)/",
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
