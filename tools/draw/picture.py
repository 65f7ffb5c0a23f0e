"""One SVG picture, limited to what the client's reader knows: shapes, paths, gradients, opacity and transforms."""

import inspect
from functools import lru_cache
from pathlib import Path

RES = Path(__file__).resolve().parents[2] / "res"
FONTS = "/usr/share/fonts/opentype/noto/Noto%sCJK-Bold.ttc"


def number(value):
	"""Numbers in files are short: four digits that count."""
	if not isinstance(value, float):
		return value
	return "0" if abs(value) < 0.0005 else f"{value:.4g}"


class Picture:
	"""Shapes are drawn in the order they are added; a gradient is asked for where a colour is wanted."""

	def __init__(self, width, height, shown=None):
		"""What is shown at another size than it is drawn at says so."""
		self.width, self.height = width, height
		self.shown = shown or (width, height)
		self.defs, self.body = [], []

	# ---- shapes

	def add(self, tag, **attributes):
		self.body.append(f"<{tag}{attribute_text(attributes)}/>")
		return self

	def box(self, x, y, w, h, r, fill, **more):
		return self.add("rect", x=x, y=y, width=w, height=h, rx=max(0, min(r, w / 2, h / 2)), fill=fill, **more)

	def disc(self, x, y, r, fill, **more):
		return self.add("circle", cx=x, cy=y, r=r, fill=fill, **more)

	def oval(self, x, y, rx, ry, fill, **more):
		return self.add("ellipse", cx=x, cy=y, rx=rx, ry=ry, fill=fill, **more)

	def path(self, d, fill="none", **more):
		return self.add("path", d=" ".join(d.split()), fill=fill, **more)

	def line(self, d, colour, width, **more):
		return self.path(d, stroke=colour, stroke_width=width, stroke_linecap="round", stroke_linejoin="round", **more)

	def group(self, draw, x=0, y=0, sx=1, sy=None, turn=0, **more):
		"""draw(picture) adds shapes that are moved to (x, y), scaled and turned together."""
		transform = f"translate({number(float(x))} {number(float(y))})"
		if turn:
			transform += f" rotate({number(float(turn))})"
		if sx != 1 or sy not in (None, 1):
			transform += f" scale({number(float(sx))} {number(float(sx if sy is None else sy))})"
		self.body.append(f'<g transform="{transform}"{attribute_text(more)}>')
		draw(self)
		self.body.append("</g>")
		return self

	def text(self, text, x, y, size, fill, serif=False, **more):
		"""Lettering as outlines, centred on (x, y)."""
		d, width = outlines(text, serif)
		scale = size / 1000
		return self.group(lambda p: p.path(d, fill, **more), x - width * scale / 2, y + size * 0.37, scale)

	# ---- colours

	def fade(self, *stops, x=0, y=1):
		"""A linear gradient over a shape, downwards unless told otherwise.

		A stop is a colour or (place, colour, opacity)."""
		return self._gradient(f'<linearGradient id="ID" x1="0%" y1="0%" x2="{x:.0%}" y2="{y:.0%}">', stops)

	def glow(self, x, y, rx, ry, *stops):
		"""A radial gradient around (x, y) that ends rx to the side and ry above and below."""
		return self._gradient('<radialGradient id="ID" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" '
			f'gradientTransform="translate({number(float(x))} {number(float(y))}) '
			f'scale({number(float(rx))} {number(float(ry))})">', stops)

	def _gradient(self, opening, stops):
		text = opening
		for index, stop in enumerate(stops):
			if isinstance(stop, str):
				stop = (index / (len(stops) - 1), stop)
			place, colour, *opacity = stop
			clear = f' stop-opacity="{number(opacity[0])}"' if opacity else ""
			text += f'<stop offset="{number(place * 100)}%" stop-color="{colour}"{clear}/>'
		text += f"</{opening[1:15]}>"
		if text not in self.defs:
			self.defs.append(text)
		return f"url(#g{self.defs.index(text) + 1})"

	# ---- file

	def save(self, *names):
		"""Writes the picture under each of the names below res/."""
		defs = [text.replace("ID", f"g{i + 1}", 1) for i, text in enumerate(self.defs)]
		for name in names:
			self.save_to(RES / f"{name}.svg", defs)

	def save_to(self, file, defs):
		stretched = ' preserveAspectRatio="none"' if self.shown != (self.width, self.height) else ""
		lines = [f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.shown[0]}" height="{self.shown[1]}" '
			f'viewBox="0 0 {self.width} {self.height}"{stretched}>', f"<!-- Drawn by tools/draw/{drawer()} -->"]
		if defs:
			lines += ["<defs>", *defs, "</defs>"]
		file.parent.mkdir(parents=True, exist_ok=True)
		file.write_text("\n".join(lines + self.body + ["</svg>", ""]))


def drawer():
	"""The file that has a picture saved."""
	return next(Path(frame.filename).name for frame in inspect.stack(0) if frame.filename != __file__)


def attribute_text(attributes):
	return "".join(f' {name.replace("_", "-")}="{number(value)}"' for name,
		value in attributes.items() if value is not None)


@lru_cache(None)
def font(serif):
	from fontTools.ttLib import TTCollection
	fonts = TTCollection(FONTS % ("Serif" if serif else "Sans")).fonts
	return next(f for f in fonts if f["name"].getDebugName(1).endswith("SC"))


@lru_cache(None)
def outlines(text, serif):
	"""The outlines of a text at size 1000, standing on y 0, and its width."""
	from fontTools.pens.svgPathPen import SVGPathPen
	from fontTools.pens.transformPen import TransformPen
	face = font(serif)
	glyphs, names = face.getGlyphSet(), face.getBestCmap()
	pen, x = SVGPathPen(glyphs, lambda value: str(round(value))), 0
	for letter in text:
		glyph = glyphs[names[ord(letter)]]
		glyph.draw(TransformPen(pen, (1, 0, 0, -1, x, 0)))
		x += glyph.width
	return pen.getCommands(), x
