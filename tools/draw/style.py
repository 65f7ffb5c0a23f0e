"""What makes the pictures one family: the colours, the lit rim, the cloud and the dew drop."""

INK = "#020a10"
OUTLINE = "#03121c"
EDGE = "#9be1ff"

# Light comes from above: every gradient runs from its lit top to its shaded foot.
BLUE_RIM = ((0, "#e2f7ff"), (0.2, "#9be1ff"), (0.6, "#3f8db4"), (1, "#235f82"))
GOLD_RIM = ((0, "#fffbe0"), (0.25, "#ffdf7e"), (0.65, "#dd9a35"), (1, "#8f5213"))
PANEL = ((0, "#24549a"), (0.25, "#183a74"), (1, "#0c1b42"))
WATER = ("#f2fcff", "#a6dcf5", "#4a9cc4")
GOLD = ("#fff6c8", "#ffd257", "#d98a22")


def shadow(p, x, y, w, h, r, strength=0.14):
	"""A soft shadow below a box; it needs 5 free pixels around and 7 below."""
	for grow in (5, 3, 1):
		p.box(x - grow, y - grow + 2, w + 2 * grow, h + 2 * grow, r + grow, INK, opacity=strength)


def plate(p, x, y, w, h, r, rim, body, width=3.0):
	"""What everything is made of: dark outline, lit rim, dark inner line, body."""
	p.box(x, y, w, h, r, OUTLINE)
	p.box(x + 1.5, y + 1.5, w - 3, h - 3, r - 1.5, rim)
	inset = 1.5 + width
	p.box(x + inset, y + inset, w - 2 * inset, h - 2 * inset, r - inset, OUTLINE, opacity=0.85)
	inset += 1.5
	p.box(x + inset, y + inset, w - 2 * inset, h - 2 * inset, r - inset, body)


CURL = "M-5.6 3.6 C-9 -3.5 -1.8 -9.2 3.8 -5.4 C8 -2.2 6 4.2 1.8 4.4 C-1.6 4.4 -2.6 1 -0.4 -0.6"


def cloud(p, x, y, size=1.0, flip=1, up=1, colours=WATER, line="#0d3a54", **more):
	"""The recurring cloud, 62 wide and 28 high at size 1; it trails off from its thick end at (x, y)."""
	def draw(q):
		fill = q.fade(*colours)
		q.path("M14 26.6 L42 26.6 C51 26 57 23 62 17 C54 20 48 19 41 16 C30 12 20 14 14 20 Z", fill, stroke=line,
			stroke_width=1.2, stroke_linejoin="round")
		for cx, cy, r in ((31, 12.5, 9.5), (14.5, 14.5, 12)):
			q.disc(cx, cy, r, fill, stroke=line, stroke_width=1.2)
			q.group(lambda g: g.line(CURL, line, 1.3, opacity=0.7), cx, cy, r / 10)
	p.group(draw, x, y, flip * size, up * size, **more)


def drop(p, x, y, size, colours=GOLD, line="#4a2606"):
	"""The dew drop, a small accent between two clouds."""
	p.path(f"M{number_text(x)} {number_text(y - size)} L{number_text(x + size * 0.66)} {number_text(y)} "
		f"L{number_text(x)} {number_text(y + size)} L{number_text(x - size * 0.66)} {number_text(y)} Z",
		p.fade(*colours), stroke=line, stroke_width=1.2, stroke_linejoin="round")


def number_text(value):
	return f"{value:.1f}".removesuffix(".0")


def star(x, y, outer, inner=None, points=5):
	"""The path of a star with its first point up."""
	from math import cos, pi, sin
	inner = inner or outer * 0.5
	corners = [(x + (outer, inner)[i % 2] * sin(pi * i / points), y - (outer, inner)[i % 2] * cos(pi * i / points))
		for i in range(2 * points)]
	return "M" + " L".join(f"{number_text(a)} {number_text(b)}" for a, b in corners) + " Z"
