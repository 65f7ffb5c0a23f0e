"""Things of this world where emoji show those of another: money, the almanac, a market stall."""

from math import cos, pi, sin

from houses import block, roof
from menu import land, shop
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


def lucky_wheel():
	"""The sign of all wheels that prizes are won on."""
	p = Picture(100, 100)
	p.disc(50, 54, 44, LINE).disc(50, 54, 41.5, p.fade(*GOLD_RIM)).disc(50, 54, 34, LINE)
	for place in range(8):
		a, b = (2 * pi * (place + side) / 8 for side in (-0.5, 0.5))
		p.path(f"M50 54 L{50 + 32.5 * sin(a):.1f} {54 - 32.5 * cos(a):.1f} A32.5 32.5 0 0 1 {50 + 32.5 * sin(b):.1f} {54 - 32.5 * cos(b):.1f} Z",
			("#ff6f55", "#fff1cf", "#ffbf3f", "#5fc0ee")[place % 4])
		p.disc(round(50 + 37.7 * sin(a), 1), round(54 - 37.7 * cos(a), 1), 2.4, "#ffffff")
	p.disc(50, 54, 10, LINE).disc(50, 54, 7.5, p.fade(*GOLD_RIM))
	return p.path("M50 30 L36 4 C45 -1 55 -1 64 4 Z", p.fade("#ff7a5c", "#cf2138"), stroke=LINE, stroke_width=3, stroke_linejoin="round")


def chart():
	"""The land as travellers know it."""
	return Picture(100, 100).group(land, 0, 0, 1.38)


def hurry():
	"""Time that passes at once."""
	p = Picture(100, 100)
	for x in (6, 46):
		shape(p, f"M{x} 20 C{x} 12 {x + 7} 9 {x + 13} 14 L{x + 45} 43 C{x + 50} 47 {x + 50} 53 {x + 45} 57 L{x + 13} 86 C{x + 7} 91 {x} 88 {x} 80 Z",
			p.fade("#fff0a8", "#ffb83a", "#e2761c"), 4.5)
		p.line(f"M{x + 8} 24 L{x + 30} 43", "#ffffff", 4.5, opacity=0.8)
	return p


def tally():
	"""What an hour has brought, on a scroll."""
	p = Picture(100, 100)
	shape(p, "M18 14 L82 14 L82 86 L18 86 Z", p.fade("#fff9e6", "#ecd3a0"), 4)
	for x, height, colour in ((28, 24, ("#8fe08a", "#2f9c5a")), (45, 38, ("#ffd866", "#e8902a")), (62, 52, ("#ff8d72", "#d8323f"))):
		p.box(x, 76 - height, 13, height, 2.5, p.fade(*colour), stroke=LINE, stroke_width=2.5)
	for y in (7, 79):
		p.box(9, y, 82, 14, 7, p.fade("#d9965c", "#8a4a26"), stroke=LINE, stroke_width=4)
	return p


def guild_house():
	"""Where a guild is at home: lamps at its gate, its banner above."""
	p = Picture(200, 200)
	foot = 190
	shape(p, f"M14 {foot - 12} L186 {foot - 12} L192 {foot} L8 {foot} Z", p.fade("#e9eef5", "#9fb0c6"), 5)
	block(p, 28, 172, 116, foot - 11, ("#fff4dc", "#f0cf9a", "#d19c64"), 5)
	for x in (50, 150):
		shape(p, f"M{x - 12} 134 L{x + 12} 134 L{x + 12} 164 L{x - 12} 164 Z", p.fade("#fff0b0", "#ffb45a"), 4)
	shape(p, f"M76 {foot - 11} L76 146 C76 128 124 128 124 146 L124 {foot - 11} Z", p.fade("#b3612f", "#6e3217"), 4.5)
	p.line(f"M100 134 L100 {foot - 12}", LINE, 3).disc(93, 162, 3.5, "#ffd257").disc(107, 162, 3.5, "#ffd257")
	roof(p, 100, 120, 92, 40, ("#ffa478", "#d8423f", "#8a2348"), 0.56)
	block(p, 62, 138, 58, 84, ("#fff4dc", "#f0cf9a", "#d19c64"), 5)
	roof(p, 100, 62, 60, 34, ("#ffa478", "#d8423f", "#8a2348"), 0.42)
	p.disc(100, 86, 19, LINE).disc(100, 86, 15.5, p.fade(*GOLD_RIM))
	return p.group(lambda g: g.line(CURL, "#8a4a0c", 2.4), 100, 87, 1.2)


