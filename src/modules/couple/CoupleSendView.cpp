#include "modules/couple/CoupleSendView.h"

#include "common/tell.h"
#include "engine/base/Random.h"
#include "engine/ui/TextField.h"
#include "language/Texts.h"
#include "modules/couple/CoupleController.h"
#include "modules/couple/CoupleEvents.h"
#include "modules/role/RoleController.h"

namespace mirevale::couple {

namespace {
constexpr int slots = 3;
} // namespace

CoupleSendView::CoupleSendView()
    : PopupView("couple/coupleSendView.xml") {
	for (int slot = 1; slot <= slots; ++slot) {
		setText(fmt::format("name{}", slot), std::string(couple_lang.list("flowerName")[slot]));
		onTap(fmt::format("flower{}", slot), [this, slot] { choose(slot); });
	}
	onTap("sendBtn", [this] { send(); });
	listen(CoupleEventType::GET_FLOWERS_LIST, [this] { showFlowers(); });
}

void CoupleSendView::setInfo(const Admirer& newTarget) {
	target = newTarget;
	loaded = false;
	setText("receiver", formatText(couple_lang.list("message")[3], target.name));
	find<TextField>("note")->setText(std::string(couple_lang.list("sendWords")[the<Random>().between(1, slots)]));
	choose(1);
}

void CoupleSendView::choose(int slot) {
	chosen = slot;
	for (int each = 1; each <= slots; ++each) find(fmt::format("shine{}", each))->setVisible(each == slot);
}

void CoupleSendView::showFlowers() {
	const auto& flowers = the<CoupleController>().model.flowers;
	for (size_t i = 0; i < std::min<size_t>(flowers.size(), slots); ++i) {
		const auto& flower = flowers[i];
		const bool owned = flower.num > 0;
		const size_t slot = i + 1;
		find(fmt::format("diamond{}", slot))->setVisible(!owned);
		find(fmt::format("owned{}", slot))->setVisible(owned);
		setText(fmt::format("cost{}", slot), owned ? fmt::format("1/{}", flower.num) : std::to_string(flower.cost));
		setText(fmt::format("love{}", slot), fmt::format("情缘 +{}", flower.lovePoint));
	}
	loaded = flowers.size() >= slots;
}

void CoupleSendView::send() {
	if (!loaded) return;
	const auto& note = find<TextField>("note")->text();
	if (note.empty()) return tell(couple_lang.list("message")[1]);
	the<CoupleController>().sendFlower(target.key, chosen, note);
	// Whoever is still here after a lost answer sees first how many are left.
	loaded = false;
	the<CoupleController>().getFlowersList();
}

} // namespace mirevale::couple
