"""The six houses of the home screen, each 200 wide and 230 high, and their name plates."""

from menu import ink
from people import LINE
from picture import Picture
from style import *

STONE, WOOD, CREAM = ("#e9f1f5", "#a9bfcc", "#6d8797"), ("#c98a52", "#8a4f28"), ("#fff6e0", "#e6cb9a")
NAMES = ("竞技场", "收梦塔", "精灵召唤", "熔炉", "精灵合成", "挑战大厅")


def ground(p, rx=92, top="#a5dd86", foot="#3f8f5f"):
	"""The mound that a house stands on."""
	p.oval(100, 208, rx, 19, INK, opacity=0.25)
	p.oval(100, 200, rx, 21, p.fade(foot, "#2a6a58"), stroke=LINE, stroke_width=2.5)
	p.oval(100, 196, rx - 3, 17, p.fade(top, "#6fb873"))


def roof(p, x, y, half, height, colours, ridge=0.3):
	"""A swung roof; its eaves end at (x ± half, y)."""
	top, r = y - height, half * ridge
	ink(p, f"M{x - half} {y} C{x - half * 0.7} {y - height * 0.16} {x - r * 1.5} {y - height * 0.5} {x - r} {top} "
		f"L{x + r} {top} "
		f"C{x + r * 1.5} {y - height * 0.5} {x + half * 0.7} {y - height * 0.16} {x + half} {y} C{x + half * 0.5} "
		f"{y + 7} {x - half * 0.5} {y + 7} "
		f"{x - half} {y} Z", p.fade(*colours))
	for k in (-0.5, 0, 0.5):
		p.line(f"M{x + r * k * 1.4} {top + 5} Q{x + half * k * 0.6} {y - height * 0.4} {x + half * k * 1.05} {y - 1}",
			colours[1], 2.2, opacity=0.6)
	p.line(f"M{x - r - 3} {top} L{x + r + 3} {top}", LINE, 8).line(f"M{x - r - 3} {top} L{x + r + 3} {top}",
		"#ffd257", 4)


def lantern(p, x, y, size=1.0, glow="#ffcf70"):
	def draw(g):
		g.disc(0, 8, 20, g.glow(0, 8, 20, 20, (0, glow, 0.8), (1, glow, 0)))
		g.line("M0 -8 L0 0 M0 17 L0 24", LINE, 2)
		g.oval(0, 8, 9, 9, g.fade("#ff9a7a", "#d8352c"), stroke=LINE, stroke_width=2)
		g.path("M-5 0 L5 0 L5 -2 L-5 -2 Z M-5 16 L5 16 L5 18 L-5 18 Z", "#ffd257", stroke=LINE, stroke_width=1)
	p.group(draw, x, y, size)


def flag(p, x, y, height, colours, flip=1):
	p.line(f"M{x} {y} L{x} {y - height}", LINE, 6).line(f"M{x} {y} L{x} {y - height}", "#e6c893", 2.5)
	ink(p, f"M{x} {y - height + 2} C{x + flip * 14} {y - height - 6} {x + flip * 24} {y - height + 10} "
		f"{x + flip * 38} {y - height + 2} "
		f"L{x + flip * 36} {y - height + 26} C{x + flip * 24} {y - height + 32} {x + flip * 14} {y - height + 20} "
		f"{x} {y - height + 27} Z",
		p.fade(*colours), 2.5)


def arena(p):
	ground(p, 96)
	for x, flip in ((46, -1), (154, 1)):
		flag(p, x, 120, 74, ("#ff8d6a", "#c93a35"), flip)
	ink(p, "M14 118 L20 190 C50 208 150 208 180 190 L186 118 Z", p.fade(*STONE))
	p.oval(100, 118, 86, 28, p.fade("#ffffff", "#a9bfcc"), stroke=LINE, stroke_width=3)
	p.oval(100, 120, 70, 20, p.fade("#8a5a3a", "#e0b070"), stroke=LINE, stroke_width=2.5)
	for i, x in enumerate((38, 69, 100, 131, 162)):
		y = 176 + (4, 9, 11, 9, 4)[i]
		ink(p, f"M{x - 10} {y + 10} L{x - 10} {y - 14} C{x - 10} {y - 28} {x + 10} {y - 28} {x + 10} {y - 14} "
			f"L{x + 10} {y + 10} Z", "#24506b", 2.2)
	for flip in (1, -1):
		def sword(g):
			ink(g, "M-4 34 L-4 -30 L0 -42 L4 -30 L4 34 Z", g.fade("#ffffff", "#8fbcd8"), 2.5)
			ink(g, "M-14 32 L14 32 L14 39 L-14 39 Z", g.fade(*GOLD), 2)
			ink(g, "M-3.5 39 L3.5 39 L3.5 54 L-3.5 54 Z", g.fade(*WOOD), 2)
		p.group(sword, 100, 72, flip * 1.1, 1.1, turn=flip * 38)


