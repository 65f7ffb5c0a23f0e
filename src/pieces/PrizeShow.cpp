#include "pieces/PrizeShow.h"

#include "engine/scene/Action.h"
#include "engine/ui/Layouts.h"
#include "pieces/flyToBag.h"
#include "ui/AudioManager.h"
#include "ui/Message.h"
#include "ui/fillWith.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale {

PrizeShow::PrizeShow() {
	setAnchor({0.5f, 0.5f});
	fillWith(*this, loadLayout("bag/prizeShow.xml"));
	row = find<GoodsRow>("goods");
	find("shine")->run(forever(rotateBy(12, 180)));
	UITools::initPanelButton(find("cover"), [this] { leave(); });
	setVisible(false);
}

void PrizeShow::show(const std::vector<BaseGoods>& goods) {
	constexpr double opening = 0.2, apart = 0.12, look = 2.2;
	constexpr int fine = 5;
	stopActions();
	setVisible(true);
	setOpacity(255);
	setScale(0.3f);
	run(eased(Ease::SineOut, scaleTo(opening, 1)));
	row->show(goods);
	double late = opening;
	for (size_t i = 0; i < goods.size(); ++i, late += apart) {
		auto& cell = *row->cells()[i];
		const float size = cell.scale().x;
		cell.stopActions();
		cell.setScale(0);
		cell.run(sequence(delay(late), call([this, place = cell.position(), isFine = goods[i].color >= fine] {
			                  if (isFine) lightBurst(*row, place, 0.9f);
		                  }),
		                  scaleTo(0.1, size * 1.25f), scaleTo(0.08, size)));
	}
	auto sparks = sparkBurst();
	sparks->setPosition(size().width / 2, size().height / 2);
	add(sparks, 1);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	the<Message>().pause(late + look);
	after(late + look, [this] { leave(); });
}

void PrizeShow::leave() {
	if (visibleOnScreen()) flyToBag(*row);
	end();
}

void PrizeShow::end() {
	if (!visible()) return;
	stopActions();
	setVisible(false);
	the<Message>().pause(0);
}

} // namespace mirevale
