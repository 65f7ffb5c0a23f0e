/*
 * Turns a line of text into pictures in two steps. letters() cuts the line into runs for the text
 * font and the emoji font and has each run shaped into glyph numbers with their advances; draw()
 * later makes a picture of one layer of one such glyph. Both go through one Library, which opens a
 * font when it is first asked for and holds the single shaping buffer. A glyph number means
 * something only in the font that it was shaped with, so draw() needs the same boldness in its
 * style that letters() had. style() reads looks from JSON files and keeps them by name.
 */
#include "engine/graphics/Fonts.h"

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/base/Utf8.h"
#include "engine/files/Files.h"
#include "engine/graphics/Mask.h"

#include <hb-ot.h>
#include <nlohmann/json.hpp>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace engine {

namespace {

/// Emoji stand a little taller than the Chinese characters around them, as on a phone.
constexpr float emojiHeight = 1.08f, emojiAdvance = 1.2f, emojiDepth = 0.16f;

/// Signs that change or join the ones before them.
bool joins(char32_t c) {
	// letters() never changes the font at one of these, so they stay in the run of the sign before
	// them and HarfBuzz can make one glyph of the whole sequence.
	return c == 0x200D || c == 0xFE0E || c == 0xFE0F || c == 0x20E3 || (c >= 0x1F3FB && c <= 0x1F3FF) ||
	       (c >= 0xE0020 && c <= 0xE007F);
}

/// Whether a sign stands on, under or around the one before it, or is only a hint that nobody sees.
bool isMark(char32_t c) {
	// ASCII holds no marks, so plain text skips the lookup in the Unicode tables.
	if (c < 0x80) return false;
	auto kind = hb_unicode_general_category(hb_unicode_funcs_get_default(), c);
	return joins(c) || kind == HB_UNICODE_GENERAL_CATEGORY_FORMAT ||
	       kind == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK || kind == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK ||
	       kind == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK;
}

/// Whether a sign is meant to be seen in colours where nothing else is said.
bool colourful(char32_t c) {
	if (c < 0x231A) return false;
	// This takes in far more than emoji, rare Chinese characters among them. That does no harm,
	// because letters() also asks whether the emoji font has the sign.
	if (c >= 0x1F000) return true;
	constexpr std::pair<char32_t, char32_t> ranges[] = {
	    {0x231A, 0x231B}, {0x23E9, 0x23EC}, {0x23F0, 0x23F0}, {0x23F3, 0x23F3}, {0x25FD, 0x25FE}, {0x2614, 0x2615},
	    {0x2648, 0x2653}, {0x267F, 0x267F}, {0x2693, 0x2693}, {0x26A1, 0x26A1}, {0x26AA, 0x26AB}, {0x26BD, 0x26BE},
	    {0x26C4, 0x26C5}, {0x26CE, 0x26CE}, {0x26D4, 0x26D4}, {0x26EA, 0x26EA}, {0x26F2, 0x26F3}, {0x26F5, 0x26F5},
	    {0x26FA, 0x26FA}, {0x26FD, 0x26FD}, {0x2705, 0x2705}, {0x270A, 0x270B}, {0x2728, 0x2728}, {0x274C, 0x274C},
	    {0x274E, 0x274E}, {0x2753, 0x2755}, {0x2757, 0x2757}, {0x2795, 0x2797}, {0x27B0, 0x27B0}, {0x27BF, 0x27BF},
	    {0x2B1B, 0x2B1C}, {0x2B50, 0x2B50}, {0x2B55, 0x2B55}};
	return std::any_of(std::begin(ranges), std::end(ranges),
	                   [c](const auto& range) { return c >= range.first && c <= range.second; });
}

// Parts that are not given keep their 255, so six digits make an opaque colour. "FF7A1F80" becomes
// 255, 122, 31 and 128.
Color colorFrom(const std::string& digits) {
	unsigned r = 255, g = 255, b = 255, a = 255;
	std::sscanf(digits.c_str(), "%2x%2x%2x%2x", &r, &g, &b, &a);
	return {static_cast<uint8_t>(r), static_cast<uint8_t>(g), static_cast<uint8_t>(b), static_cast<uint8_t>(a)};
}

} // namespace