def tower(p):
	ground(p, 78, "#b9a9e6", "#6b57a8")
	p.disc(100, 42, 58, p.glow(100, 42, 58, 58, (0, "#e6d0ff", 0.8), (1, "#b98af5", 0)))
	for y, half in ((196, 44), (150, 35), (108, 27), (70, 20)):
		ink(p, f"M{100 - half} {y - 30} L{100 + half} {y - 30} L{100 + half} {y} L{100 - half} {y} Z", p.fade(*CREAM))
		for k in (-0.55, 0, 0.55) if half > 30 else (-0.45, 0.45):
			ink(p, f"M{100 + half * k - 5} {y - 3} L{100 + half * k - 5} {y - 17} C{100 + half * k - 5} {y - 24} "
				f"{100 + half * k + 5} {y - 24} "
				f"{100 + half * k + 5} {y - 17} L{100 + half * k + 5} {y - 3} Z", "#ffe08a", 1.8)
		roof(p, 100, y - 26, half + 18, 20, ("#a98af0", "#5b3db0"), 0.5)
	p.line("M100 24 L100 10", LINE, 5)
	p.path("M108 -0 C96 0 90 12 96 22 C102 30 114 28 118 20 C108 22 102 12 108 0 Z", p.fade(*GOLD), stroke=LINE,
		stroke_width=2.5)
	cloud(p, 4, 92, 0.95)
	cloud(p, 196, 132, 0.85, -1)


def altar(p):
	ground(p, 96)
	p.disc(100, 78, 78, p.glow(100, 78, 78, 78, (0, "#d5f6ff", 0.95), (0.5, "#7fd8ff", 0.4), (1, "#7fd8ff", 0)))
	for y, rx in ((190, 84), (174, 68), (160, 52)):
		ink(p, f"M{100 - rx} {y - 8} L{100 - rx} {y + 4} C{100 - rx * 0.6} {y + 20} {100 + rx * 0.6} {y + 20} "
			f"{100 + rx} {y + 4} L{100 + rx} {y - 8} Z",
			p.fade(*STONE), 2.5)
		p.oval(100, y - 8, rx, rx * 0.2, p.fade("#ffffff", "#b7cbd8"), stroke=LINE, stroke_width=2.5)
	p.oval(100, 152, 40, 7, p.fade("#bff2ff", "#4fb8e6"))
	for x in (30, 170):
		ink(p, f"M{x - 8} 182 L{x - 7} 96 L{x + 7} 96 L{x + 8} 182 Z", p.fade(*STONE), 2.5)
		ink(p, f"M{x - 12} 86 L{x + 12} 86 L{x + 9} 97 L{x - 9} 97 Z", p.fade(*GOLD), 2.5)
		drop(p, x, 70, 13, WATER, LINE)
	p.path(star(100, 78, 44, 25), p.fade("#fffde0", "#ffd54a", "#ff9f2a"), stroke=LINE, stroke_width=3.5,
		stroke_linejoin="round")
	p.path(star(96, 74, 24, 13), "#ffffff", opacity=0.5)
	for side in (-1, 1):
		p.oval(100 + side * 9, 80, 3, 4.5, LINE)
	p.line("M95 90 Q100 95 105 90", LINE, 2.5)


def furnace(p):
	ground(p, 92, "#d9b07a", "#8a5a3a")
	ink(p, "M132 96 L136 28 L164 28 L160 160 Z", p.fade("#d98a6a", "#8a4030"))
	ink(p, "M130 20 L170 20 L168 32 L132 32 Z", p.fade(*STONE), 2.5)
	ink(p, "M24 194 C14 120 44 74 92 74 C140 74 170 120 160 194 C130 206 54 206 24 194 Z",
		p.fade("#e2a07a", "#b05a40", "#73302a"))
	for d in ("M32 130 C60 120 124 120 152 130", "M28 162 L50 160 M134 160 L158 162",
			"M60 92 L58 122 M124 92 L126 122"):
		p.line(d, "#6d2a24", 2.5, opacity=0.6)
	p.disc(92, 164, 60, p.glow(92, 164, 60, 60, (0, "#ffd257", 0.8), (1, "#ff7a2a", 0)))
	ink(p, "M60 200 L60 158 C60 126 124 126 124 158 L124 200 C110 204 74 204 60 200 Z", p.fade("#5a1a18", "#2a0a10"),
		3.5)
	ink(p, "M92 142 C98 156 114 164 112 182 C110 196 100 200 92 200 C82 200 72 194 72 182 C72 172 78 168 80 160 C84 "
		"164 86 166 88 170 C92 162 92 152 92 142 Z",
		p.fade("#ffe08a", "#ff8a2a", "#e03a1a"), 2.2)
	p.path("M92 172 C98 180 102 184 101 190 C99 198 84 198 83 190 C83 184 90 180 92 172 Z", "#fff6cf")
	ink(p, "M166 196 L170 176 L156 172 L156 164 L194 164 L194 172 L184 176 L188 196 Z", p.fade("#b7cbd8", "#54707f"),
		2.5)


