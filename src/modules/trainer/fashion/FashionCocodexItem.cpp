/*
 * Draws one suit as a card: its name, strength and state, and up to three of its costumes. A
 * complete suit shines brighter and gets another background; costumes that aren't owned are tinted
 * darker. Setting another suit on the same card resets each part, so cards can be used again.
 */
#include "modules/trainer/fashion/FashionCocodexItem.h"

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "ui/fillWith.h"

namespace mirevale::fashion {

FashionCocodexItem::FashionCocodexItem() { fillWith(*this, loadLayout("fashion/codexItem.xml")); }

void FashionCocodexItem::setInfo(const SuitVo& suit) {
	find<Label>("name")->setText(suit.name);
	find<Label>("fight")->setText(fmt::format("战力 {:+}", suit.fight_num));
	find<Label>("state")->setText(suit.is_on ? "已激活" : "未集齐");
	find<Label>("state")->setColor(suit.is_on ? Color{0, 255, 0} : Color{140, 190, 214});
	find("shine")->setOpacity(suit.is_on ? 150 : 60);
	find<Picture>("card")->setPath(suit.is_on ? "commonUI/panel/row_selected.png" : "commonUI/panel/row.png");

	constexpr int most = 3;
	constexpr float band = 375;
	const auto* role = mainRole();
	// A suit of five shows its first three; an empty one hides all places and never reaches the
	// division by this number.
	const int shown = std::min(most, static_cast<int>(suit.id_list.size()));
	const float middle = find("card")->size().width / 2;
	for (int i = 1; i <= most; ++i) {
		auto costume = find(fmt::format("costume{}", i));
		costume->setVisible(i <= shown);
		if (i > shown) continue;
		// The layout counts its places from 1, the list from 0.
		const auto [id, owned] = suit.id_list[static_cast<size_t>(i - 1)];
		// The one in the middle stands a little higher, behind the others.
		constexpr float front = 196, back = 282;
		// Distance from the middle in steps. Three costumes get -1, 0 and 1, which is 125 apart;
		// two get -0.5 and 0.5, which is 93.75 to either side.
		const float place = static_cast<float>(i) - static_cast<float>(shown + 1) / 2;
		costume->setPosition(middle + place * band / static_cast<float>(shown), shown == most && i == 2 ? back : front);
		costume->find<Picture>("base")->setPath(
		    fmt::format("commonUI/newres/base_{}.png", FashionUtils::getElement(id)));
		auto head = costume->find<Picture>("head");
		// Until the role is known, the head for job 1 stands in.
		head->setPath(FashionUtils::getHeadByType(id, role ? role->job : 1));
		constexpr float size = 0.74f;
		head->setScale(size * FashionUtils::getScale(id));
		head->setTint(owned ? Color{} : Color{100, 122, 160});
		auto title = costume->find<Label>("title");
		title->setText(FashionUtils::nameOf(id));
		title->setColor(owned ? Color{} : Color{140, 190, 214});
	}
}

} // namespace mirevale::fashion
