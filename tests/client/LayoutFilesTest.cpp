#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/ui/Layouts.h"
#include "modules/widgets.h"
#include "painting/PicturePainter.h"
#include "ui/layoutWidgets.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(LayoutFiles, HaveNoFaults) {
	Singletons program;
	the<Files>().setSearchPaths({"src", "res"});
	mirevale::PicturePainter::install();
	mirevale::addLayoutWidgets();
	mirevale::addFeatureWidgets();
	auto& layouts = the<Layouts>();
	layouts.showSamples();
	auto names = Layouts::names();
	EXPECT_FALSE(names.empty());
	for (const std::string& name : names) loadLayout(name);
	EXPECT_EQ(fmt::format("{}", fmt::join(layouts.problems(), "\n")), "");
}
