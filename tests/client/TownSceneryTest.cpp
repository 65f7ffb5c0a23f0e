/*
 * Proves that the scenery of the town moves while awake and stands still while asleep, by
 * comparing pictures of the screen taken a moment apart.
 */
#include "modules/home/town/TownScenery.h"
#include "core/display.h"
#include "engine/graphics/Renderer.h"
#include "engine/ui/Layouts.h"
#include "tests/client/startPieces.h"
#include "tests/support/Driver.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// A number that tells apart how the screen looks after some more seconds.
size_t after(Driver& client, double seconds, const std::string& name) {
	client.pass(seconds);
	client.savePicture(name);
	const auto image = the<Renderer>().capture();
	// Each pixel has four bytes, and the hash covers them all, so equal pictures give equal
	// numbers.
	return std::hash<std::string_view>()(
	    {reinterpret_cast<const char*>(image.data()), static_cast<size_t>(image.width() * image.height() * 4)});
}

} // namespace

TEST(TownScenery, MovesOnlyWhileItIsAwake) {
	Driver client(startPieces);
	auto screen = loadLayout("town/mainUI.xml");
	the<Display>().UI_GROUP->add(screen);
	town::TownScenery scenery(*screen);
	size_t before = after(client, 5, "evening");
	EXPECT_NE(after(client, 0.2, "a little later"), before);

	scenery.setAwake(false);
	// A new first picture is needed here, since the scenery went on moving until it was put to
	// sleep.
	before = after(client, 0.1, "asleep");
	EXPECT_EQ(after(client, 0.2, "still asleep"), before);
	scenery.setAwake(true);
	EXPECT_NE(after(client, 0.2, "awake again"), before);
}