/// A font file, read by FreeType for the pictures and by HarfBuzz for the order and places of letters.
struct Fonts::Face {
	/// Both read from here.
	hb_blob_t* file = nullptr;
	FT_Face face = nullptr;
	// Stays null when the file can't be read; shape() then yields no letters.
	hb_font_t* font = nullptr;
	// Advances come from HarfBuzz in these units: 600 of 1000 at size 40 is a way of 24.
	float unitsPerSize = 1000;

	Face() = default;
	~Face() {
		// FreeType reads glyphs straight from the blob's memory without a copy of its own, so the
		// blob has to be released last.
		hb_font_destroy(font);
		FT_Done_Face(face);
		hb_blob_destroy(file);
	}
	Face(const Face&) = delete;
	Face& operator=(const Face&) = delete;

	// Glyph 0 is what FreeType answers for a character that the font lacks.
	bool has(char32_t c) const { return face && FT_Get_Char_Index(face, c) != 0; }

	/// Opens the program's own file or else the system's; of a collection, the face for simplified Chinese.
	void open(FT_Library freetype, std::string_view ownName, const char* systemFile) {
		auto own = the<Files>().find(ownName);
		std::string path = own ? own->string() : systemFile;
		file = hb_blob_create_from_file(path.c_str());
		hb_face_t* shapes = hb_face_create(file, 0);
		// A file with one face never enters the loop. In a collection the search ends at the first
		// family name with the right ending, and if there is none the last face stays.
		for (unsigned i = 1, count = hb_face_count(file); i < count && !familyOf(shapes).ends_with(" SC"); ++i) {
			hb_face_destroy(shapes);
			shapes = hb_face_create(file, i);
		}
		unsigned length = 0;
		const char* data = hb_blob_get_data(file, &length);
		// Both libraries must open the same face of the collection, or the glyph numbers from
		// HarfBuzz would pick other pictures in FreeType.
		if (FT_New_Memory_Face(freetype, reinterpret_cast<const FT_Byte*>(data), length, hb_face_get_index(shapes),
		                       &face) == 0) {
			font = hb_font_create(shapes);
			unitsPerSize = static_cast<float>(hb_face_get_upem(shapes));
		} else {
			face = nullptr;
			log("Cannot read the font {}: install the packages that ./setup names.", path);
		}
		// The font holds its own reference to this face, so only the one from opening is given
		// back.
		hb_face_destroy(shapes);
	}

	static std::string familyOf(hb_face_t* shapes) {
		char name[100] = "";
		unsigned size = sizeof name;
		hb_ot_name_get_utf8(shapes, HB_OT_NAME_ID_FONT_FAMILY, hb_language_from_string("en", -1), &size, name);
		return name;
	}
};

struct Fonts::Library {
	FT_Library library = nullptr;
	// One buffer serves all runs, which spares making a new one for each. shape() empties it
	// first.
	hb_buffer_t* buffer = hb_buffer_create();
	std::unique_ptr<Face> regular, bold, emoji;

