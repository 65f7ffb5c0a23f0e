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

} // namespace

std::optional<Image> Image::decode(std::string_view content, float pixelsPerUnit) {
	auto header = ImageHeader::read(content);
	if (!header) return std::nullopt;
	SDL_RWops* stream = SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
	if (!stream) return std::nullopt;
	Surface surface(nullptr, SDL_FreeSurface);
	if (header->kind == ImageHeader::Kind::Svg) {
		float sharpness = ImageHeader::bearable(header->size, pixelsPerUnit);
		auto pixels = [sharpness](float length) {
			return std::max(1, static_cast<int>(std::lround(length * sharpness)));
		};
		surface.reset(IMG_LoadSizedSVG_RW(stream, pixels(header->size.width), pixels(header->size.height)));
	} else {
		surface.reset(header->kind == ImageHeader::Kind::Png ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream));
	}
	SDL_RWclose(stream);
	if (!surface) return std::nullopt;
	Image image = fromSurface(*surface);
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