def greenhouse(p):
	ground(p, 94)
	ink(p, "M78 196 C84 160 82 130 74 108 L126 108 C118 130 116 160 122 196 Z", p.fade(*WOOD))
	for x, y, r in ((46, 92, 34), (154, 92, 34), (70, 56, 36), (130, 56, 36), (100, 38, 34), (100, 88, 40)):
		p.disc(x, y, r + 2.6, LINE)
	for x, y, r in ((46, 92, 34), (154, 92, 34), (70, 56, 36), (130, 56, 36), (100, 38, 34), (100, 88, 40)):
		p.disc(x, y, r, p.fade("#b6ea86", "#5dbb6a", "#2f8a62"))
	for x, y in ((52, 74), (84, 40), (128, 42), (150, 84), (96, 76), (70, 102), (126, 104)):
		for turn in range(5):
			p.group(lambda g: g.path("M0 0 C-5 -4 -5 -10 0 -11 C5 -10 5 -4 0 0 Z", "#ffd5e8"), x, y, turn=72 * turn)
		p.disc(x, y, 3, "#ffd257")
	ink(p, "M84 196 L84 164 C84 146 116 146 116 164 L116 196 Z", p.fade("#ff9f6a", "#b34a2a"), 2.8)
	p.disc(110, 178, 2.8, "#ffd257", stroke=LINE, stroke_width=1)
	p.disc(100, 130, 10, "#fff0b0", stroke=LINE, stroke_width=2.8).line("M100 121 L100 139 M91 130 L109 130", LINE, 2)
	lantern(p, 38, 128, 0.9)
	lantern(p, 164, 128, 0.9)


def hall(p):
	ground(p, 98)
	ink(p, "M22 118 L178 118 L178 196 C130 206 70 206 22 196 Z", p.fade("#d9604a", "#9c2f33"))
	for x in (30, 66, 134, 170):
		ink(p, f"M{x - 6} 112 L{x + 6} 112 L{x + 6} 198 L{x - 6} 198 Z", p.fade(*CREAM), 2.5)
	ink(p, "M76 200 L76 146 C76 128 124 128 124 146 L124 200 Z", p.fade("#6b3a22", "#3a1a14"))
	p.line("M100 134 L100 200", LINE, 2.5)
	for x in (92, 108):
		p.disc(x, 170, 3.5, "#ffd257", stroke=LINE, stroke_width=1.5)
	roof(p, 100, 116, 98, 36, ("#5fb4ee", "#2468b0"), 0.56)
	ink(p, "M58 58 L142 58 L142 82 L58 82 Z", p.fade(*CREAM))
	roof(p, 100, 60, 64, 32, ("#5fb4ee", "#2468b0"), 0.4)
	ink(p, "M72 84 L128 84 L124 108 L76 108 Z", p.fade(*GOLD), 2.8)
	p.text("挑战", 100, 96, 20, "#6e1a1a", True)
	lantern(p, 48, 128)
	lantern(p, 152, 128)


def name_plate():
	p = Picture(150, 42)
	plate(p, 6, 2, 138, 36, 17, p.fade(*GOLD_RIM), p.fade("#1a5a86", "#0c3655"), 2)
	return p


def draw():
	for index, (house, name) in enumerate(zip((arena, tower, altar, furnace, greenhouse, hall), NAMES), 1):
		p = Picture(200, 230)
		p.group(house, 0, 8)
		p.save(f"mainUI/res/house{index}")
		p = Picture(130, 34)
		p.text(name, 65, 17, 24, "#0a2c44", stroke="#0a2c44", stroke_width=150, stroke_linejoin="round")
		p.text(name, 65, 17, 24, p.fade("#ffffff", "#ffe9a0")).save(f"mainUI/font/btn{index}")
	name_plate().save("mainUI/font/bg")
