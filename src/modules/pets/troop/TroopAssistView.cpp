#include "modules/pets/troop/TroopAssistView.h"

#include "modules/pets/troop/TroopController.h"
#include "player/PetController.h"

namespace mirevale::troop {

namespace {

const std::vector<PetVo>& troop() { return the<PetController>().getTroopVoList(); }

} // namespace

TroopAssistView::TroopAssistView()
    : ScreenView("troop/assistView.xml", {.tab = 3})
    , items(find<ScrollView>("list"), [this] { return make<TroopAssistItem>(find("list")); },
            {.columns = 2, .gap = {8, 8}}) {
	shows(the<TroopController>().levels, [this](const TroopAssistInfo& now) { setViewInfo(now); });
}

void TroopAssistView::setViewInfo(const TroopAssistInfo& info) {
	setText("curLevel", fmt::format("所有援军等级{}级", info.cur_level));
	setText("nextLevel", fmt::format("所有援军等级{}级", info.next_level));
	for (size_t i = 0; i < info.curProp.size(); ++i) {
		setText(fmt::format("cur{}", i + 1), fmt::format("+{}", info.curProp[i]));
		setText(fmt::format("next{}", i + 1), fmt::format("+{}", info.nextProp[i]));
	}
	items.show(troop().size(),
	           [&info](TroopAssistItem& item, size_t i) { item.setInfo(troop()[i], static_cast<int>(i) + 1, info); });
	if (items.count() == 0) return;
	// The hollow is as high as its rows.
	items.fitView();
	constexpr float margin = 10;
	auto well = find("troop"), list = find("list");
	const float top = well->frame().y + well->size().height;
	well->setSize({well->size().width, list->size().height + 2 * margin});
	well->setPosition(well->position().x, top - well->size().height / 2);
	list->setPosition(well->size().width / 2, well->size().height / 2);
}

} // namespace mirevale::troop
