"""What moves on the home screen: falling water, clouds, lanterns in the sky, flags, flames, butterflies, petals."""

from math import pi, sin
from random import Random

from effects import FIRE, flame, sheet
from houses import DUSK, LINE
from picture import Picture
from style import *


def fall(streaks):
	"""A piece of falling water that goes on below where it began; the streaks before it fall faster."""
	p, chance = Picture(40, 128), Random(9 if streaks else 4)
	if not streaks:
		p.box(2, 0, 36, 128, 0, p.fade((0, "#d9f6ff", 0), (0.14, "#b9e9ff", 0.95), (0.5, "#7fc9f5"), (0.86, "#a5dcff",
			0.95),
			(1, "#d9f6ff", 0), x=1, y=0))
	for _ in range(10 if streaks else 16):
		x, y, length = chance.uniform(6, 34), chance.uniform(0, 128), chance.uniform(22, 62)
		colour, width = chance.choice(("#ffffff", "#eafcff") if streaks else ("#4f9fe0", "#c9f0ff",
			"#5fb0ea")), chance.uniform(1.6, 4)
		# What reaches over one end comes in again at the other.
		for shift in (-128, 0, 128):
			p.path(f"M{x:.1f} {y + shift:.1f} q{width / 2:.1f} {length * 0.6:.1f} 0 {length:.1f} q{-width / 2:.1f} "
				f"{-length * 0.4:.1f} 0 {-length:.1f} Z",
				colour, stroke=colour, stroke_width=round(width * 0.6, 1), stroke_linejoin="round",
				opacity=0.8 if streaks else 0.55)
	return p


def crest():
	"""Where water goes over an edge, between grass and stones."""
	p, chance = Picture(76, 40), Random(2)
	p.path("M20 14 C26 7 50 7 56 14 C57 20 57 28 55 34 C48 29 28 29 21 34 C19 28 19 20 20 14 Z", p.fade((0, "#c9f5ff"),
		(0.5, "#ffffff", 0.9), (1, "#d9f6ff", 0)))
	for side in (-1, 1):
		for dx, y, r in ((22, 20, 8), (29, 15, 7), (19, 12, 5)):
			p.oval(38 + side * dx, y, r * 1.2, r, p.fade("#d9d6f5", "#7f8ac9", "#46559c"))
		for _ in range(5):
			x = 38 + side * chance.uniform(17, 33)
			p.oval(round(x, 1), round(chance.uniform(7, 15), 1), 6, 4.4, p.fade("#b6eb9a", "#3f9f90"))
	return p


def cloud_strip(seed, colours, low, height, curls):
	"""Clouds along the lower edge; the strip goes on where it began."""
	chance, p = Random(seed), Picture(640, height)
	widths = [chance.uniform(0.7, 1.5) for _ in range(5)]
	d, x = f"M0 {height} L0 {low}", 0.0
	heads = []
	for w in (w * 640 / sum(widths) for w in widths):
		h = w * 0.36
		d += f" C{x:.1f} {low - h * 1.3:.1f} {x + w * 0.9:.1f} {low - h * 1.4:.1f} {x + w:.1f} {low}"
		heads.append((x + w * 0.52, low - h * 0.3, w * 0.017))
		x += w
	p.path(d + f" L640 {height} Z", p.fade(*colours))
	for cx, cy, size in heads[::2] if curls else ():
		p.group(lambda g: g.line(CURL, "#ffffff", 1.1, opacity=0.55), cx, cy, size)
	return p


def wisps():
	"""Thin clouds that part in the middle; they grow and fade, as if one flew towards them."""
	p = Picture(440, 56)
	for x, y, w, h in ((90, 22, 90, 12), (150, 40, 110, 12), (50, 44, 50, 8), (350, 20, 90, 12), (300, 38, 100, 10),
			(396, 42, 44, 8), (220, 10, 70, 6)):
		p.oval(x, y, w, h, p.glow(x, y, w, h, (0, "#ffeef2", 0.5), (0.5, "#f0d9f5", 0.26), (1, "#d9ccff", 0)))
	return p