def sail(p, x, foot, width, height, cloth):
	"""A sail with battens; its mast stands at a quarter of its width."""
	mast = x + width * 0.3
	p.line(f"M{mast:.1f} {foot + 8:.1f} L{mast:.1f} {foot - height - 6:.1f}", LINE, 6)
	p.line(f"M{mast:.1f} {foot + 8:.1f} L{mast:.1f} {foot - height - 6:.1f}", "#a5652f", 2.8)
	top = foot - height
	shape(p, f"M{x + width * 0.08:.1f} {top + height * 0.1:.1f} L{x + width * 0.74:.1f} {top:.1f} "
		f"C{x + width * 1.02:.1f} {top + height * 0.3:.1f} {x + width * 1.08:.1f} {top + height * 0.7:.1f} {x + width:.1f} {foot:.1f} "
		f"L{x:.1f} {foot:.1f} C{x + width * 0.1:.1f} {top + height * 0.7:.1f} {x + width * 0.12:.1f} {top + height * 0.4:.1f} "
		f"{x + width * 0.08:.1f} {top + height * 0.1:.1f} Z", p.fade(*cloth), 2.6)
	for part in (0.28, 0.52, 0.76):
		y = top + height * part
		p.line(f"M{x + width * 0.1:.1f} {y + height * 0.05:.1f} L{x + width * (0.86 + part * 0.16):.1f} {y:.1f}", "#8a2a2a", 1.8, opacity=0.75)


RED_SAIL, PALE_SAIL = ("#ff8a62", "#d8412f"), ("#fff6dc", "#e6bd7c")


def hull(p, top, length):
	"""Rises at both ends; a golden rail runs along it."""
	left, right = 50 - length / 2, 50 + length / 2
	shape(p, f"M{left} {top - 6} C{left + 12} {top + 6} {left + 22} {top + 8} 42 {top + 8} L64 {top + 8} C{right - 16} {top + 7} "
		f"{right - 8} {top} {right} {top - 12} C{right + 1} {top + 10} {right - 8} {top + 26} 66 {top + 28} L36 {top + 28} "
		f"C{left + 14} {top + 26} {left + 3} {top + 12} {left} {top - 6} Z", p.fade("#c8743a", "#7a3a1c", "#4f2312"))
	p.line(f"M{left + 5} {top + 4} C{left + 16} {top + 13} 34 {top + 14} 50 {top + 14} C66 {top + 14} {right - 14} {top + 13} {right - 3} "
		f"{top - 2}", p.fade(*GOLD_RIM), 3)
	for x in (36, 50, 64):
		p.disc(x, top + 21, 2.6, "#ffd257", stroke=LINE, stroke_width=1.4)


def junk():
	"""A treasure ship under three sails."""
	p = Picture(100, 100)
	sail(p, 70, 62, 22, 34, RED_SAIL)
	sail(p, 8, 62, 26, 38, RED_SAIL)
	sail(p, 32, 64, 40, 56, PALE_SAIL)
	hull(p, 66, 96)
	return p


def sailboat():
	"""The middle one of three ships."""
	p = Picture(100, 100)
	sail(p, 20, 66, 22, 34, PALE_SAIL)
	sail(p, 38, 66, 44, 58, RED_SAIL)
	hull(p, 67, 80)
	return p


def draw():
	for thing in (purse, ingot, almanac, stall, junk, sailboat, lucky_wheel, guild_house, chart, hurry, tally):
		thing().save(f"icon/figure/{thing.__name__}")
