#include "modules/trainer/rank/RankMainView.h"

#include "modules/trainer/rank/RankMoreView.h"
#include "modules/trainer/rank/rank_lang.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"

namespace mirevale::rank {

RankMainView::RankMainView()
    : ScreenView("rank/rankMain.xml")
    , known(23001, rank_lang)
    , rows(find<ScrollView>("ScrollView_1"), "rank/rankMainItem.xml", {.gap = {0, 8}}) {
	setText("Text_2", std::string(rank_lang["mainContent2"]));
	shows(known, [this](const auto& leaders) { show(leaders); });
}

void RankMainView::onEnter() {
	ScreenView::onEnter();
	if (const auto* role = mainRole()) FashionUtils::showInRing(*find<Picture>("role"), role->fashion_type, role->job);
}

void RankMainView::show(std::vector<RankAllVo> leaders) {
	std::erase_if(leaders, [](const auto& leader) { return leader.type < RANK_FIGHTNUM || leader.type > RANK_PET; });
	std::ranges::stable_sort(leaders, {}, &RankAllVo::type);
	rows.show(leaders.size(), [&](Node& row, size_t i) { fill(row, leaders[i]); });
}

void RankMainView::fill(Node& row, const RankAllVo& leader) {
	auto text = [&](const char* table) { return rank_lang.list(table)[leader.type]; };
	row.find<Label>("title")->setText(std::string(text("moreContent1")));
	row.find<Label>("Text_1")->setText(formatText(text("mainItemContent1"), leader.name));
	row.find<Label>("Text_2")->setText(formatText(text("mainItemContent2"), leader.num));
	row.find<Picture>("head")->setPath(RoleUtils::headOf(leader.career));
	row.find<Picture>("board")->setPath(fmt::format("rank/newres/pic{}.png", leader.type));

	auto list = find("ScrollView_1");
	UITools::initListTap(row.find("head"), list, [leader] { the<RoleController>().showPlayer(leader.who); });
	UITools::initButton(row.find("Button_1"), [board = Board(leader.type)] { open<RankMoreView>(board); });
}

} // namespace mirevale::rank