def drifting():
	"""A small cloud of the evening, lit from below."""
	p = Picture(220, 70)
	p.path("M4 60 C10 48 30 50 38 42 C36 24 66 18 80 30 C86 6 132 4 140 28 C156 18 182 26 180 44 C194 42 210 50 216 60 "
		"C160 66 60 66 4 60 Z", p.fade((0, "#fff4f2", 0.9), (0.55, "#f2d0e6", 0.75), (1, "#c4b0f0", 0.15)))
	for x, y, size in ((112, 32, 1.5), (60, 42, 1.0), (160, 42, 0.9)):
		p.group(lambda g: g.line(CURL, "#ffffff", 1.0, opacity=0.8), x, y, size)
	return p


def sky_lantern():
	"""A paper lantern that rises into the evening."""
	p = Picture(44, 56)
	p.disc(22, 30, 22, p.glow(22, 30, 22, 22, (0, "#ffd873", 0.75), (1, "#ff9f45", 0)))
	p.path("M12 16 C12 8 32 8 32 16 L29 38 C26 41 18 41 15 38 Z", p.fade("#ff9f5a", "#ffd873", "#fff6c8"))
	p.path("M18 10.5 C16 20 17 32 19 40 M26 10.5 C28 20 27 32 25 40", stroke="#f0753a", stroke_width=1, opacity=0.6)
	return p.oval(22, 38.5, 6.5, 2, "#ffffff")


def sparkle():
	p = Picture(48, 48)
	p.disc(24, 24, 22, p.glow(24, 24, 22, 22, (0, "#ffffff", 0.8), (0.35, "#d9f6ff", 0.25), (1, "#bfeaff", 0)))
	return p.path(star(24, 24, 21, 2.4, 4), "#ffffff")


def glow():
	"""The warm light around a window."""
	p = Picture(64, 64)
	return p.disc(32, 32, 32, p.glow(32, 32, 32, 32, (0, "#ffc45a", 0.8), (0.4, "#ff9f45", 0.35), (1, "#ff7a2a", 0)))


def halo():
	"""The light around the altar."""
	p = Picture(220, 220)
	return p.disc(110, 110, 110, p.glow(110, 110, 110, 110, (0, "#7fd8ff", 0.6), (0.45, "#4fa5ff", 0.3), (1, "#3f7fff",
		0)))


def whirl():
	"""The light that turns in the ring of the altar."""
	p = Picture(86, 86)
	for i in range(3):
		p.group(lambda g: g.path("M0 -40 C26 -38 40 -14 32 10 C32 -12 18 -28 -4 -27 C-14 -26 -22 -20 -26 -14 C-24 -30 "
			"-14 -40 0 -40 Z",
			"#eafdff", opacity=0.6), 43, 43, turn=i * 120)
		p.group(lambda g: g.disc(0, -34, 2, "#ffffff"), 43, 43, turn=i * 120 + 60)
	return p


def smoke():
	p = Picture(48, 48)
	return p.disc(24, 24, 24, p.glow(24, 24, 24, 24, (0, "#fff6f2", 0.95), (0.45, "#f5e6f2", 0.7), (1, "#d0c4f0", 0)))


def sleep():
	"""What rises from the tower of dreams."""
	p = Picture(24, 24)
	for colour, width in ((LINE, 7), ("#e9d5ff", 3.6)):
		p.line("M6 6 L18 6 L6 18 L18 18", colour, width)
	return p


def ripple():
	p = Picture(80, 26)
	return p.oval(40, 13, 37, 10.5, "none", stroke="#ffffff", stroke_width=2.4)


def shadow():
	p = Picture(60, 18)
	return p.oval(30, 9, 30, 9, p.glow(30, 9, 30, 9, (0, DUSK, 0.6), (0.6, DUSK, 0.4), (1, DUSK, 0)))


def flag(p, t, chance):
	"""A pennant on the wind; its pole stands at the left edge of the frame."""
	def edge(x, side):
		return side * (9 - x * 0.2) + sin(x / 34 * 2 * pi - t * 2 * pi) * x * 0.1 + x * 0.03
	xs = [0, 6, 12, 18, 24, 30, 36]
	outline = [(x, -1) for x in xs] + [(x, 1) for x in reversed(xs)]
	p.path("M" + " L".join(f"{x - 19} {edge(x, side):.1f}" for x, side in outline) + " Z", p.fade("#ff9a72", "#d8323f",
		x=1, y=0.3), stroke=LINE, stroke_width=1.8, stroke_linejoin="round")
	p.path(star(-9, edge(10, 0), 4.4), "#ffe08a")


