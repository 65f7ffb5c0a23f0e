"""The lights of god equipment and of chosen cells."""

from auras import DIVINE_RED, GOLDEN
from effects import *
from strikes import glint

HALF, CORNER = 46, 13


def around(way):
	"""A point of a cell's edge, its way around from 0 to 1."""
	side, corner = 2 * (HALF - CORNER), CORNER * pi / 2
	way = way % 1 * 4 * (side + corner)
	for turn in range(4):
		if way < side + corner:
			if way < side:
				x, y = way - side / 2, -HALF
			else:
				a = (way - side) / CORNER - pi / 2
				x, y = HALF - CORNER + CORNER * cos(a), -(HALF - CORNER) + CORNER * sin(a)
			for _ in range(turn):
				x, y = -y, x
			return x, y
		way -= side + corner
	return 0, -HALF


def divine(p, t, chance):
	"""Two comets chase each other around the cell."""
	light(p, 0, 0, 58, GOLDEN[2], 0.22)
	for start in (0, 0.5):
		for i in range(14, 0, -1):
			x, y = around(start + t / 2 - i * 0.011)
			light(p, x, y, 9 - i * 0.45, GOLDEN[2], 0.7 - i * 0.045)
		x, y = around(start + t / 2)
		light(p, x, y, 12, GOLDEN[1], 0.95, heart="#ffffff")
		p.path(glint(x, y, 9 + 2 * sin(4 * pi * t)), "#ffffff")


def chosen(p, t, chance):
	"""The edge breathes."""
	beat = 0.5 + 0.5 * sin(2 * pi * t)
	for width, strength in ((15, 0.1), (10, 0.16), (5, 0.35)):
		p.box(-HALF - 2, -HALF - 2, 2 * HALF + 4, 2 * HALF + 4, CORNER + 3, "none", stroke="#ffc940",
			stroke_width=width * (0.7 + 0.5 * beat), opacity=strength * (0.6 + 0.6 * beat))


def burning_edge(p, t, chance):
	"""Sparks climb from the cell's edge."""
	for i in range(18):
		start, late, size = i * 0.618 % 1, chance.random(), chance.uniform(0.7, 1.2)
		way = (t + late) % 1
		x, y = around(start)
		show = min(1, 4 * way, 2 * (1 - way))
		light(p, x * (1 + 0.1 * way), y * (1 + 0.1 * way) - 9 * way, 7 * size * show, DIVINE_RED[2], 0.7)
		p.path(glint(x * (1 + 0.1 * way), y * (1 + 0.1 * way) - 9 * way, 4.5 * size * show + 0.2), DIVINE_RED[1])


def draw():
	cell = (128, 128)
	sheet("equip_effect1", cell, 16, divine, prefix="equipeff_0", loops=True)
	sheet("equip_effect2", cell, 12, chosen, loops=True)
	sheet("equip_effect3", cell, 8, burning_edge, prefix="eff_edge_effect00_", loops=True)
