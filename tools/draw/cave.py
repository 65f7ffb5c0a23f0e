"""The old mines where guilds wake the sleepers: a gallery that goes on to both sides."""

from math import sin
from random import Random

from grounds import Land, road
from picture import Picture
from scenes import smooth, stars

WIDTH, HEIGHT = 880, 936


def wall(p, chance, y, rough, top, foot, hanging):
	"""A wall of rock from an edge to the ceiling or the ground. It begins and ends level, so that tiles meet."""
	points = [(0, y)]
	x = 0
	while x < WIDTH - 110:
		x += chance.uniform(50, 90)
		points.append((x, y + chance.uniform(-rough, rough)))
	points += [(WIDTH, y)]
	p.path(smooth(points) + (f" L{WIDTH} 0 L0 0 Z" if hanging else f" L{WIDTH} {HEIGHT} L0 {HEIGHT} Z"), p.fade(top, foot))
	return points


def spikes(p, chance, y, size, colour, count):
	"""Stone that has dripped from the ceiling for ages."""
	for _ in range(count):
		x, w, h = chance.uniform(30, WIDTH - 30), chance.uniform(10, 22) * size, chance.uniform(50, 130) * size
		p.path(f"M{x - w:.0f} {y - 90:.0f} Q{x - w * 0.3:.0f} {y + h * 0.3:.0f} {x:.0f} {y + h:.0f} "
			f"Q{x + w * 0.3:.0f} {y + h * 0.3:.0f} {x + w:.0f} {y - 90:.0f} Z", colour)


def crystals(p, chance, x, y, size, colour):
	"""Frozen dew that still shines."""
	p.disc(x, y, 90 * size, p.glow(x, y, 90 * size, 90 * size, (0, colour, 0.5), (1, colour, 0)))
	for turn in (-34, -14, 6, 28):
		h, w = chance.uniform(40, 74) * size, 9 * size
		p.group(lambda g: g.path(f"M{-w} 0 L{-w * 0.8} {-h * 0.8} L0 {-h} L0 0 Z", "#eafcff", opacity=0.9).path(
			f"M{w} 0 L{w * 0.8} {-h * 0.8} L0 {-h} L0 0 Z", colour), x, y, turn=turn)


def lantern(p, x, y):
	p.disc(x, y, 150, p.glow(x, y, 150, 150, (0, "#ffc86a", 0.5), (1, "#ffc86a", 0)))
	p.line(f"M{x} {y - 64} L{x} {y - 18}", "#2a1c18", 3)
	p.box(x - 12, y - 18, 24, 32, 6, "#ffe9a8").box(x - 15, y - 22, 30, 7, 3, "#5a3a28").box(x - 15, y + 12, 30, 6, 3, "#5a3a28")


def props(p, x, top, foot):
	"""Beams that hold the gallery."""
	for side in (-1, 1):
		p.box(x + side * 92 - 11, top, 22, foot - top, 4, p.fade("#6b4a38", "#2c1d1c"))
		p.box(x + side * 92 - 11, top, 6, foot - top, 3, "#a5775a", opacity=0.5)
	p.box(x - 124, top - 16, 248, 24, 5, p.fade("#84604a", "#4a3028"))


def gallery():
	chance, p = Random(21), Picture(WIDTH, HEIGHT)
	p.box(0, 0, WIDTH, HEIGHT, 0, p.fade((0, "#0b1424"), (0.5, "#28385c"), (1, "#0c1526")))
	p.oval(440, 450, 420, 260, p.glow(440, 450, 420, 260, (0, "#5f8fc8", 0.55), (1, "#5f8fc8", 0)))
	spikes(p, chance, 290, 0.9, "#24345a", 9)
	wall(p, chance, 300, 34, "#131f38", "#24345a", True)
	wall(p, chance, 560, 26, "#33466f", "#18243f", False)
	props(p, 440, 262, 670)
	crystals(p, chance, 170, 580, 0.9, "#7fd4ff")
	crystals(p, chance, 724, 588, 0.8, "#c79bff")
	edge = wall(p, chance, 640, 20, "#3b4c74", "#141d34", False)
	p.path(smooth([(x, y + 3) for x, y in edge]), stroke="#9cc4f0", stroke_width=3, opacity=0.4)
	# The rails of the old carts.
	for y in (742, 776):
		p.path(smooth([(x, y + 8 * sin(x / 140)) for x in range(0, WIDTH + 1, 88)]), stroke="#8c99b4", stroke_width=5,
			opacity=0.7)
	for x in range(24, WIDTH, 56):
		p.box(x, 734 + round(8 * sin(x / 140)), 16, 54, 3, "#4a3530", opacity=0.8)
	spikes(p, chance, 146, 1.2, "#111b31", 8)
	wall(p, chance, 150, 30, "#070d1a", "#111b31", True)
	crystals(p, chance, 560, 872, 1.1, "#7fe0c8")
	lantern(p, 348, 340)
	lantern(p, 532, 340)
	stars(p, chance, 50, (20, 320, WIDTH - 20, 700), "#bfe8ff")
	p.save("guildBoss/newres/cave")


def draw():
	gallery()
	# What the fights with them stand on: a way between mushrooms that glow.
	road(5, Land("#1d2b4d", "#16213c", "#4b567f", "#36436b", ("#a58cf0", "#39306f"), ("#7fe0ff", "#ffffff"))).save(
		"guildBoss/newres/ground")
