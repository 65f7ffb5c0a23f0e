#pragma once

#include "engine/base/Color.h"
#include "language/formatText.h"

#include <string>
#include <string_view>

/// The palette's colours by name. The first six are those of the qualities, which items count from 0.
namespace mirevale::Palette {
enum : int {
	White = 1,
	Green,
	Blue,
	Purple,
	Orange,
	Red,
	Black,
	Grey,
	Pink,
	Cream,
	Night,
	Gold,
	Sky,
	Ivory,
	Ash,
	Mist,
	Lime,
};
} // namespace mirevale::Palette

/// The palette of 17 colours, numbered from 1, and the markup for coloured texts.
namespace mirevale::ColorUtils {

/// The colours as markup writes them. They differ a little from the colour values at 14, 16 and 17.
inline constexpr std::string_view Color[] = {"FFFFFF", "FFFFFF", "00FF00", "338BD5", "D533D3", "D58733",
                                             "D53333", "000000", "787878", "FF00FF", "FBFFC6", "020a10",
                                             "FDFF75", "70D5FF", "FBFFBD", "505050", "9BE1FF", "4FE830"};
/// The colours as values.
inline constexpr engine::Color rgbColor[] = {
    {255, 255, 255}, {255, 255, 255}, {0, 255, 0},     {51, 139, 213}, {213, 51, 211},  {213, 135, 51},
    {213, 51, 51},   {0, 0, 0},       {120, 120, 120}, {255, 0, 255},  {251, 255, 198}, {2, 10, 16},
    {253, 255, 117}, {112, 213, 255}, {251, 255, 198}, {80, 80, 80},   {152, 225, 255}, {80, 233, 48}};

/// A colour value with the given opacity; white for an index outside the palette.
engine::Color getRgbaColor(int index, int alpha = 255);
/// The colour of an item of a quality, which counts from 0.
inline engine::Color qualityColor(int quality) { return getRgbaColor(quality + 1); }

/// The markup of one run in a palette colour; without a size it takes the label's. The text is data: markup in it shows
/// as it stands.
std::string formatRichText(int index, const TextValue& text, int size = 0, bool bold = false);

/// Makes a text that came from a player safe inside markup: a bracket that would read as markup becomes a wide one.
std::string plainText(std::string_view text);

} // namespace mirevale::ColorUtils
