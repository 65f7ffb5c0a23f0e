"""The cards that tell a beaten player what makes the pets stronger."""

from menu import ink, paw_sign, swords
from people import LINE
from picture import Picture
from style import *

W, H = 140, 172


def gift(p):
	ink(p, "M10 30 L62 30 L62 64 L10 64 Z", p.fade("#ff8d6a", "#c8352f"))
	ink(p, "M6 20 L66 20 L66 33 L6 33 Z", p.fade("#ffb39a", "#e2503f"))
	ink(p, "M30 20 L42 20 L42 64 L30 64 Z", p.fade(*GOLD), 2)
	for flip in (1, -1):
		p.group(lambda g: ink(g, "M0 0 C6 -16 24 -18 24 -8 C24 0 10 2 0 0 Z", g.fade(*GOLD), 2.5), 36, 20, flip, 1)


def raised_paw(p):
	p.group(paw_sign, -4, 6, 0.86)
	ink(p, "M56 2 L70 18 L62 18 L62 32 L50 32 L50 18 L42 18 Z", p.fade("#d5ff9c", "#2fae2c"), 2.5)


def big_star(p):
	p.group(paw_sign, 14, 22, 0.7)
	ink(p, star(28, 28, 27, 13.5), p.fade(*GOLD))


def rune(p):
	ink(p, "M36 4 L62 18 L62 52 L36 68 L10 52 L10 18 Z", p.fade("#e4f7ff", "#6fb6de", "#2a6f9e"))
	ink(p, "M36 14 L53 23 L53 48 L36 58 L19 48 L19 23 Z", p.fade("#9be1ff", "#3f8db4"), 1.5)
	p.line("M28 26 L36 20 L44 26 M36 20 L36 52 M27 40 L36 46 L45 40", "#ffffff", 4.5)


def egg(p):
	ink(p, "M36 4 C54 4 64 28 64 42 C64 58 52 68 36 68 C20 68 8 58 8 42 C8 28 18 4 36 4 Z",
		p.fade("#ffffff", "#ffe3b8", "#f0b264"))
	ink(p, "M9 44 L20 36 L30 46 L41 36 L51 46 L63 38 C65 58 52 68 36 68 C20 68 9 58 9 44 Z",
		p.fade("#7fdcff", "#2385d6"), 2.5)
	p.oval(26, 22, 6, 10, "#ffffff", opacity=0.8)


def gem(p):
	ink(p, "M18 10 L54 10 L69 28 L36 66 L3 28 Z", p.fade("#e9a8ff", "#a640e0", "#5f1aa0"))
	p.path("M18 10 L24 28 L3 28 Z M36 10 L24 28 L48 28 Z M54 10 L48 28 L69 28 Z", "#ffffff", opacity=0.35)
	p.path("M24 28 L48 28 L36 66 Z", "#ffffff", opacity=0.18)


def book(p):
	ink(p, "M4 16 C16 8 28 10 36 18 C44 10 56 8 68 16 L68 60 C56 52 44 54 36 62 C28 54 16 52 4 60 Z",
		p.fade("#fff9e6", "#e3c68c"))
	p.line("M36 19 L36 60", LINE, 2.5)
	ink(p, "M54 2 L46 26 L54 26 L48 46 L66 18 L57 18 L62 2 Z", p.fade(*GOLD), 2.5)


def contract(p):
	"""A scroll with a seal."""
	ink(p, "M15 12 L57 12 L57 58 L15 58 Z", p.fade("#fff9e6", "#eccf96"))
	for y in (24, 33, 42):
		p.line(f"M24 {y} L{48 if y < 42 else 36} {y}", "#b08a4e", 3.5)
	for y in (6, 52):
		ink(p, f"M12 {y} L60 {y} C67 {y} 67 {y + 13} 60 {y + 13} L12 {y + 13} C5 {y + 13} 5 {y} 12 {y} Z",
			p.fade("#ffe3a6", "#cf8d3c"))
	p.disc(52, 46, 11, p.fade("#ff8d6a", "#c22f2a"), stroke=LINE, stroke_width=2.5)
	p.path(star(52, 46, 7, 3), p.fade(*GOLD))


ADVICES = {0: ("精彩活动", gift), 1: ("精灵上阵", paw_sign), 2: ("精灵升级", raised_paw), 3: ("精灵进化", big_star),
	4: ("精灵装备", swords), 5: ("精灵符石", rune), 30: ("扭蛋", egg), 60: ("升级徽章", gem), 90: ("学习技能", book),
	100: ("培养契约", contract)}


def card(name, sign_of):
	p = Picture(W, H)
	shadow(p, 6, 5, W - 12, H - 14, 18)
	plate(p, 6, 4, W - 12, H - 13, 18, p.fade(*BLUE_RIM), p.fade("#2a7fae", "#164f76", "#0a2c47"), 2.5)
	p.box(13, 11, W - 26, H * 0.3, 11, p.fade((0, "#ffffff", 0.2), (1, "#ffffff", 0)))
	p.oval(W / 2, 96, 50, 12, INK, opacity=0.3)
	p.group(sign_of, W / 2 - 36, 26)
	p.box(13, 118, W - 26, 38, 10, INK, opacity=0.5)
	return p.text(name, W / 2, 137, 25, "#ffffff")


def draw():
	for code, (name, sign_of) in ADVICES.items():
		card(name, sign_of).save(f"fight/newres/fail_btn{code}")