def fire(p, t, chance):
	"""Three tongues that lick up in turns."""
	for x, w, h, phase in ((-14, 24, 34, 0.35), (14, 24, 32, 0.7), (0, 36, 52, 0)):
		a = 2 * pi * (t + phase)
		flame(p, x, 30, w * (1 + 0.06 * sin(a)), h * (1 + 0.14 * sin(a)), 5 * sin(a + 1.2) + 2.5 * sin(2 * a), FIRE[:4])


def butterfly(p, t, chance):
	open_ = 0.3 + 0.7 * abs(sin(pi * t))
	for side in (-1, 1):
		def wing(g):
			g.path("M0 0 C3 -10 12 -11 12 -4 C12 0 6 2 0 1 Z", p.fade("#fff0a5", "#ff9fc4"), stroke="#b34a7a",
				stroke_width=0.9)
			g.path("M0 1 C5 1 9 4 8 8 C6 11 1 7 0 3 Z", "#ffc24a", stroke="#b34a7a", stroke_width=0.9)
		p.group(wing, 0, 0, side * open_, 1)
	p.line("M0 -4 L0 6", "#7d3a6a", 2)


def snow(kind):
	"""What drifts down over the town: blossoms of tea, petals and drops of light."""
	if kind == 3:
		p = Picture(10, 10)
		return p.disc(5, 5, 5, p.glow(5, 5, 5, 5, (0, "#ffffff", 1), (0.4, "#f0f6ff", 0.8), (1, "#d9e6ff", 0)))
	size = (26, 22, 0, 20, 24)[kind - 1]
	p = Picture(size, size)
	if kind == 1:
		for turn in range(5):
			p.group(lambda g: g.path("M0 0 C-6 -4 -6 -11 0 -12 C6 -11 6 -4 0 0 Z", g.fade("#ffffff", "#ffe6f0")), 13,
				13, turn=72 * turn)
		p.disc(13, 13, 2.6, "#ffd257")
	elif kind == 5:
		p.disc(12, 12, 12, p.glow(12, 12, 12, 12, (0, "#fff6c8", 0.9), (0.3, "#ffe08a", 0.4), (1, "#ffd257", 0)))
		p.disc(12, 12, 2.4, "#ffffff")
	else:
		p.path(f"M{size * 0.15} {size * 0.8} C0 {size * 0.3} {size * 0.5} 0 {size * 0.9} {size * 0.15} C{size} "
			f"{size * 0.6} {size * 0.6} {size} "
			f"{size * 0.15} {size * 0.8} Z", p.fade("#ffffff", "#ffc9de" if kind == 2 else "#d9ecff"))
	return p


def draw():
	for picture, name in ((fall(False), "fall"), (fall(True), "streaks"), (crest(), "crest"), (wisps(), "cloud"),
		(drifting(), "drift"), (sky_lantern(), "lantern"),
			(sparkle(), "sparkle"), (glow(), "glow"), (whirl(), "whirl"), (halo(), "halo"), (smoke(), "smoke"),
			(sleep(), "sleep"), (ripple(), "ripple"), (shadow(), "shadow"),
			(cloud_strip(3, ((0, "#c4ccff", 0.85), (0.5, "#7f92e0", 0.75), (1, "#2a3f98", 0)), 62, 118, True),
			"clouds"),
			(cloud_strip(8, ((0, "#e6e0ff", 0.6), (0.6, "#a5b0f0", 0.4), (1, "#5f78d0", 0)), 60, 90, False),
			"clouds_far")):
		picture.save(f"mainUI/res/{name}")
	for kind in range(1, 6):
		snow(kind).save(f"commonUI/newres/snow/snow_{kind}")
	sheet("town/flag", (44, 30), 8, flag, loops=True)
	sheet("town/fire", (66, 70), 10, fire, loops=True)
	sheet("town/butterfly", (28, 26), 6, butterfly, loops=True)
