#include "localserver/bag/Bag.h"
#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsTips.h"
#include "modules/bag/GoodsUseView.h"
#include "tests/client/startPieces.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::bag;

namespace {

GoodsVo piece(int typeId) {
	GoodsVo item;
	item.type_id = typeId;
	const auto& row = item.row();
	item.name = row.goods_name;
	item.color = row.color;
	item.level = row.lv;
	item.type = row.type;
	item.subtype = row.subtype;
	item.fashion = row.fashion == 1;
	item.num = 1;
	return item;
}

} // namespace

TEST(Goods, CellsTellWhatMatters) {
	Driver client(startPieces);
	auto& layer = the<Display>().UI_GROUP;
	int place = 0;
	auto cell = [&] {
		auto item = make<GoodsItem>();
		item->setPosition(80 + static_cast<float>(place % 4) * 140, 900 - static_cast<float>(place / 4) * 170);
		++place;
		layer->add(item);
		return item;
	};
	auto sword = piece(140104);
	sword.upgrade_level = 12;
	sword.refine_lv = 3;
	sword.god_equip = 1;
	sword.god_type = 2;
	cell()->setGoodsInfo(sword);
	auto hidden = cell();
	hidden->setGoodsInfo(piece(200101));
	hidden->setNewSign(true);
	auto food = piece(1005);
	food.num = 1200;
	cell()->setGoodsInfo(food, true);
	cell()->setEmpty();
	cell()->setOpenLv(50);
	auto needs = cell();
	needs->setBaseGoodsInfo({61001});
	needs->setGoodsNumAndNeeds(4, 5);
	auto enough = cell();
	enough->setBaseGoodsInfo({10001, 3});
	enough->setGoodsNumAndNeeds(12345, 500);
	auto chosen = cell();
	chosen->setBaseGoodsInfo({600001, 1});
	chosen->setStar(5);
	chosen->setClickSelect(true);
	chosen->setGlow(true);
	cell()->setGoodsInfo(piece(511101), true);
	auto turned = cell();
	turned->setBaseGoodsInfo({400101, 1});
	turned->setGoodsName("力量符石", 1);
	turned->showLoadEff(45);
	client.pass(1);
	client.savePicture("cells");
	EXPECT_TRUE(client.shows("Lv."));
	EXPECT_TRUE(client.shows("+12"));
	EXPECT_TRUE(client.shows("x1200"));
}

TEST(Goods, ItemsAreShownAndUsed) {
	GameClient client;
	auto& player = client.enterReady();
	auto& bag = BagController::getInstance();
	auto& dialog = GoodsUseView::getInstance();
	dialog.updateReadOnlyView({1005, 20});
	client.pass(0.5);
	client.savePicture("look");
	client.tap("关 闭");
	dialog.updateView(*BagUtils::findInBag(10101));
	client.pass(0.5);
	client.savePicture("gift");
	client.tap("打开一个");
	dialog.updateView({.goods = {1005, 20}, .price = 20, .limit = 3, .buy = [](int) {}});
	client.pass(0.5);
	client.savePicture("shop");
	client.tap("closeBtn");
	client.pass(0.5);
	open<GoodsTips>(*BagUtils::findInBag(100101));
	client.pass(0.5);
	client.savePicture("tips");
	(void)player;
	(void)bag;
}
