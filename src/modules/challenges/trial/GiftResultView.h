#pragma once

#include "modules/challenges/trial/trial_lang.h"
#include "pieces/GoodsItem.h"
#include "ui/AudioManager.h"
#include "ui/PopupView.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale::trial {

/// What was in the chest of a level.
class GiftResultView : public PopupView {
public:
	GiftResultView()
	    : PopupView("trial/giftResult.xml") {
		find("shine")->run(forever(rotateBy(3, 180)));
		find("shine2")->run(forever(rotateBy(3, -180)));
	}

	void setInfo(int type, int count) {
		const BaseGoods goods(type, count);
		auto cell = find<GoodsItem>("item");
		cell->setBaseGoodsInfo(goods);
		setText("goodsname", fmt::format("{}*{}", goods.goods_name, count));
		setText("cheer", std::string(trial_lang.list("gift")[line]));
		constexpr int lines = 3;
		line = line % lines + 1;
		root->after(0.2, [this] {
			auto place = find("item")->position();
			lightBurst(*find("light"), place, 2.5);
			auto sparks = sparkBurst();
			sparks->setPosition(place);
			find("light")->add(sparks);
		});
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	}

private:
	/// Which of the lines about chests comes next, from 1.
	int line = 1;
};

} // namespace mirevale::trial