	/// Puts letters of one kind in order, with their glyphs and ways to the next.
	void shape(Face& face, std::string_view text, size_t from, size_t to, auto&& take) {
		if (from == to || !face.font) return;
		hb_buffer_clear_contents(buffer);
		// The whole text is handed over with the run marked inside it, so that clusters count
		// bytes from the start of the text and not of the run. HarfBuzz also sees the neighbouring
		// characters as context.
		hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()), static_cast<unsigned>(from),
		                   static_cast<int>(to - from));
		hb_buffer_guess_segment_properties(buffer);
		// The guess sets script and language, but it would also turn some scripts right to left.
		// Runs are put one after another from left to right, so the direction is fixed after the
		// guess.
		hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
		hb_shape(face.font, buffer, nullptr, 0);
		unsigned count = 0;
		const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
		const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
		// Both arrays belong to the buffer and last only until it changes, so take must not shape
		// anything itself.
		for (unsigned i = 0; i < count; ++i) take(infos[i], places[i]);
	}

	/// The font's own pixels of an emoji; an empty picture when it has none.
	Image emojiPixels(uint32_t glyph) {
		FT_Face face = get(true, false).face;
		// Emoji are taken only from fonts with ready-made bitmaps. The first size is used whatever
		// size is wanted, and draw() scales the result.
		if (!face || FT_HAS_FIXED_SIZES(face) == 0) return {};
		FT_Select_Size(face, 0);
		if (FT_Load_Glyph(face, glyph, FT_LOAD_COLOR) != 0) return {};
		// This bitmap lives in the face's one glyph slot and is overwritten by the next load,
		// hence the copy into an Image.
		const FT_Bitmap& bitmap = face->glyph->bitmap;
		if (bitmap.pixel_mode != FT_PIXEL_MODE_BGRA || bitmap.rows == 0) return {};
		Image image(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
		for (int y = 0; y < image.height(); ++y) {
			for (int x = 0; x < image.width(); ++x) {
				// FreeType gives colours already weighed by how much they cover.
				const uint8_t* p = bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch + 4 * x;
				// Undoes the weighing: a stored 64 under a cover of 128 becomes 127. It is called
				// only where the cover is above 0, so it never divides by zero; the other pixels
				// stay transparent as the Image was made.
				auto whole = [&](int part) { return static_cast<uint8_t>(std::min(255, part * 255 / p[3])); };
				if (p[3] > 0) image.at(x, y) = {whole(p[2]), whole(p[1]), whole(p[0]), p[3]};
			}
		}
		return image;
	}

	Library() { FT_Init_FreeType(&library); }
	~Library() {
		// FT_Done_FreeType also frees the faces that are still open. Members would be destroyed
		// only after this body, so the faces are closed by hand before the library goes.
		regular.reset();
		bold.reset();
		emoji.reset();
		hb_buffer_destroy(buffer);
		FT_Done_FreeType(library);
	}
	Library(const Library&) = delete;
	Library& operator=(const Library&) = delete;

	// Opens the font at the first request. One that can't be read keeps its empty Face in the
	// slot, so it is neither tried nor reported again. Boldness does not matter for emoji.
	Face& get(bool asEmoji, bool asBold) {
		std::unique_ptr<Face>& slot = asEmoji ? emoji : asBold ? bold : regular;
		if (slot) return *slot;
		slot = std::make_unique<Face>();
		if (asEmoji)
			slot->open(library, "fonts/emoji.ttf", "/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf");
		else if (asBold)
			slot->open(library, "fonts/text-bold.ttf", "/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc");
		else
			slot->open(library, "fonts/text.ttf", "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc");
		return *slot;
	}
};

Fonts::Fonts()
    : library(std::make_unique<Library>()) {}

// Stands here because the header only declares Library, and unique_ptr needs the whole type to
// delete it.
Fonts::~Fonts() = default;

// Walks through the characters and shapes a run whenever the font has to change. For an "A", a
// four-byte emoji and a "B", the runs are bytes 0 to 1, 1 to 5 and 5 to 6, and the letters start
// at 0, 1 and 5. Only size and boldness count here; weight and slant leave the advances as they
// are.
std::vector<Fonts::Letter> Fonts::letters(std::string_view text, const TextStyle& style) {
	std::vector<Letter> result;
	result.reserve(text.size());
	Face& textFace = library->get(false, style.bold);

	auto shape = [&](size_t from, size_t to, bool emoji) {
		Face& face = emoji ? library->get(true, false) : textFace;
		library->shape(face, text, from, to, [&](const hb_glyph_info_t& info, const hb_glyph_position_t& place) {
			float advance = static_cast<float>(place.x_advance) / face.unitsPerSize * style.size;
			// Emoji get one fixed way, 48 at size 40, and draw() centres the picture in it. A
			// glyph without a way of its own keeps 0, so that it does not push the next letter on.
			if (emoji && advance > 0) advance = emojiAdvance * style.size;
			// Whole units keep equal letters equally far apart, and numbers of equal length equally wide.
			result.push_back({info.codepoint, info.cluster, std::round(advance), emoji});
		});
	};

	// No language and no emoji needs more on one sign, and the time for them grows with the square of their number.
	constexpr int mostMarks = 8;
	size_t start = 0;
	int marks = 0;
	bool emoji = false;
	for (size_t at = 0; at < text.size();) {
		size_t here = at;
		char32_t c = nextCharacter(text, at);
		marks = isMark(c) ? marks + 1 : 0;
		// Hidden signs are cut out: the run before them is shaped and the next one starts behind
		// them, so "ab", a tab and "cd" become two runs without a glyph for the tab.
		bool hidden = c < ' ' || marks > mostMarks;
		bool wanted = emoji;
		if (!joins(c) && c >= 0x80) {
			size_t next = at;
			// Looks one character ahead on a copy of the position, so the loop itself does not
			// skip anything. That next character asks for colours even where the sign is not
			// colourful by itself.
			bool asked = at < text.size() && nextCharacter(text, next) == 0xFE0F;
			// Whatever the reason for colours, the emoji font must have the sign. Otherwise the
			// text font takes it, if only with its glyph for missing characters.
			wanted = (asked || colourful(c) || !textFace.has(c)) && library->get(true, false).has(c);
		} else if (!joins(c)) {
			wanted = false;
		}
		if (wanted == emoji && !hidden) continue;
		shape(start, here, emoji);
		// A hidden sign belongs to no run, while a sign that changes the font is the first of the
		// new run.
		start = hidden ? at : here;
		emoji = wanted;
	}
	// The last run has no change of font behind it that would have shaped it.
	shape(start, text.size(), emoji);
	return result;
}

