"""One picture that shows every shared piece with its name."""

import re

from picture import RES, Picture, outlines
from style import *

# (heading, scale, names below res/)
SHEET = (
	("Panels", 0.5, "outSource/commonUI/tip_bg2 commonUI/panel/popup outSource/commonUI/tip_bg1 commonUI/panel/well commonUI/panel/row "
		"commonUI/panel/row_selected outSource/commonUI/tip_bg4 outSource/commonUI/tip_bg3 commonUI/newres/title1"),
	("Buttons and tabs", 0.75, "commonUI/button/strong commonUI/button/strong_pressed commonUI/button/calm commonUI/button/calm_pressed "
		"commonUI/button/off commonUI/button/btn1 commonUI/button/btn2 commonUI/button/close commonUI/button/back commonUI/button/next "
		"commonUI/button/help commonUI/button/dice commonUI/button/plus commonUI/button/minus commonUI/res/rbtn2"),
	("Bars, fields, ticks", 0.5, "commonUI/bar/track commonUI/bar/hp commonUI/bar/enemy commonUI/bar/mp commonUI/bar/exp commonUI/bar/load "
		"commonUI/bar/slider commonUI/bar/slider_fill commonUI/bar/knob commonUI/res/inputBg commonUI/newres/tip_box commonUI/newres/tip"),
	("Cells", 0.8, "commonUI/frame/tile " + " ".join(f"commonUI/frame/color_{n}" for n in range(8)) + " commonUI/frame/selected "
		"pet/newres/pet_icon_bg1 pet/newres/pet_add commonUI/newres/lock commonUI/newres/question"),
	("Marks, stars, signs, ranks", 0.9, "bag/res/new bag/res/up bag/res/full commonUI/newres/dot bag/res/green_up bag/res/red_down pet/newres/pet_star "
		"petAwaken/newres/pet_star2 petAwaken/newres/pet_star3 commonUI/newres/star_off " + " ".join(f"commonUI/newres/prop_{n}" for n in range(1, 6))
		+ " commonUI/newres/pet_sign1 commonUI/newres/pet_sign2 icon/job/job1 icon/job/job2 icon/job/job3 commonUI/newres/rank/rank1 "
		"commonUI/newres/rank/rank2 commonUI/newres/rank/rank3 commonUI/newres/rank/rankOther commonUI/newres/haveGetedIcon "
		"commonUI/button/dnf teambattle/res/win teambattle/res/lose icon/vip/vip0 icon/vip/vip8 icon/vip/vip15"),
	("Money and light", 0.7, "commonUI/res/coin commonUI/res/gold commonUI/res/beast_soul arena/res/honor commonUI/res/crystal copy/res/shine "
		"commonUI/res/charm"),
	("Platforms", 0.5, " ".join(f"commonUI/newres/base_{n}" for n in range(1, 6)) + " " + " ".join(f"stage/res/base_{n}" for n in range(1, 6))),
	("Strips and the bars of the screen", 0.5, "commonUI/newres/board commonUI/res/textBg2 commonUI/newres/common_bg3 menuTitle/res/bar menuTitle/res/money "
		"menu/res/bar menu/res/light " + " ".join(f"menu/res/tab{n}" for n in range(1, 7))),
	("People and names", 0.36, "role/role1 role/role2 role/role3 icon/head/role/role1 commonUI/res/role1 login/newres/card1 login/newres/card_light "
		"icon/logo icon/logo_2050"),
	("Places", 0.36, "scene/res/main scene/res/scene1 scene/res/scene2 scene/res/scene4"),
)
WIDTH, GROUND = 1240, "#0b2438"


def draw(file):
	"""Writes the sheet as an SVG."""
	rows, y = [], 20
	for heading, scale, names in SHEET:
		rows.append(("heading", heading, 24, y + 14))
		y += 40
		x, line = 24, []
		for name in names.split():
			text = (RES / f"{name}.svg").read_text()
			w, h = (int(n) * scale for n in re.search(r'width="(\d+)" height="(\d+)"', text).groups())
			cell = max(w + (50 if name.startswith("scene") else 0), len(name) * 5.7) + 16
			if x + cell > WIDTH - 16:
				y = finish(rows, line, y)
				x, line = 24, []
			line.append((name, text, scale, x, cell - 16, w, h))
			x += cell
		y = finish(rows, line, y) + 8
	p = Picture(WIDTH, y)
	p.box(0, 0, WIDTH, y, 0, GROUND)
	for index, row in enumerate(rows):
		if row[0] == "heading":
			p.box(row[2], row[3] - 12, 5, 24, 2, "#ffd257")
			p.text(row[1], row[2] + 14 + outlines(row[1], False)[1] * 0.01, row[3], 20, EDGE)
			continue
		name, text, scale, x, cell, w, h, low = row[1:]
		defs = re.search(r"<defs>\n(.*?)\n</defs>", text, re.S)
		body = re.sub(r"^<svg[^>]*>\n(<defs>.*?</defs>\n)?|</svg>\s*$", "", text, flags=re.S)
		if defs:
			p.defs += re.sub(r'id="g', f'id="p{index}g', defs[1]).split("\n")
		p.group(lambda g: g.body.append(body.replace("url(#g", f"url(#p{index}g").strip()), x + (cell - w) / 2, low - h, scale)
		if name.startswith("scene"):
			# Landscapes reach past their own edges.
			for side in (-1, 1):
				p.box(x + cell / 2 + side * (w / 2 + 32) - 32, low - h - 10, 64, h + 20, 0, GROUND)
			p.box(x, low, cell, 10, 0, GROUND)
		p.text(name, x + cell / 2, low + 11, 10, "#a9c9da")
	p.save_to(file, p.defs)


def finish(rows, line, y):
	low = y + max(entry[6] for entry in line)
	rows += [("piece", *entry, low) for entry in line]
	return low + 32
