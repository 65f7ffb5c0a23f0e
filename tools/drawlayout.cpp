// Draws screens from their layout files, to look at them while writing, and prints what is wrong with them.
//
//   drawlayout login/loginView.xml out.png
//   drawlayout --all folder

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Layouts.h"
#include "modules/widgets.h"
#include "painting/PicturePainter.h"
#include "ui/layoutWidgets.h"

#include <filesystem>

using namespace engine;
namespace fs = std::filesystem;

namespace {

/// The part of a picture that a rectangle of the screen covers.
Image cut(const Image& image, Rect part) {
	float scale = static_cast<float>(image.width()) / Stage::designSize.width;
	int left = static_cast<int>(part.x * scale);
	int top = static_cast<int>((Stage::designSize.height - part.top()) * scale);
	Image result(static_cast<int>(part.width * scale), static_cast<int>(part.height * scale));
	for (int y = 0; y < result.height(); ++y)
		for (int x = 0; x < result.width(); ++x) result.at(x, y) = image.at(left + x, top + y);
	return result;
}

/// Draws a layout in the middle of the screen; one that is smaller than the screen gives a smaller picture.
bool draw(const std::string& name, const fs::path& file) {
	auto& stage = the<Stage>();
	auto& renderer = the<Renderer>();
	stage.root().removeChildren();
	Ref<Node> layout = loadLayout(name);
	layout->setAnchor({0.5f, 0.5f});
	layout->setPosition(Stage::designSize.width / 2, Stage::designSize.height / 2);
	stage.root().add(layout);
	stage.step();
	renderer.begin({24, 44, 66});
	stage.draw(renderer);
	renderer.end();

	constexpr float margin = 20;
	Rect frame = layout->frame();
	Rect seen{frame.x - margin, frame.y - margin, frame.width + 2 * margin, frame.height + 2 * margin};
	return cut(renderer.capture(), seen.common({0, 0, Stage::designSize.width, Stage::designSize.height}))
	    .savePng(file);
}

bool drawAll(const fs::path& folder) {
	bool good = true;
	for (const std::string& name : Layouts::names())
		good = draw(name, (folder / name).replace_extension(".png")) && good;
	return good;
}

} // namespace

int main(int count, char** arguments) {
	if (count != 3) {
		log("drawlayout LAYOUT PICTURE.png  or  drawlayout --all FOLDER");
		return 2;
	}
	Singletons program;
	the<Files>().setSearchPaths({"src", "res"});
	mirevale::PicturePainter::install();
	mirevale::addLayoutWidgets();
	mirevale::addFeatureWidgets();
	the<Layouts>().showSamples();
	std::string first = arguments[1];
	bool good = first == "--all" ? drawAll(arguments[2]) : draw(first, arguments[2]);
	return good && the<Layouts>().problems().empty() ? 0 : 1;
}
