"""What leads new players: the hole in the dark around what they should press, the ring, the hand and its bubble."""

from people import LINE
from picture import Picture
from style import *


def hole():
	"""Darkness with a round opening of radius 66; its colour is that of all shades."""
	p = Picture(200, 200)
	dark = 160 / 255
	return p.box(0, 0, 200, 200, 0, p.glow(100, 100, 100, 100, (0, INK, 0), (0.6, INK, 0), (0.7, INK, dark), (1, INK, dark)))


def ring():
	p = Picture(140, 140)
	p.disc(70, 70, 68, p.glow(70, 70, 68, 68, (0, "#ffe9a0", 0), (0.7, "#ffe9a0", 0), (0.88, "#ffd257", 0.75),
		(1, "#ffd257", 0)))
	return p.disc(70, 70, 60, "none", stroke="#fff6c8", stroke_width=3.5)


def hand():
	"""A gloved hand whose finger ends in the middle of the upper edge."""
	p = Picture(92, 120)
	glove = p.fade("#ffffff", "#cfe6f4")

	def ink(d, fill, width=3.5):
		p.path(d, fill, stroke=LINE, stroke_width=width, stroke_linejoin="round")
	ink("M30 96 L70 96 L74 116 L26 116 Z", p.fade(*GOLD))
	# The thumb, the palm with three bent fingers, and the one that points.
	ink("M34 84 C20 78 8 64 8 54 C8 46 18 44 22 50 L36 66 Z", glove)
	ink("M36 50 L78 52 C86 54 86 66 84 76 C82 90 76 98 68 98 L38 98 C32 92 30 84 34 74 Z", glove)
	for x in (55, 67, 78):
		p.line(f"M{x} 54 C{x + 2} 60 {x + 2} 66 {x} 72", LINE, 2.5, opacity=0.75)
	ink("M36 74 L36 12 C36 0 56 0 56 12 L56 62 C50 70 44 74 36 74 Z", glove)
	p.path("M38 72 L38 60 L54 58 L54 64 C50 70 44 73 38 72 Z", "#e6f3fa")
	return p.line("M42 12 L42 46", "#ffffff", 3, opacity=0.9)


def bubble():
	"""Holds a few words; stretched in its middle, its tail stays on the left."""
	p = Picture(120, 72)
	p.path("M34 6 L98 6 C112 6 114 14 114 22 L114 48 C114 58 110 64 98 64 L34 64 C24 64 20 58 20 50 L20 44 L4 36 L20 28 "
		"L20 20 C20 10 24 6 34 6 Z", p.fade("#fffdf0", "#ffe3a0"), stroke=OUTLINE, stroke_width=3, stroke_linejoin="round")
	return p.line("M34 11 L98 11", "#ffffff", 3, opacity=0.9)


def draw():
	hole().save("firstPlay/res/circleBG")
	ring().save("firstPlay/res/effect")
	hand().save("firstPlay/res/finger")
	bubble().save("firstPlay/res/guildBG")
