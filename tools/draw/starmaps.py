"""The night skies of the star maps, their stars, and the marks of costumes."""

from math import pi, sin
from random import Random

from effects import light, sheet
from picture import Picture
from scenes import karst, mist, ribbon, sparkle, stars
from style import *

# Upper and lower colour of each sky, the light on its horizon, and the colour of its veils.
SKIES = (("#06102c", "#123d6e", "#ffb870", "#ff9a5a"), ("#04161f", "#0f4a56", "#9fe8c0", "#4fd0a0"),
	("#0a0d2e", "#2b3a86", "#a8c4ff", "#7f8fff"), ("#03142a", "#0d4a7c", "#8fe0ff", "#3fb0ff"),
	("#130a2c", "#4a2a78", "#ffb0e0", "#c060e0"), ("#06182c", "#1d5570", "#ffe6a0", "#7fd8e8"),
	("#180d22", "#5c2f4e", "#ffc090", "#ff7f70"), ("#041226", "#174a70", "#bfe6ff", "#5fa8e0"),
	("#0c0c30", "#3a3484", "#ffd0f0", "#a080ff"), ("#03171c", "#125257", "#c8ffd8", "#5fe0c0"),
	("#100f2a", "#45386e", "#ffd8a0", "#d090c0"), ("#08102a", "#27487e", "#fff0b8", "#ffc860"))


def sky(number, top, foot, horizon, veil):
	"""Where a constellation stands; the land sleeps below."""
	chance, p = Random(number), Picture(640, 760)
	p.box(0, 0, 640, 760, 0, p.fade((0, top), (0.75, foot), (1, foot)))
	p.disc(320, 780, 420, p.glow(320, 780, 420, 260, (0, horizon, 0.5), (1, horizon, 0)))
	# Veils of light cross the sky, on each map another way.
	for _ in range(9):
		x, y, r = chance.uniform(0, 640), chance.uniform(60, 560), chance.uniform(120, 240)
		p.disc(x, y, r, p.glow(x, y, r, r * chance.uniform(0.35, 0.7), (0, veil, 0.2), (1, veil, 0)))
	lean, high = chance.uniform(-1, 1), chance.uniform(150, 420)
	spine = [(x, high + lean * (x - 320) * 0.55 + 40 * sin(x / 130 + number), 70 + 24 * sin(x / 90 + number))
		for x in range(-60, 720, 60)]
	line = ribbon(p, spine, ((-1, 1, veil, 0.06), (-0.7, 0.75, veil, 0.07), (-0.4, 0.5, "#e6f4ff", 0.06),
		(-0.1, 0.25, "#ffffff", 0.06)))
	for _ in range(130):
		x, y, nx, ny = chance.choice(line)
		side = chance.gauss(0, 0.4)
		p.disc(round(x + nx * side + chance.uniform(-32, 32)), round(y + ny * side), round(chance.uniform(0.5, 1.5), 1),
			"#ffffff", opacity=round(chance.uniform(0.3, 0.9), 2))
	stars(p, chance, 120, (0, 0, 640, 600), "#e6f4ff")
	for _ in range(7):
		sparkle(p, chance.uniform(20, 620), chance.uniform(20, 520), chance.uniform(4, 8), "#ffffff")
	for x in (30, 120, 540, 615):
		karst(p, chance, x, 770, chance.uniform(90, 190), chance.uniform(80, 130), (veil, foot), (top, foot), foot)
	mist(p, chance, 716, (foot, top, top), 6, 0.8, 0.14)
	return p


def dark_star():
	p = Picture(56, 56)
	p.disc(28, 28, 26, p.glow(28, 28, 26, 26, (0, "#8fb8d8", 0.3), (1, "#8fb8d8", 0)))
	p.path(star(28, 28, 16, 8.5), "#1b3a55", stroke="#9fc6de", stroke_width=1.6, stroke_linejoin="round")
	return p.path(star(28, 27, 8, 4), "#3f6786", opacity=0.8)


def lit_star():
	p = Picture(56, 56)
	p.disc(28, 28, 28, p.glow(28, 28, 28, 28, (0, "#ffffff", 0.95), (0.3, "#d8ffc0", 0.6), (1, "#7fffd0", 0)))
	p.path(star(28, 28, 27, 2.4, 4), "#f2ffe0", opacity=0.85)
	p.path(star(28, 28, 17, 8.8), p.fade("#ffffff", "#eaffb0", "#8fe86a"), stroke="#2f8a4a", stroke_width=1.2,
		stroke_linejoin="round")
	return p.path(star(28, 26, 7, 3.6), "#ffffff", opacity=0.9)


def chosen_star():
	"""A ring of light around the star that the player looks at."""
	p = Picture(110, 110)
	p.disc(55, 55, 54, p.glow(55, 55, 54, 54, (0.62, "#ffd84a", 0), (0.8, "#ffe690", 0.55), (1, "#ffd84a", 0)))
	for turn in range(8):
		p.group(lambda g: g.path("M0 -50 L2.6 -44 L0 -38 L-2.6 -44 Z", "#fff6c8"), 55, 55, turn=45 * turn)
	return p.disc(55, 55, 43, "none", stroke="#fff0a8", stroke_width=2, opacity=0.9)


def spark():
	"""Flashes up when a star is lit."""
	p = Picture(80, 80)
	p.disc(40, 40, 38, p.glow(40, 40, 38, 38, (0, "#ffffff", 0.9), (0.25, "#eaffd0", 0.4), (1, "#bfffe0", 0)))
	return p.path(star(40, 40, 39, 4, 4), "#ffffff").path(star(40, 40, 20, 5, 8), "#ffffff", opacity=0.8)


def thread():
	"""The light between two stars; its middle is stretched."""
	p = Picture(24, 14)
	return p.box(0, 0, 24, 14, 7, p.fade((0, "#bfffe0", 0), (0.4, "#bfffe0", 0.5), (0.5, "#ffffff", 1),
		(0.6, "#bfffe0", 0.5), (1, "#bfffe0", 0)))


def worn():
	"""Marks the costume that the trainer wears."""
	p = Picture(40, 40)
	p.disc(20, 20, 18, OUTLINE).disc(20, 20, 16.5, p.fade(*GOLD_RIM)).disc(20, 20, 13.5, p.fade("#5fd04a", "#1c7a1c"))
	return p.line("M13 20.5 L18 25.5 L27.5 15", "#ffffff", 4)


def shine(p, t, chance):
	"""A light runs around a button."""
	x = -130 + 260 * t
	light(p, x, -26, 46, "#fff0b0", 0.5 * sin(pi * t), 0.3, heart="#ffffff")
	light(p, -x, 26, 46, "#fff0b0", 0.5 * sin(pi * t), 0.3, heart="#ffffff")


def draw():
	for number, colours in enumerate(SKIES, 1):
		sky(number, *colours).save(f"starMap/res/map{number}")
	dark_star().save("starMap/res/smlgray")
	lit_star().save("starMap/res/green")
	chosen_star().save("starMap/res/shine")
	spark().save("starMap/res/spark")
	thread().save("starMap/res/thread")
	worn().save("fashion/res/2")
	sheet("fund_btn", (240, 90), 8, shine, first=0, loops=True)
