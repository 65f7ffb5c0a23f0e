"""The catalogue: the cards on which its pets and guardians stand, and the light of a team that is raised."""

from effects import light, rise, ring, sheet
from math import pi, sin, cos
from picture import Picture
from strikes import glint
from style import *

W, H = 580, 830
# Sky from above to the horizon, the light behind the creature, hills far and near, rim.
PETS = (("#123f6b", "#2f86b5", "#bfeaf7"), "#f4fdff", ("#2f7d92", "#17506c", "#0b2b44"), BLUE_RIM)
GUARDIANS = (("#2a1f5e", "#7a4f9e", "#f3c9a0"), "#fff6d8", ("#6a4a86", "#432f68", "#1b1738"), GOLD_RIM)


def card(look):
	"""A window onto hills in the morning. Who is shown stands 420 above the lower edge, in the light."""
	sky, glow, hills, rim = look
	p = Picture(W, H)
	shadow(p, 8, 8, W - 16, H - 18, 26)
	plate(p, 6, 4, W - 12, H - 14, 26, p.fade(*rim), p.fade((0, sky[0]), (0.3, sky[1]), (0.52, sky[2]), (1, sky[2])), 5)
	x, ground = W / 2, 410
	ray = p.glow(x, 270, 250, 250, (0, glow, 0.24), (0.6, glow, 0.12), (1, glow, 0))
	for i in range(12):
		a = i * pi / 6 + 0.13
		far, wide = 250, 0.07
		p.path(f"M{x:.0f} 270 L{x + far * sin(a - wide):.0f} {270 - far * cos(a - wide):.0f} "
			f"L{x + far * sin(a + wide):.0f} {270 - far * cos(a + wide):.0f} Z", ray)
	p.disc(x, 270, 240, p.glow(x, 270, 240, 240, (0, glow, 0.95), (0.45, glow, 0.55), (1, glow, 0)))
	far, middle, near = hills
	p.path(f"M13 {ground - 50} C90 {ground - 110} 150 {ground - 70} 230 {ground - 40} C330 {ground - 10} 440 {ground - 120} "
		f"{W - 13} {ground - 60} L{W - 13} {ground + 90} L13 {ground + 90} Z", far)
	p.path(f"M13 {ground} C120 {ground - 46} 210 {ground - 8} 300 {ground - 14} C400 {ground - 20} 480 {ground - 44} "
		f"{W - 13} {ground - 14} L{W - 13} {ground + 130} L13 {ground + 130} Z", middle)
	p.path(f"M13 {ground + 70} C150 {ground + 36} 400 {ground + 36} {W - 13} {ground + 70} L{W - 13} {H - 42} "
		f"C{W - 13} {H - 26} {W - 24} {H - 17} {W - 38} {H - 17} L38 {H - 17} C24 {H - 17} 13 {H - 26} 13 {H - 42} Z",
		p.fade(near, "#06182b"))
	for side, flip in ((15, 1), (W - 15, -1)):
		cloud(p, side, H - 58, 1.3, flip)
		cloud(p, side + flip * 6, 108, 0.9, flip, opacity=0.5)
	return p


def star_gained(p, t, chance):
	"""A star drops into its place with a splash of light."""
	light(p, 0, 0, 52 * rise(t, 0, 0.5) * (1 - t) + 10, "#ffd257", 0.9, heart="#ffffff")
	ring(p, 0, 0, 54 * rise(t), 7 * (1 - t), "#fff0a8", 0.95 * (1 - t))
	for i in range(8):
		a, far = i * pi / 4 + 0.2, 56 * rise(t) * chance.uniform(0.75, 1.05)
		p.path(glint(far * sin(a), far * cos(a), 9 * (1 - t) + 1), "#fff6c8")


def stage_broken(p, t, chance):
	"""A wave of light runs along the row of stars and tears it open."""
	light(p, 0, 0, 190 * rise(t, 0, 0.6), "#ffb04a", 0.85 * (1 - t), flat=0.42, heart="#ffffff")
	for late in (0, 0.2):
		way = max(0, t - late) / (1 - late)
		ring(p, 0, 0, 205 * rise(way), 9 * (1 - way), "#ffe08a", 0.9 * (1 - way) * (way > 0), flat=0.4)
	for i in range(26):
		a, far = i * 2.4, 200 * rise(t) * chance.uniform(0.4, 1)
		size = chance.uniform(5, 12) * sin(pi * min(1, t + 0.15))
		p.path(glint(far * sin(a), 0.4 * far * cos(a) - 26 * t, size + 0.3), ("#ffffff", "#ffe9a8", "#9be1ff")[i % 3])


def draw():
	card(PETS).save("morvCodex/res/chongwukaipaidi")
	card(GUARDIANS).save("morvCodex/res/shenshoukapaidi")
	sheet("morvCodex/morvdex_upstar", (120, 120), 5, star_gained, prefix="upstar_")
	sheet("morvCodex/morvdex_break", (440, 200), 8, stage_broken, prefix="break_", detail=1)