// Works in pixels throughout and turns the size and the corner back into design units at the end.
Fonts::Drawing Fonts::draw(const Letter& letter, const TextStyle& style, Layer layer, float pixelsPerUnit) {
	Face& face = library->get(letter.emoji, style.bold);
	if (!face.face) return {};
	float pixels = style.size * pixelsPerUnit;
	if (letter.emoji) {
		// Emoji have neither glow nor outline.
		if (layer != Layer::Body) return {};
		Image image = library->emojiPixels(letter.glyph);
		if (image.width() == 0) return {};
		float height = emojiHeight * pixels;
		float width = height * static_cast<float>(image.width()) / static_cast<float>(image.height());
		image = image.scaled(std::max(1, static_cast<int>(std::lround(width))),
		                     std::max(1, static_cast<int>(std::lround(height))));
		// At size 40 and 2 pixels a unit, a square emoji is 86 pixels high and its corner is
		// rounded from 4.8 and -12.8 to 5 and -13 pixels, which is 2.5 and -6.5 units.
		Vec2 corner{std::round((emojiAdvance * pixels - width) / 2), std::round(-emojiDepth * pixels)};
		image.setSize(Size{static_cast<float>(image.width()), static_cast<float>(image.height())} *
		              (1 / pixelsPerUnit));
		return {std::move(image), corner * (1 / pixelsPerUnit)};
	}

	// FreeType wants 64ths of a point, and at 72 dots an inch a point is one pixel. A width of 0
	// means the same as the height.
	FT_Set_Char_Size(face.face, 0, std::lround(pixels * 64), 72, 72);
	if (FT_Load_Glyph(face.face, letter.glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0) return {};
	FT_GlyphSlot slot = face.face->glyph;
	// A space has no points and ends here with an empty picture.
	if (slot->format != FT_GLYPH_FORMAT_OUTLINE || slot->outline.n_points == 0) return {};
	if (style.weight > 0) {
		auto extra = static_cast<FT_Pos>(style.weight * pixels * 64);
		FT_Outline_Embolden(&slot->outline, extra);
		// Emboldening lets the outline grow to the right and upwards; moving it back by half makes
		// it thicker evenly around its old middle. A weight of 0.02 at 80 pixels adds 102 64ths.
		FT_Outline_Translate(&slot->outline, -extra / 2, -extra / 2);
	}
	if (style.slant != 0) {
		// Numbers are 16.16 fixed point, so 0x10000 is one. With a slant of 0.1 a point 50 pixels
		// above the base line moves 5 to the right, and the base line stays in place.
		FT_Matrix lean{0x10000, static_cast<FT_Fixed>(style.slant * 0x10000), 0, 0x10000};
		FT_Outline_Transform(&slot->outline, &lean);
	}
	if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0 || slot->bitmap.rows == 0) return {};

	float outline = style.outline * pixelsPerUnit;
	float light = std::max(2.f, 0.14f * pixels);
	// grow() and blur() drop what passes the mask's edge, so the margin must hold all that they
	// add. With 80 pixels of size and an outline of 6, light is 11.2 and the glow gets 27 pixels
	// on each side.
	int margin = layer == Layer::Body      ? 0
	             : layer == Layer::Outline ? static_cast<int>(std::ceil(outline))
	                                       : static_cast<int>(std::ceil(outline + light * 1.8f));
	Mask mask(static_cast<int>(slot->bitmap.width), static_cast<int>(slot->bitmap.rows), margin);
	for (int y = 0; y < mask.height() - 2 * margin; ++y)
		for (int x = 0; x < mask.width() - 2 * margin; ++x)
			mask.at(x + margin, y + margin) =
			    slot->bitmap.buffer[static_cast<std::ptrdiff_t>(y) * slot->bitmap.pitch + x];
	if (layer == Layer::Outline) mask.grow(outline);
	if (layer == Layer::Glow) {
		mask.grow(outline + light / 2);
		mask.blur(light);
	}

	Image image = mask.colored({});
	int top = slot->bitmap_top + margin;
	if (layer == Layer::Body && style.lowerColor) {
		for (int y = 0; y < image.height(); ++y) {
			// From the top of a capital letter to just under the base line.
			float height = (static_cast<float>(top - y) - 0.5f) / pixels;
			Color row = style.color.toward(*style.lowerColor, std::clamp((0.8f - height) / 0.85f, 0.f, 1.f));
			// The cover of the letter is multiplied by that of the colour: 200 under a colour with
			// 128 gives 100.
			for (int x = 0; x < image.width(); ++x) image.at(x, y) = row.withAlpha(image.at(x, y).a * row.a / 255);
		}
	}
	image.setSize(Size{static_cast<float>(image.width()), static_cast<float>(image.height())} * (1 / pixelsPerUnit));
	// Lies below zero for letters that reach under the base line: a top of 60 with 80 rows gives
	// -20.
	Vec2 corner{static_cast<float>(slot->bitmap_left - margin), static_cast<float>(top - image.height())};
	return {std::move(image), corner * (1 / pixelsPerUnit)};
}

