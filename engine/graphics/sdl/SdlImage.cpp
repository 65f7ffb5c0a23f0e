#include "engine/graphics/Image.h"

#include "engine/base/Log.h"

#include <SDL.h>
#include <SDL_image.h>
#include <pugixml.hpp>

#include <cstdlib>
#include <cstring>

namespace engine {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Image fromSurface(SDL_Surface& surface) {
	Image image(surface.w, surface.h);
	SDL_Surface* converted = SDL_ConvertSurfaceFormat(&surface, SDL_PIXELFORMAT_RGBA32, 0);
	if (!converted) return image;
	for (int y = 0; y < surface.h; ++y)
		std::memcpy(static_cast<void*>(&image.at(0, y)),
		            static_cast<const char*>(converted->pixels) + static_cast<std::ptrdiff_t>(y) * converted->pitch,
		            static_cast<size_t>(surface.w) * 4);
	SDL_FreeSurface(converted);
	return image;
}

/// The size that an SVG gives itself; nothing when the content is no SVG.
std::optional<Size> svgSize(std::string_view content) {
	if (content.substr(0, 1024).find("<svg") == std::string_view::npos) return std::nullopt;
	pugi::xml_document document;
	document.load_buffer(content.data(), content.size(), pugi::parse_minimal);
	pugi::xml_node root = document.child("svg");
	auto length = [&](const char* name) {
		const char* text = root.attribute(name).as_string();
		return std::strchr(text, '%') ? 0 : std::strtof(text, nullptr);
	};
	Size size{length("width"), length("height")};
	float x, y, width, height;
	std::string box = root.attribute("viewBox").as_string();
	std::replace(box.begin(), box.end(), ',', ' ');
	if ((size.width <= 0 || size.height <= 0) && std::sscanf(box.c_str(), "%f %f %f %f", &x, &y, &width, &height) == 4)
		size = {width, height};
	return size;
}

} // namespace

std::optional<Image> Image::decode(std::string_view content, float pixelsPerUnit) {
	SDL_RWops* stream = SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
	std::optional<Size> vector = svgSize(content);
	bool sized = vector && vector->width > 0 && vector->height > 0;
	Surface surface(
	    sized ? IMG_LoadSizedSVG_RW(stream, std::max(1, static_cast<int>(std::lround(vector->width * pixelsPerUnit))),
	                                std::max(1, static_cast<int>(std::lround(vector->height * pixelsPerUnit))))
	          : IMG_Load_RW(stream, 0),
	    SDL_FreeSurface);
	SDL_RWclose(stream);
	if (!surface) return std::nullopt;
	Image image = fromSurface(*surface);
	if (sized) image.setSize(*vector);
	return image;
}

bool Image::savePng(const std::filesystem::path& file) const {
	Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Color*>(pixels.data()), columns, rows, 32,
	                                                   columns * 4, SDL_PIXELFORMAT_RGBA32),
	                SDL_FreeSurface);
	std::error_code error;
	std::filesystem::create_directories(file.parent_path(), error);
	if (surface && IMG_SavePNG(surface.get(), file.c_str()) == 0) return true;
	log("Cannot write {}: {}", file.string(), SDL_GetError());
	return false;
}

} // namespace engine
