"""Things of this world where emoji show those of another: money, the almanac, a market stall."""

from menu import shop
from people import LINE
from picture import Picture
from style import CURL, GOLD, GOLD_RIM

SILK = ("#ffb765", "#e07a2c", "#a04a18")


def shape(p, d, fill, width=3):
	return p.path(d, fill, stroke=LINE, stroke_width=width, stroke_linejoin="round")


def purse():
	"""A bulging bag with a coin on it."""
	p = Picture(100, 100)
	shape(p, "M38 30 C22 40 6 58 8 76 C10 92 28 97 50 97 C72 97 90 92 92 76 C94 58 78 40 62 30 Z", p.fade(*SILK))
	shape(p, "M34 24 C26 16 26 8 32 4 C38 10 42 6 50 3 C58 6 62 10 68 4 C74 8 74 16 66 24 Z", p.fade("#ffcf8f", "#d9742c"))
	p.box(31, 22, 38, 10, 5, p.fade(*GOLD_RIM), stroke=LINE, stroke_width=3)
	p.line("M20 60 C24 50 30 44 36 40", "#ffffff", 4, opacity=0.55)
	p.disc(50, 66, 19, LINE).disc(50, 66, 16.5, p.fade(*GOLD_RIM)).disc(50, 66, 12.5, p.fade("#ffe58f", "#f0a52c"))
	return p.group(lambda g: g.line(CURL, "#8a4a0c", 2.4), 50, 66.5, 1)


def ingot():
	"""Gold as merchants keep it."""
	p = Picture(100, 100)
	shape(p, "M30 46 C30 22 70 22 70 46 C70 58 30 58 30 46 Z", p.fade("#fff6c8", "#f3b23c"))
	shape(p, "M4 40 C14 36 24 42 32 50 C42 57 58 57 68 50 C76 42 86 36 96 40 C98 62 82 82 66 84 C58 85 42 85 34 84 C18 82 2 62 4 40 Z",
		p.fade("#ffe98f", "#f2a92c", "#b86a12"))
	p.line("M12 50 C16 62 24 70 34 74", "#ffffff", 4.5, opacity=0.7)
	return p.line("M40 34 C44 30 50 29 55 30", "#ffffff", 4, opacity=0.8)


def almanac():
	"""A leaf for each day; this one is a lucky one."""
	p = Picture(100, 100)
	p.box(12, 14, 78, 82, 9, p.fade("#e9dcc0", "#b9a27c"), stroke=LINE, stroke_width=3)
	p.box(10, 10, 78, 80, 9, p.fade("#fffdf4", "#f4e6c8"), stroke=LINE, stroke_width=3)
	p.path("M11.5 34 L11.5 19 C11.5 14 14 11.5 19 11.5 L79 11.5 C84 11.5 86.5 14 86.5 19 L86.5 34 Z", p.fade("#ff7a5c", "#cf2138"))
	for x in (30, 68):
		p.box(x - 4, 3, 8, 18, 4, p.fade(*GOLD), stroke=LINE, stroke_width=2.5)
	return p.text("吉", 49, 62, 44, "#c4232f")


def stall():
	"""Where things are sold."""
	p = Picture(100, 100)
	return p.group(shop, 1, 0, 1.36)


def draw():
	for thing in (purse, ingot, almanac, stall):
		thing().save(f"icon/figure/{thing.__name__}")
