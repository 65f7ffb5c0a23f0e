"""What effects in motion are made of: sheets of frames, and the bolts, flames, drops, stones and bubbles in them."""

import json
from math import atan2, ceil, cos, hypot, pi, sin
from random import Random

from picture import RES, Picture

DUST, SMOKE = ("#fff1cf", "#b98b52"), ("#6b3a2c", "#3b1712")
# White-hot heart, light, middle, deep colour and dark edge: what tells the five elements apart at a glance.
ELECTRIC = ("#ffffff", "#fff59a", "#ffd21c", "#4a2fc9", "#1c1068")
FIRE = ("#fffbd6", "#ffd84a", "#ff8a1c", "#e8321a", "#7a0f0c")
WATER = ("#ffffff", "#bff1ff", "#45bdff", "#1a72e6", "#0a3590")
EARTH = ("#fff4d2", "#e6b56c", "#a86a30", "#66391a", "#2e1809")
POISON = ("#f4ffd0", "#b6f03c", "#b04df2", "#6d1fc0", "#2c0759")
PLAIN = ("#ffffff", "#ffffff", "#ffe9b0", "#ff9c3a", "#7a3208")
ELEMENTS = (ELECTRIC, FIRE, WATER, EARTH, POISON)


def sheet(name, size, count, frame, first=1, prefix=None, detail=1.5, loops=False):
	"""Writes frames PREFIXnn of an effect: frame(p, t, chance) draws one around (0, 0), y down, t from 0 to 1.

	One that loops has no seam between t 1 and 0. The chance is the same for all frames of a sheet. Detail is how many times finer than shown they are drawn."""
	w, h = size
	columns = min(count, 4 if w >= h else 6)
	p = Picture(round(columns * w * detail), round(ceil(count / columns) * h * detail))
	for i in range(count):
		t = i / count if loops else (i + 0.8) / (count + 0.6)
		p.group(lambda g: frame(g, t, Random(name)), (i % columns + 0.5) * w * detail,
			(i // columns + 0.5) * h * detail, detail)
	p.save(f"effect/{name}")
	about = {"size": [w, h], "detail": detail,
		"frames": [{"prefix": prefix or name.split("/")[-1] + "_", "first": first, "last": first + count - 1}]}
	(RES / f"effect/{name}.json").write_text(json.dumps(about) + "\n")


# ---- curves over time

def rise(t, start=0.0, end=1.0):
	"""From 0 to 1 between two moments, slowing down."""
	t = min(1, max(0, (t - start) / (end - start)))
	return 1 - (1 - t) ** 2


def fall(t, start=0.0, end=1.0):
	"""From 1 to 0 between two moments, speeding up."""
	t = min(1, max(0, (t - start) / (end - start)))
	return 1 - t * t


def polar(angle, r, flat=1.0):
	return r * cos(angle), r * sin(angle) * flat


# ---- shapes

def d(points, closed=True):
	return "M" + " L".join(f"{x:.1f} {y:.1f}" for x, y in points) + (" Z" if closed else "")


def loop(points):
	"""A smooth closed line around points."""
	middle = lambda a, b: f"{(a[0] + b[0]) / 2:.1f} {(a[1] + b[1]) / 2:.1f}"
	text = "M" + middle(points[-1], points[0])
	for i, point in enumerate(points):
		text += f" Q{point[0]:.1f} {point[1]:.1f} {middle(point, points[(i + 1) % len(points)])}"
	return text + " Z"


def light(p, x, y, r, colour, strength=0.8, flat=1.0, heart=None):
	"""A soft light; with a heart, that colour in its middle."""
	if r <= 0 or strength <= 0:
		return
	stops = [(0, heart or colour, 1), (0.35, colour, 0.75), (1, colour, 0)]
	p.group(lambda g: g.disc(0, 0, 10, g.glow(0, 0, 10, 10, *stops), opacity=strength), x, y, r / 10, r * flat / 10)


def ring(p, x, y, r, width, colour, strength=1.0, flat=1.0):
	if r > 0 and width > 0 and strength > 0:
		p.oval(x, y, r, r * flat, "none", stroke=colour, stroke_width=width, opacity=strength)


def needle(p, angle, start, end, width, colour, x=0.0, y=0.0, flat=1.0, **more):
	"""A thin ray that is widest in its first third."""
	if end - start < 0.5 or width <= 0:
		return
	a, b = polar(angle, start, flat), polar(angle, end, flat)
	m, side = polar(angle, start + (end - start) * 0.3, flat), polar(angle + pi / 2, width / 2)
	p.path(d([(x + a[0], y + a[1]), (x + m[0] + side[0], y + m[1] + side[1]), (x + b[0], y + b[1]),
		(x + m[0] - side[0], y + m[1] - side[1])]), colour, **more)


def burst(p, r, colours, points=9, inner=0.5, chance=None, turn=0.0):
	"""A spiky flash with a dark edge: where a blow lands."""
	chance = chance or Random(points)
	def spikes(k):
		return [polar(turn + pi * i / points, r * k * (1 if i % 2 == 0 else inner) * lengths[i])
			for i in range(points * 2)]
	lengths = [chance.uniform(0.72, 1.05) for _ in range(points * 2)]
	for k, colour in ((1.0, colours[3]), (0.8, colours[2]), (0.6, colours[1]), (0.38, colours[0])):
		p.path(d(spikes(k)), colour, stroke=colour, stroke_width=0.8, stroke_linejoin="round")


def bolt(p, x1, y1, x2, y2, width, chance, colours=ELECTRIC, kinks=5, wild=0.13):
	"""A lightning between two points that runs out into a tip."""
	if width <= 0.3:
		return
	across, sign = (y1 - y2, x2 - x1), chance.choice((-1, 1))
	spine = [(x1, y1)]
	for i in range(1, kinks):
		along, off = (i + chance.uniform(-0.28, 0.28)) / kinks, sign * chance.uniform(0.3, 1) * wild
		spine.append((x1 + (x2 - x1) * along + across[0] * off, y1 + (y2 - y1) * along + across[1] * off))
		sign = -sign if chance.random() < 0.8 else sign
	spine.append((x2, y2))

	def outline(w):
		left, right = [], []
		for i, (x, y) in enumerate(spine):
			(ax, ay), (bx, by) = spine[max(0, i - 1)], spine[min(kinks, i + 1)]
			length = hypot(bx - ax, by - ay) or 1
			half = w / 2 * (0.55 if i == 0 else 1.15 - i / kinks)
			nx, ny = (ay - by) / length * half, (bx - ax) / length * half
			left.append((x + nx, y + ny))
			right.append((x - nx, y - ny))
		return d(left[:-1] + [spine[-1]] + right[-2::-1])
	p.path(outline(width * 1.7), colours[2], stroke=colours[3], stroke_width=0.8 + width * 0.12, stroke_linejoin="miter")
	p.path(outline(width * 0.55), colours[0])


def flame(p, x, y, w, h, lean=0.0, colours=FIRE, layers=4, strength=1.0):
	"""A tongue of fire that stands on (x, y)."""
	def tongue(k, colour):
		a, b, c = w * k, h * (0.25 + 0.75 * k), lean * k
		p.path(f"M{x:.1f} {y:.1f} C{x - a * 0.62:.1f} {y:.1f} {x - a * 0.66:.1f} {y - b * 0.36:.1f} "
			f"{x - a * 0.3 + c * 0.3:.1f} {y - b * 0.56:.1f} C{x - a * 0.12 + c * 0.5:.1f} {y - b * 0.7:.1f} "
			f"{x + c * 0.8:.1f} {y - b * 0.8:.1f} {x + c:.1f} {y - b:.1f} C{x + a * 0.3 + c * 0.7:.1f} {y - b * 0.72:.1f} "
			f"{x + a * 0.62:.1f} {y - b * 0.5:.1f} {x + a * 0.52:.1f} {y - b * 0.22:.1f} "
			f"C{x + a * 0.45:.1f} {y - b * 0.05:.1f} {x + a * 0.25:.1f} {y:.1f} {x:.1f} {y:.1f} Z", colour,
			opacity=strength if strength < 1 else None)
	for k, colour in ((1.0, colours[3]), (0.78, colours[2]), (0.54, colours[1]), (0.3, colours[0]))[:layers]:
		tongue(k, colour)


def puff(p, x, y, r, colour, edge=None):
	"""A little cloud of smoke or dust. It goes by shrinking: where its balls overlap, a transparent one would show it."""
	if r <= 1:
		return
	def shape(g):
		balls = ((-5, 1.5, 5.5), (5, 2, 5), (0, -3, 6.5), (0, 3, 6))
		if edge:
			for bx, by, br in balls:
				g.disc(bx, by, br + 1.2, edge)
		for bx, by, br in balls:
			g.disc(bx, by, br, colour)
	p.group(shape, x, y, r / 10)


def drop(p, x, y, r, angle, colours=WATER):
	"""A drop that flies where its round end points."""
	def shape(g):
		g.path("M-17 0 C-8 -3 -6 -7 0 -7 C4.5 -7 7 -4 7 0 C7 4 4.5 7 0 7 C-6 7 -8 3 -17 0 Z", colours[2], stroke=colours[3],
			stroke_width=2)
		g.disc(1.5, -2, 2.6, colours[0])
	p.group(shape, x, y, r / 7, turn=angle * 180 / pi)


def bubble(p, x, y, r, colours=POISON, strength=1.0):
	if r <= 0.3:
		return
	def shape(g):
		g.disc(0, 0, 10, colours[2], opacity=0.85, stroke=colours[4], stroke_width=2)
		g.disc(-1, 1, 6.5, colours[3], opacity=0.5)
		g.oval(-3.4, -4, 3, 2.2, colours[0])
	p.group(shape, x, y, r / 10, opacity=strength if strength < 1 else None)


def stone(p, x, y, r, turn, chance, colours=EARTH, strength=1.0):
	"""A boulder with a lit side."""
	corners = [polar(i * pi / 3.5 + chance.uniform(-0.2, 0.2), r * chance.uniform(0.82, 1.08)) for i in range(7)]
	if r <= 0.3 or strength <= 0:
		return
	def shape(g):
		g.path(d(corners), colours[2], stroke=colours[4], stroke_width=max(0.7, r * 0.16), stroke_linejoin="round")
		g.path(d([corners[3], corners[4], corners[5], corners[6], (0, -r * 0.1)]), colours[1])
		g.path(d([corners[0], corners[1], corners[2], (r * 0.1, r * 0.1)]), colours[3], opacity=0.8)
	p.group(shape, x, y, turn=turn, opacity=strength if strength < 1 else None)
