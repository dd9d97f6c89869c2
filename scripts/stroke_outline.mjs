// Fonts have no lines, only filled shapes. This turns a drawn line with round ends and corners into the shape
// that covers the same ground, made of quadratic curves as TrueType wants them.
import SvgPath from "svgpath";

const add = (a, b, k = 1) => [a[0] + k * b[0], a[1] + k * b[1]];
const normal = ([x, y]) => [y, -x];
const cross = (a, b) => a[0] * b[1] - a[1] * b[0];
const dot = (a, b) => a[0] * b[0] + a[1] * b[1];
const turn = (a, b) => Math.atan2(cross(a, b), dot(a, b));
const point = (p) => p.map((n) => n.toFixed(3)).join(" ");

function unit(v) {
  const length = Math.hypot(...v);
  return length < 1e-9 ? undefined : [v[0] / length, v[1] / length];
}

function direction(points) {
  for (const p of points.slice(1)) {
    const d = unit(add(p, points[0], -1));
    if (d) return d;
  }
}

/** Splits a curve until each piece bends little; a piece is its two ends with their directions. */
function pieces(curve, depth = 0) {
  const start = direction(curve);
  if (!start) return [];
  const end = direction([...curve].reverse()).map((n) => -n);
  if (curve.length === 2) return [{ from: curve[0], to: curve[1], start, end }];
  const levels = [curve];
  while (levels.at(-1).length > 1) {
    const level = levels.at(-1);
    levels.push(level.slice(1).map((p, i) => [(p[0] + level[i][0]) / 2, (p[1] + level[i][1]) / 2]));
  }
  const first = levels.map((level) => level[0]);
  const second = levels.map((level) => level.at(-1)).reverse();
  const middle = direction(second) ?? start;
  const bend = Math.abs(turn(start, middle)) + Math.abs(turn(middle, end));
  if (depth >= 2 && (bend < 0.4 || depth > 7))
    return [{ from: curve[0], to: curve.at(-1), start, end }];
  return [...pieces(first, depth + 1), ...pieces(second, depth + 1)];
}

/** The lines of a path: each a list of pieces, open or closed. */
function lines(d) {
  const found = [];
  let at = [0, 0];
  let begin = at;
  const curve = (...points) => {
    found.at(-1).pieces.push(...pieces([at, ...points]));
    at = points.at(-1);
  };
  new SvgPath(d)
    .abs()
    .unshort()
    .unarc()
    .iterate(([command, ...n]) => {
      if (command === "M") {
        at = begin = n;
        found.push({ pieces: [], closed: false });
      } else if (command === "Z") {
        curve(begin);
        found.at(-1).closed = true;
      } else if (command === "H") curve([n[0], at[1]]);
      else if (command === "V") curve([at[0], n[0]]);
      else if (command === "L") curve(n);
      else if (command === "Q") curve(n.slice(0, 2), n.slice(2));
      else if (command === "C") curve(n.slice(0, 2), n.slice(2, 4), n.slice(4));
    });
  for (const line of found) {
    const last = line.pieces.at(-1);
    if (last && Math.hypot(...add(last.to, line.pieces[0].from, -1)) < 1e-3) line.closed = true;
  }
  return found.filter((line) => line.pieces.length > 0);
}

const reversed = (list) =>
  list
    .map(({ from, to, start, end }) => ({
      from: to,
      to: from,
      start: end.map((n) => -n),
      end: start.map((n) => -n),
    }))
    .reverse();

/** A bend around `center` from one direction to another, clockwise or not as `angle` says. */
function arc(center, from, angle, radius) {
  const steps = Math.max(1, Math.ceil(Math.abs(angle) / 0.6));
  const step = angle / steps;
  const at = (a, r) => {
    const [x, y] = normal(from);
    return [
      center[0] + r * (x * Math.cos(a) - y * Math.sin(a)),
      center[1] + r * (x * Math.sin(a) + y * Math.cos(a)),
    ];
  };
  return Array.from({ length: steps }, (_, i) => {
    const control = at(step * (i + 0.5), radius / Math.cos(step / 2));
    return `Q${point(control)} ${point(at(step * (i + 1), radius))}`;
  }).join("");
}

/** One side of a line, `radius` away from it. */
function side(list, radius, closed) {
  return list
    .map((piece, i) => {
      const from = add(piece.from, normal(piece.start), radius);
      const to = add(piece.to, normal(piece.end), radius);
      const bend = cross(piece.start, piece.end);
      let drawn = `L${point(to)}`;
      if (Math.abs(bend) > 1e-3) {
        const control = add(from, piece.start, cross(add(to, from, -1), piece.end) / bend);
        drawn = `Q${point(control)} ${point(to)}`;
      }
      const next = list[i + 1] ?? (closed ? list[0] : undefined);
      if (!next) return drawn;
      const angle = turn(piece.end, next.start);
      if (Math.abs(angle) < 1e-3) return drawn;
      if (angle > 0) return drawn + arc(piece.to, piece.end, angle, radius);
      const start = add(next.from, normal(next.start), radius);
      return `${drawn}L${point(piece.to)}L${point(start)}`;
    })
    .join("");
}

export function strokeOutline(d, width) {
  const radius = width / 2;
  return lines(d)
    .map(({ pieces: forth, closed }) => {
      const back = reversed(forth);
      const start = (list) => `M${point(add(list[0].from, normal(list[0].start), radius))}`;
      if (closed) {
        return `${start(forth)}${side(forth, radius, true)}Z${start(back)}${side(back, radius, true)}Z`;
      }
      const cap = (list) => arc(list.at(-1).to, list.at(-1).end, Math.PI, radius);
      return `${start(forth)}${side(forth, radius)}${cap(forth)}${side(back, radius)}${cap(back)}Z`;
    })
    .join("");
}