Image Fonts::emoji(std::string_view sign) {
	Image whole;
	library->shape(library->get(true, false), sign, 0, sign.size(), [&](const hb_glyph_info_t& info, const auto&) {
		// After shaping, codepoint is a glyph number, and 0 means missing. The first glyph that
		// has pixels wins.
		if (whole.width() == 0 && info.codepoint != 0) whole = library->emojiPixels(info.codepoint);
	});
	// The bounds start inside out, so that any visible pixel sets them and right stays -1 when
	// there is none.
	int left = whole.width(), right = -1, top = whole.height(), bottom = -1;
	for (int y = 0; y < whole.height(); ++y) {
		for (int x = 0; x < whole.width(); ++x) {
			// Nearly invisible pixels do not count, or a faint fringe would keep the empty edges.
			if (whole.at(x, y).a < 8) continue;
			left = std::min(left, x), right = std::max(right, x);
			top = std::min(top, y), bottom = std::max(bottom, y);
		}
	}
	if (right < 0) return {};
	Image visible(right - left + 1, bottom - top + 1);
	for (int y = 0; y < visible.height(); ++y)
		std::copy_n(&whole.at(left, top + y), visible.width(), &visible.at(0, y));
	return visible;
}

// Each name is read once, and a missing or broken file leaves its entry too, so it is reported
// only once. The reference stays good because a map does not move its entries and none are removed
// here.
const TextStyle& Fonts::style(const std::string& name) {
	auto found = styles.find(name);
	if (found != styles.end()) return found->second;
	TextStyle made;
	made.size = 40;
	made.bold = true;
	made.outline = 2;
	if (auto content = the<Files>().read(name)) {
		try {
			auto values = nlohmann::json::parse(*content);
			made.size = values.value("size", made.size);
			made.color = colorFrom(values.value("upper", "FFFFFF"));
			// Without this entry lowerColor stays unset, and draw() leaves out the blend of two
			// colours.
			if (values.contains("lower")) made.lowerColor = colorFrom(values["lower"]);
			made.weight = values.value("weight", 0.f);
			made.slant = values.value("slant", 0.f);
			made.outline = values.value("outline", made.outline);
			made.outlineColor = colorFrom(values.value("outlineColor", "000000"));
			made.glow = colorFrom(values.value("glow", "00000000"));
		} catch (const nlohmann::json::exception& error) {
			// Values read before the error are kept: with a wrong "slant", size, colours and
			// weight still hold while the rest keep their defaults.
			log("\"{}\" is no style of letters: {}", name, error.what());
		}
	} else {
		log("There is no style of letters \"{}\".", name);
	}
	return styles.emplace(name, made).first->second;
}

} // namespace engine
