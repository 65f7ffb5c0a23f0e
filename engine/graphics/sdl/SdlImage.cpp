#include "engine/graphics/Image.h"

#include "engine/base/Log.h"
#include "engine/graphics/ImageHeader.h"

#include <SDL.h>
#include <SDL_image.h>
#include <cstring>
#include <filesystem>

namespace engine {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

/// Copies as much of a surface as the image has room for.
void copy(SDL_Surface& surface, Image& image) {
	SDL_Surface* converted = SDL_ConvertSurfaceFormat(&surface, SDL_PIXELFORMAT_RGBA32, 0);
	if (!converted) return;
	const auto width = static_cast<size_t>(std::min(surface.w, image.width()));
	for (int y = 0; y < std::min(surface.h, image.height()); ++y)
		std::memcpy(static_cast<void*>(&image.at(0, y)),
		            static_cast<const char*>(converted->pixels) + static_cast<std::ptrdiff_t>(y) * converted->pitch,
		            width * 4);
	SDL_FreeSurface(converted);
}

/// An SVG that fills an image. By itself it keeps its proportions, which leaves a part of the last row or column empty.
std::string stretched(std::string_view content, const Image& image) {
	const size_t begin = content.find("<svg"), end = std::min(content.find('>', begin), content.size());
	std::string result(content.substr(0, end));
	if (result.find("viewBox", begin) == std::string::npos)
		result += fmt::format(R"( viewBox="0 0 {} {}")", image.size().width, image.size().height);
	// Of two attributes with the same name the later one counts. Without the hundredth, a rounding may leave a little
	// of the last column empty.
	result += fmt::format(R"( width="{}.01" height="{}" preserveAspectRatio="none")", image.width(), image.height());
	return result.append(content.substr(end));
}

} // namespace

std::optional<Image> Image::decode(std::string_view content, float pixelsPerUnit) {
	auto header = ImageHeader::read(content);
	if (!header) return std::nullopt;
	const bool isSvg = header->kind == ImageHeader::Kind::Svg, isPng = header->kind == ImageHeader::Kind::Png;
	Image image;
	std::string drawing;
	if (isSvg) {
		image = Image(header->size, ImageHeader::bearable(header->size, pixelsPerUnit));
		content = drawing = stretched(content, image);
	}
	SDL_RWops* stream = SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
	if (!stream) return std::nullopt;
	Surface surface((isSvg ? IMG_LoadSVG_RW : isPng ? IMG_LoadPNG_RW : IMG_LoadJPG_RW)(stream), SDL_FreeSurface);
	SDL_RWclose(stream);
	if (!surface) return std::nullopt;
	if (!isSvg) image = Image(surface->w, surface->h);
	copy(*surface, image);
	image.setSize(header->size);
	return image;
}

bool Image::savePng(const std::string& file) const {
	Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Color*>(pixels.data()), columns, rows, 32,
	                                                   columns * 4, SDL_PIXELFORMAT_RGBA32),
	                SDL_FreeSurface);
	std::error_code error;
	std::filesystem::create_directories(std::filesystem::path(file).parent_path(), error);
	if (surface && IMG_SavePNG(surface.get(), file.c_str()) == 0) return true;
	log("Cannot write {}: {}", file, SDL_GetError());
	return false;
}

} // namespace engine
