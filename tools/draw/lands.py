"""What screens stand before: the land around the town on the same evening, one place for each kind of screen.

Texts stand all over these pictures, some without a well behind them. So they are rich in colour, never bright: white
keeps a contrast of 4.5 nearly everywhere, and notes and buttons, which stand low, have dark clouds behind them.
"""

from random import Random

from picture import Picture
from scenes import karst, mist, pavilion, pines, ribbon, sparkle, stars
from style import *

# The tide of stars, as it passes high above every place.
TIDE = ((700, 36, 30), (590, 92, 30), (470, 128, 27), (340, 138, 22), (220, 122, 17), (110, 84, 12), (20, 30, 8))


def lantern(p, x, y, size):
	"""A lantern of paper that rises into the sky."""
	def draw(g):
		g.disc(0, 4, 32, g.glow(0, 4, 32, 32, (0, "#ffd98a", 0.5), (0.4, "#ffa552", 0.2), (1, "#ff8a4a", 0)))
		g.path("M-8 12 L-11 -4 C-11 -15 11 -15 11 -4 L8 12 Z", g.fade("#d9683f", "#ffb458", "#fff0b0"))
	p.group(draw, x, y, size)


def banner(p, x, y, size, colour):
	"""A banner on its pole, moved by the wind."""
	def draw(g):
		g.line("M0 0 L0 -92", "#241238", 3.4)
		g.path("M1 -90 C14 -96 24 -84 40 -90 L34 -70 L42 -52 C26 -46 14 -58 1 -52 Z", g.fade(*colour))
		g.disc(0, -94, 3.4, "#ffd98a")
	p.group(draw, x, y, size)


def houses(p, dark, *places):
	"""Roofs on the heights whose windows are lit."""
	for x, y, size in places:
		pavilion(p, x, y, size, dark)


def evening(p, chance):
	houses(p, "#2a2560", (74, 390, 0.8))
	pines(p, chance, 604, 338, 3, 18, "#2d2f6c")


def arena(p, chance):
	for x, y, size in ((588, 340, 0.7), (500, 478, 0.6), (150, 478, 0.6)):
		banner(p, x, y, size, ("#ff8a5c", "#b8324a"))


def market(p, chance):
	houses(p, "#3a2058", (74, 390, 0.9), (604, 338, 1))
	for x, y, size in ((236, 590, 0.34), (306, 545, 0.42), (392, 506, 0.5), (470, 440, 0.6), (196, 420, 0.58),
			(146, 330, 0.72), (516, 316, 0.75)):
		lantern(p, x, y, size)


def guild(p, chance):
	houses(p, "#123a50", (60, 392, 0.9), (96, 406, 0.62), (604, 338, 1.1), (574, 360, 0.7))


def grove(p, chance):
	pines(p, chance, 74, 390, 2, 17, "#22386e")
	pines(p, chance, 604, 338, 3, 18, "#22386e")
	p.disc(320, 330, 112, p.fade((0, "#d9e9ff", 0.34), (1, "#8fb0f0", 0.14)))
	for x, y in ((118, 470), (160, 432), (520, 452), (556, 500), (486, 404), (196, 498), (92, 540), (540, 560)):
		p.disc(x, y, 8, p.glow(x, y, 8, 8, (0, "#d9fff2", 0.8), (0.4, "#8affe0", 0.3), (1, "#8affe0", 0)))


def dawn(p, chance):
	"""The sun rises where somebody new arrives."""
	light = p.glow(320, 700, 700, 760, (0.1, "#fffbe0", 0), (0.24, "#fffbe0", 0.55), (1, "#fff3c0", 0))
	for left, right in ((-220, -90), (60, 170), (270, 370), (470, 590), (730, 880)):
		p.path(f"M320 700 L{left} -20 L{right} -20 Z", light)
	pines(p, chance, 74, 390, 2, 17, "#2f7f92")
	pines(p, chance, 604, 338, 3, 18, "#2f7f92")


