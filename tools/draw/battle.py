"""What stands on the screen of a battle besides the fighters: their bars and shadows, what is left of who falls, banners."""

from math import pi

from effects import needle
from picture import Picture
from style import *

FILLS = {"hp": ("#d8ff8a", "#4cd02c", "#1c8a18"), "enemy": ("#ffc08a", "#f0483a", "#a01420"),
	"mp": ("#c4f1ff", "#35b4ff", "#1462c4"), "lost": ("#ffffff", "#f4f6f8", "#cfd8df")}


def bar(w, h, colours):
	p = Picture(w, h)
	p.box(0, 0, w, h, h / 2, p.fade(*colours))
	return p.box(h / 4, h * 0.14, w - h / 2, h * 0.26, h * 0.13, "#ffffff", opacity=0.55)


def groove(w, h):
	p = Picture(w, h)
	p.box(0, 0, w, h, h / 2, OUTLINE, opacity=0.9)
	return p.box(1.5, 1.5, w - 3, h - 3, h / 2 - 1.5, "#173247")


def shadow_below():
	p = Picture(150, 50)
	return p.oval(75, 25, 74, 24, p.glow(75, 25, 74, 24, (0, INK, 0.6), (0.6, INK, 0.35), (1, INK, 0)))


def spirit():
	"""The light that leaves a beaten creature: a small cloud of a soul with closed eyes."""
	p = Picture(110, 130)
	p.disc(55, 62, 54, p.glow(55, 62, 54, 54, (0, "#c9f4ff", 0.95), (0.5, "#86dcff", 0.5), (1, "#86dcff", 0)))
	p.path("M55 20 C78 20 88 38 86 60 C84 84 70 88 68 104 C62 98 58 104 55 116 C50 104 46 98 41 103 C40 88 26 82 24 60 "
		"C22 38 32 20 55 20 Z", p.fade("#ffffff", "#d2f5ff", "#8ad8f5"), stroke="#2a7ea8", stroke_width=3, stroke_linejoin="round")
	for x in (42, 68):
		p.line(f"M{x - 7} 56 Q{x} 64 {x + 7} 56", "#1d5f86", 3.4)
	p.oval(55, 72, 4.5, 5.5, "#1d5f86")
	for x in (34, 76):
		p.oval(x, 68, 6, 3.6, "#ffb3c6", opacity=0.8)
	return p


def asleep():
	"""What stays where somebody fell: three letters of sleep on a little cloud."""
	p = Picture(120, 100)
	cloud(p, 28, 60, 1.15)
	for x, y, size in ((48, 52, 24), (68, 34, 30), (92, 16, 36)):
		def z(g):
			d = "M-9 -10 L9 -10 L9 -5 L-1 6 L9 6 L9 11 L-10 11 L-10 6 L0 -5 L-9 -5 Z"
			g.path(d, "#ffffff", stroke="#0d3a54", stroke_width=6, stroke_linejoin="round")
			g.path(d, g.fade("#ffffff", "#a6dcf5"))
		p.group(z, x, y + 6, size / 36, turn=-8)
	return p


def banner(text, light, middle, dark, line, rays):
	"""Big letters over a burst of light and a ribbon of clouds."""
	p = Picture(460, 240)
	p.oval(230, 120, 228, 118, p.glow(230, 120, 228, 118, (0, rays, 0.9), (0.5, rays, 0.45), (1, rays, 0)))
	for i in range(24):
		needle(p, i * pi / 12, 60, 222 if i % 2 else 170, 22, rays if i % 2 else light, 230, 120, 0.5, opacity=0.55)
	for flip, x in ((1, 250), (-1, 210)):
		cloud(p, x + flip * 70, 172, 2.1, flip, colours=WATER)
	for width, colour in ((170, line), (70, light)):
		p.text(text, 230, 112, 124, colour, serif=True, stroke=colour, stroke_width=width, stroke_linejoin="round")
	p.text(text, 230, 112, 124, p.fade(middle, dark), serif=True)
	drop(p, 230, 200, 15)
	return p


def hint():
	"""A bubble that points at the button below its left end."""
	p = Picture(120, 68)
	tail = "M30 50 L38 66 L52 50 Z"
	p.path(tail, "#7a3f0c", stroke="#7a3f0c", stroke_width=4, stroke_linejoin="round")
	p.box(1, 1, 118, 53, 18, "#7a3f0c")
	p.box(4, 4, 112, 47, 15, p.fade("#fffdf0", "#ffe9a8"))
	return p.path("M33 48 L38.5 61 L49 48 Z", "#ffe9a8")


def up():
	"""Pulls something up."""
	p = Picture(36, 28)
	for y, clear in ((20, 0.45), (11, 1)):
		p.line(f"M8 {y} L18 {y - 8} L28 {y}", INK, 8, opacity=clear * 0.6)
		p.line(f"M8 {y} L18 {y - 8} L28 {y}", p.fade(*GOLD_RIM), 4, opacity=clear)
	return p


def ledge():
	"""The ground of the buttons, with the edge of a drawer above them; it is stretched to both sides."""
	p = Picture(120, 120)
	p.box(0, 2, 120, 118, 0, p.fade((0, "#122a58", 0.96), (0.4, "#0c1d44", 0.9), (1, "#060f26", 0.96)))
	return p.box(0, 0, 120, 3, 0, p.fade("#e2f7ff", "#3f8db4"))


def stone(lit):
	"""One of those on which one goes from group to group; it shines behind whoever has come past."""
	p = Picture(84, 56)
	if lit:
		p.oval(42, 28, 42, 28, p.glow(42, 28, 42, 28, (0, "#ffe08a", 0.75), (1, "#ffc04a", 0)))
	p.oval(42, 33, 27, 14, INK, opacity=0.4).oval(42, 30, 26, 13, "#8a5a2a" if lit else "#2c3a5c")
	p.oval(42, 26, 26, 13, p.fade("#fff6c8", "#ffce62", "#e09a3a") if lit else p.fade("#b4c2de", "#7d8db4", "#5c6a94"))
	return p.line("M24 23 Q34 15 50 16", "#ffffff", 2.4, opacity=0.55)


def draw():
	stone(False).save("perPet/res/stone")
	stone(True).save("perPet/res/stone_lit")
	for name, colours in FILLS.items():
		bar(110 if name != "mp" else 92, 10 if name != "mp" else 6, colours).save(f"fight/res/bar_{name}")
	groove(114, 14).save("fight/res/groove")
	groove(96, 10).save("fight/res/groove_small")
	shadow_below().save("fight/res/shadow")
	hint().save("fight/res/hint")
	up().save("fight/res/up")
	ledge().save("fight/res/ledge")
	spirit().save("fight/res/dead_orb")
	asleep().save("fight/res/dead_img")
	banner("胜利", "#fffbe0", "#ffd84a", "#f08a12", "#7a1e00", "#ffe27a").save("fight/res/win_font")
	banner("惜败", "#eef6fb", "#a9bccb", "#566a7c", "#16232f", "#9fb8c8").save("fight/res/fail_font")
