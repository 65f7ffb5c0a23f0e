"""Where a screen shows what it is about: light that falls from above onto clouds, and the platforms of equipment."""

from math import pi, sin

from picture import Picture
from signs import ELEMENTS, platform
from style import *

W, H = 640, 480
# The middle of the platform, from above.
FLOOR = 380
NIGHT_CLOUD = ("#4f9cc2", "#256a90", "#0e3a56")
# From white to gold.
QUALITIES = (("#ffffff", "#a9c4d4", "#3f5f73"), ("#dcffb4", "#4fd038", "#1b6a22"), ELEMENTS[2], ELEMENTS[4],
	("#ffe2b0", "#f0952a", "#8f4408"), ("#ffc6b8", "#f04a3a", "#8a1414"), ELEMENTS[0])


def stage():
	p = Picture(W, H)
	p.oval(W / 2, 230, 300, 230, p.glow(W / 2, 230, 300, 230, (0, "#6fc4ee", 0.26), (0.6, "#3f8db4", 0.1), (1, "#3f8db4", 0)))
	beam = p.fade((0, "#d9f4ff", 0), (0.3, "#c9efff", 0.2), (0.7, "#9be1ff", 0.09), (1, "#9be1ff", 0))
	for left, right in ((96, 168), (206, 262), (284, 372), (396, 440), (478, 552)):
		p.path(f"M{320 + (left - 320) * 0.2:.0f} 0 L{left} {FLOOR + 40} L{right} {FLOOR + 40} L{320 + (right - 320) * 0.2:.0f} 0 Z", beam)
	p.oval(W / 2, FLOOR + 12, 290, 62,
		p.glow(W / 2, FLOOR + 12, 290, 62, (0, "#9be1ff", 0.34), (0.55, "#4a9cc4", 0.16), (1, "#4a9cc4", 0)))
	for flip in (1, -1):
		cloud(p, W / 2 + flip * 292, FLOOR - 10, 2.1, -flip, colours=NIGHT_CLOUD, line="#0a2c44", opacity=0.55)
		cloud(p, W / 2 + flip * 236, FLOOR + 20, 1.7, -flip, colours=NIGHT_CLOUD, line="#0a2c44", opacity=0.75)
	for i in range(18):
		x, y = 60 + (i * 137) % 520, 40 + (i * 89) % 300
		p.disc(x, y, 1.2 + 1.4 * sin(i * pi / 5) ** 2, "#e9f8ff", opacity=0.25 + 0.4 * (i % 3) / 2)
	return p


def draw():
	stage().save("commonUI/newres/stage")
	for quality, colours in enumerate(QUALITIES):
		platform(colours, star(0, 0, 17, 8, 8), True).save(f"equip/res/base_{quality}")
