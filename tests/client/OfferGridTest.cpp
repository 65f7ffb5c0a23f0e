#include "pieces/OfferGrid.h"
#include "core/display.h"
#include "engine/scene/Stage.h"
#include "localserver/items/bag/Bag.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(OfferGrid, SellsWhatIsLeft) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) { role.golds = 100; });
	auto list = make<ScrollView>(Size{604, 600});
	list->setPosition(320, 600);
	the<Display>().UI_GROUP->add(list);
	OfferGrid grid(list);
	std::string bought;
	auto offer = [&](int type, Price price, int left) {
		return Offer{type, std::move(price), left, [&bought, type] { bought += std::to_string(type) + " "; }};
	};
	std::vector<Offer> offers{offer(1005, {20, Money::Kind::Coins}, 3), offer(1006, 101, -1),
	                          offer(1007, Price::ofItems(61003, 5), 0),
	                          offer(1008, Price::ofPoints(7, "activitySeven/res/icon1.png", "碎片", 3), 2)};
	offers[1].percent = 80;
	grid.show(offers);
	client.pass(0.3);
	client.savePicture("grid");
	client.tap("20");
	client.tap("5");
	EXPECT_EQ(bought, "1005 ");
	EXPECT_TRUE(client.waitForText("已经到达购买上限"));
	EXPECT_TRUE(client.shows("限购：2"));

	// A finger rests on an offer while others take their places.
	bought.clear();
	const Vec2 place = client.find("101")->toScreen({5, 5});
	the<Stage>().touchDown(0, place);
	std::ranges::rotate(offers, offers.begin() + 2);
	grid.show(offers);
	the<Stage>().touchUp(0, place);
	EXPECT_EQ(bought, "");
	std::ranges::rotate(offers, offers.begin() + 2);
	grid.show(offers);

	// What can't be paid is red, until it can.
	const auto colour = [&] {
		for (const auto& text : client.texts())
			if (text.text == "101") return text.color;
		return Color();
	};
	const Color lacking = colour();
	earn(player, {.golds = 10});
	client.pass(0.5);
	EXPECT_NE(colour(), lacking);
}