# For each place: the sky down to the horizon, the light with its height and strength, the far and the near mountains as karst()
# takes them with what grows there, the clouds down to the foot, and what tells the place from all others.
PLACES = {
	"scene1": (("#121954", "#272f87", "#4a3a91", "#754582", "#885370"), ("#ffc68e", 640, 0.62),
		(("#84527b", "#5c447e"), ("#353073", "#4f3c7a"), "#6a4778"),
		(("#534c92", "#3b397b"), ("#1a1d50", "#282868"), "#393678", ("#173f5f", "#327072")),
		("#4b3c74", "#343170", "#232764", "#12173f"), evening),
	"arena": (("#1b1348", "#412570", "#76316e", "#9a3d53", "#9f4e41"), ("#ffb457", 640, 0.62),
		(("#944c55", "#6f355c"), ("#462352", "#602d57"), "#7c3b54"),
		(("#6d3c72", "#4c2b63"), ("#231443", "#361d4f"), "#4a2a5c", ("#3f2650", "#72445c")),
		("#5f2f4e", "#45244f", "#2d1a46", "#160f33"), arena),
	"market": (("#191552", "#3a2984", "#6c388b", "#92476b", "#9a6247"), ("#ffd668", 640, 0.58),
		(("#925d62", "#674479"), ("#402c6f", "#5d3c73"), "#754b6f"),
		(("#634489", "#443574"), ("#20194a", "#32245c"), "#45346f", ("#233f59", "#4a7267")),
		("#573968", "#3e2b66", "#282155", "#141238"), market),
	"guild": (("#0d1b4e", "#19407f", "#1f6185", "#417677", "#707b61"), ("#ffe38c", 640, 0.5),
		(("#507d6d", "#326572"), ("#194568", "#295a6c"), "#3c6b6d"),
		(("#2e6478", "#1f4d6a"), ("#0c2a4a", "#153b5a"), "#21516a", ("#13494d", "#3b8268")),
		("#285462", "#1a425d", "#123252", "#0a1c38"), guild),
	"grove": (("#0f1654", "#26358f", "#3d459a", "#54478f", "#634a85"), ("#b4d0ff", 330, 0.4),
		(("#66619c", "#4c4c8c"), ("#2b3474", "#3c3f7e"), "#544c88"),
		(("#4a5c9c", "#33468a"), ("#15205a", "#22306e"), "#37407e", ("#124463", "#31807d")),
		("#423c7a", "#303472", "#1d2660", "#0f1642"), grove),
	"dawn": (("#2f6fd0", "#4f9ae6", "#8fcdf2", "#ffe9b8", "#ffd590"), ("#fffbe0", 640, 0.62),
		(("#fff0d0", "#f5d5c4"), ("#9fb8e6", "#d0c9e6"), "#ffe6cc"),
		(("#c4e0f0", "#9fc4e6"), ("#4f86c8", "#7fb0dc"), "#c4dcf0", ("#2f9a92", "#9fe0a5")),
		("#fff3e2", "#d5e6fa", "#6fa8e6", "#2456a8"), dawn),
}


def place(name):
	"""Mountains against the last light, with a sea of clouds at their feet."""
	sky, (light, height, strength), far, near, clouds, own = PLACES[name]
	chance, p = Random(23), Picture(640, 1136)
	p.box(0, 0, 640, 680, 0, p.fade(*sky))
	p.box(0, 680, 640, 456, 0, clouds[-1])
	stars(p, chance, 60, (0, 60, 640, 300), "#e6e0ff")
	ribbon(p, TIDE, ((-1, 1, light, 0.05), (-0.6, 0.7, "#a9c4ff", 0.08), (-0.2, 0.4, "#e0ecff", 0.13)))
	for x, y, s in ((52, 226, 6), (588, 178, 6)):
		sparkle(p, x, y, s, "#fff0c8")
	p.oval(320, height, 400, 230, p.glow(320, height, 400, 230, (0, light, strength), (0.45, light, strength / 3), (1, light, 0)))
	for x, h, w in ((20, 300, 130), (150, 250, 110), (500, 250, 120), (420, 130, 100), (240, 120, 96)):
		karst(p, chance, x, 720, h, w, *far)
	mist(p, chance, 668, (clouds[0], clouds[1]), 7, 0.9, 0.14)
	for x, h, w in ((66, 404, 128), (610, 462, 150)):
		karst(p, chance, x, 790, h, w, *near)
	own(p, chance)
	mist(p, chance, 776, (clouds[0], clouds[1], clouds[2]), 6, 1, 0.14)
	mist(p, chance, 890, (clouds[2], clouds[3]), 5, 1.1, 0.1)
	return p


def advert():
	"""A part of the market's sky, full of lanterns, in a golden frame."""
	sky, p = place("market"), Picture(540, 760)
	p.defs = sky.defs
	p.group(lambda g: g.body.extend(sky.body), -50, -110)
	p.box(3, 3, 534, 754, 0, "none", stroke=p.fade(*GOLD_RIM), stroke_width=6)
	return p


def draw():
	advert().save("login/ad")
	for name in PLACES:
		place(name).save(f"scene/res/{name}")
