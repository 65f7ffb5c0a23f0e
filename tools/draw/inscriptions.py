"""What inscriptions are drawn, merged and disposed of with: the machine with its three reels, the ring of five places,
and the chips that are left of them."""

from math import cos, pi, sin

from picture import Picture
from style import *

ELEMENTS = ("#ffd84d", "#ff7d4a", "#5cc0ff", "#d8a968", "#b98cf5")


def machine(w=612, h=400):
	"""Three windows, 160 x 296 and 178 apart; what counts stands 208 below the upper edge, between the pointers."""
	p = Picture(w, h)
	shadow(p, 8, 22, w - 16, h - 34, 34, 0.2)
	plate(p, 8, 20, w - 16, h - 32, 34, p.fade(*GOLD_RIM), p.fade("#a3324a", "#6d1b3c", "#3a0e2a"), 4)
	p.box(18, 30, w - 36, 60, 22, p.fade((0, "#ffffff", 0.22), (1, "#ffffff", 0)))
	for x in (128, 306, 484):
		plate(p, x - 88, 52, 176, 312, 20, p.fade(*GOLD_RIM), "#0a1c2c", 4)
		p.box(x - 80, 60, 160, 296, 13, p.fade("#07141f", "#1d4f72", "#07141f"))
		p.box(x - 80, 143, 160, 130, 0, p.fade((0, EDGE, 0), (0.5, EDGE, 0.22), (1, EDGE, 0)))
	for x, flip in ((10, 1), (w - 10, -1)):
		for colour, wide in ((OUTLINE, 34), ("#ffd257", 26)):
			p.path(f"M{x - flip * 6} {208 - wide * 0.8} L{x + flip * wide} 208 L{x - flip * 6} {208 + wide * 0.8} Z",
				colour if colour == OUTLINE else p.fade(*GOLD), stroke=colour, stroke_width=4, stroke_linejoin="round")
	for flip in (1, -1):
		cloud(p, w / 2 + flip * 212, 2, 1.5, -flip)
	for index, colour in enumerate(ELEMENTS):
		x = w / 2 + (index - 2) * 44
		p.disc(x, 26, 19, p.glow(x, 26, 19, 19, (0, colour, 0.8), (1, colour, 0)))
		p.disc(x, 26, 10.5, OUTLINE)
		p.disc(x, 26, 8.5, p.fade("#ffffff", colour))
	return p


def lamp(size=44):
	"""The light of one of the five lamps above the reels."""
	p = Picture(size, size)
	mid = size / 2
	return p.disc(mid, mid, mid, p.glow(mid, mid, mid, mid, (0, "#ffffff"), (0.3, "#fff3c4", 0.9), (1, "#ffd257", 0)))


def window(w=160, h=296):
	"""Lies over a reel: its edges turn away into the dark."""
	p = Picture(w, h)
	dark = "#04101a"
	return p.box(0, 0, w, h, 13, p.fade((0, dark, 0.95), (0.3, dark, 0.1), (0.5, dark, 0), (0.7, dark, 0.1), (1, dark, 0.95)))


def ring(size=560, radius=196):
	"""Five places around a sixth; the first is above it, the others follow clockwise."""
	p = Picture(size, size)
	mid = size / 2
	places = [(mid + radius * sin(2 * pi * i / 5), mid - radius * cos(2 * pi * i / 5)) for i in range(5)]
	p.disc(mid, mid, mid, p.glow(mid, mid, mid, mid, (0, "#4aa8dc", 0.34), (0.7, "#2b7fb0", 0.14), (1, "#2b7fb0", 0)))
	for r, width, strength in ((radius + 62, 2, 0.35), (radius, 5, 0.3), (radius, 1.5, 0.9), (104, 2, 0.6), (94, 1, 0.5)):
		p.disc(mid, mid, r, "none", stroke=EDGE, stroke_width=width, opacity=strength)
	for i, (x, y) in enumerate(places):
		far = places[(i + 2) % 5]
		p.line(f"M{x:.1f} {y:.1f} L{far[0]:.1f} {far[1]:.1f}", EDGE, 1.5, opacity=0.35)
		p.line(f"M{x:.1f} {y:.1f} L{mid} {mid}", p.fade(EDGE, "#ffffff"), 3, opacity=0.3)
	for i in range(40):
		angle = 2 * pi * i / 40
		inner, outer = radius + (46 if i % 4 else 40), radius + 56
		p.line(f"M{mid + inner * sin(angle):.1f} {mid - inner * cos(angle):.1f} "
			f"L{mid + outer * sin(angle):.1f} {mid - outer * cos(angle):.1f}", EDGE, 2, opacity=0.5)
	for (x, y), colour in zip(places, ELEMENTS):
		p.disc(x, y, 84, p.glow(x, y, 84, 84, (0.3, colour, 0.5), (1, colour, 0)))
	return p


def chip(size=100):
	"""Broken pieces of written stone."""
	p = Picture(size, size)
	pieces = (("M16 52 L34 20 L56 30 L50 58 L28 70 Z", ("#d9fbff", "#62c6ee", "#1d6d9e")),
		("M58 26 L80 30 L86 54 L64 62 L54 56 Z", ("#f3e2ff", "#b98cf5", "#5e3399")),
		("M32 74 L52 62 L72 66 L66 86 L42 88 Z", ("#fff3c4", "#ffc23e", "#b5690f")))
	p.disc(50, 54, 46, p.glow(50, 54, 46, 46, (0, "#bfeeff", 0.55), (1, "#bfeeff", 0)))
	for d, colours in pieces:
		p.path(d, p.fade(*colours), stroke=OUTLINE, stroke_width=5, stroke_linejoin="round")
		p.path(d, p.fade(*colours), stroke="#ffffff", stroke_width=1, stroke_linejoin="round")
	for d in ("M30 50 L38 34 M38 54 L46 38", "M66 38 L76 42 M66 48 L76 51", "M46 74 L60 74 M48 81 L58 80"):
		p.line(d, "#ffffff", 3.5, opacity=0.85)
	return p


def learned(size=40):
	"""The mark of an inscription whose skill is as far already: an open book with a tick."""
	p = Picture(size, size)
	p.disc(20, 20, 18.5, OUTLINE).disc(20, 20, 17, p.fade("#d5ffb0", "#57c93a", "#1d7a22")).disc(20, 20, 14, "#0d3d22")
	for flip in (1, -1):
		p.group(lambda g: g.path("M0 -6 C4 -9 9 -8.5 11 -7.5 L11 5 C8 4 4 4.5 0 7 Z", g.fade("#ffffff", "#b9dcec")), 20, 19, flip, 1)
	p.line("M13 20 L18.5 26 L29 13", "#0b3a12", 7).line("M13 20 L18.5 26 L29 13", p.fade("#e2ff9c", "#5fdc3a"), 4)
	return p


def draw():
	machine().save("skill/res/machine")
	lamp().save("skill/res/lamp")
	window().save("skill/res/window")
	ring().save("skill/res/ring")
	chip().save("skill/res/chip")
	learned().save("bag/res/item/learn")
