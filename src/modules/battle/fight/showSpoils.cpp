#include "modules/battle/fight/showSpoils.h"

#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/ui/Layouts.h"
#include "pieces/flyToBag.h"
#include "ui/AudioManager.h"
#include "ui/Message.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

#include <fmt/format.h>

namespace mirevale::fight {

namespace {

/// The finest things first, equal ones as one, and no more than can be taken in at a glance.
std::vector<BaseGoods> finest(const FightRewards& rewards) {
	constexpr size_t most = 5;
	std::vector<BaseGoods> found;
	for (const auto& thing : rewards.goods) {
		const bool opened = thing.oid > 0;
		const BaseGoods goods(opened ? thing.oid : thing.id, opened ? thing.onum : thing.num);
		auto same = std::ranges::find(found, goods.goods_type, &BaseGoods::goods_type);
		if (same == found.end())
			found.push_back(goods);
		else
			same->num += goods.num;
	}
	std::ranges::stable_sort(found, std::ranges::greater(), &BaseGoods::color);
	if (found.size() > most) found.erase(found.begin() + most, found.end());
	return found;
}

} // namespace

void showSpoils(Node& around, Vec2 place, const FightRewards& rewards) {
	constexpr double banner = 0.9, look = 2.4;
	// What else the victory has brought is told afterwards.
	the<Message>().pause(banner + look + 0.6);
	lightBurst(around, place + Vec2{0, 390}, 2);
	auto sparks = sparkBurst();
	sparks->setPosition(place + Vec2{0, 390});
	around.add(sparks, 7);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");

	auto panel = loadLayout("fight/spoils.xml");
	panel->find<Label>("amounts")->setText(fmt::format("经验 +{}    金币 +{}", rewards.exps, rewards.coins));
	auto goods = panel->find<GoodsRow>("goods");
	goods->show(finest(rewards));
	panel->setAnchor({0.5f, 0.5f});
	panel->setPosition(place);
	panel->setScale(0);
	panel->run(sequence(delay(banner), eased(Ease::SineOut, scaleTo(0.2, 1.08f)), scaleTo(0.08, 1), delay(look),
	                    call([goods = goods.get()] {
		                    if (goods->visibleOnScreen()) flyToBag(*goods);
	                    }),
	                    fadeOut(0.25), removeSelf()));
	around.add(panel, 6);
}

} // namespace mirevale::fight
