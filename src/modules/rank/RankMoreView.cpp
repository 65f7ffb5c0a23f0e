#include "modules/rank/RankMoreView.h"

#include "common/ColorUtils.h"
#include "common/RichLabel.h"
#include "config/Goods.h"
#include "language/Texts.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/rank/RankController.h"
#include "modules/rank/RankEvents.h"
#include "modules/role/RoleController.h"

namespace mirevale::rank {

using ColorUtils::formatRichText;

namespace {
/// Colours of the palette.
enum { White = 1, Blue = 3, Yellow = 12, Light = 16 };

bool isOwn(const RankVo& place) {
	const auto* role = role::mainRole();
	return role && place.id == role->id && place.server_id == role->server_id && place.plat_id == role->plat_id;
}
} // namespace

RankMoreView::RankMoreView()
    : ScreenView("rank/rankMore.xml")
    , rows(find<ScrollView>("ScrollView_1"), "rank/rankItem.xml", {.gap = {0, 6}}) {
	onTap("Button_1", [] { back(); });
	listen(RankEventType::RANK_MORE_LIST, [this](int which) {
		if (which == board) refresh();
	});
}

void RankMoreView::setInfo(Board newBoard) {
	board = newBoard;
	setText("Text_4", std::string(rank_lang.list("moreContent1")[board]));
	setText("Text_2", std::string(rank_lang.list("moreContent2")[board]));
	refresh();
	find<ScrollView>("ScrollView_1")->scrollToStart();
}

void RankMoreView::onEnter() {
	ScreenView::onEnter();
	RankController::getInstance().requestBoard(board);
}

void RankMoreView::refresh() {
	const auto& boards = RankController::getInstance().model.boards;
	auto found = boards.find(board);
	bool known = found != boards.end();
	const auto places = known ? found->second : std::vector<RankVo>();
	find("empty")->setVisible(known && places.empty());
	auto own = std::ranges::find_if(places, isOwn);
	setText("own", formatText(rank_lang["moreContent3"], own == places.end() ? "--" : std::to_string(own->rankNum)));
	constexpr size_t most = 20;
	rows.show(std::min(places.size(), most), [&](Node& row, size_t i) { fill(row, places[i]); });
}

void RankMoreView::fill(Node& row, const RankVo& place) {
	bool first = place.rankNum >= 1 && place.rankNum <= 3;
	row.find<Picture>("badge")->setPath(
	    fmt::format("commonUI/newres/rank/rank{}.png", first ? std::to_string(place.rankNum) : "Other"));
	row.find<Label>("place")->setText(first ? "" : std::to_string(place.rankNum));
	row.find<Picture>("row")->setPath(isOwn(place) ? "commonUI/panel/row_selected.png" : "commonUI/panel/row.png");
	// Most boards don't tell what others wear.
	const int costume = isOwn(place) ? role::mainRole()->fashion_type : place.fashion_type;
	row.find<Picture>("head")->setPath(
	    board == RANK_PET ? fmt::format("icon/goods/pet/{}.png", Config::Goods[place.pet_typeId].icon_id)
	                      : fashion::FashionUtils::getIconByType(costume, place.career));

	std::string group = place.guildName.empty() ? "" : formatRichText(Blue, "［" + place.guildName + "］", 20);
	row.find<RichLabel>("name")->setLabelString(formatRichText(White, place.name, 0, true) + group);
	row.find<Label>("level")->setText(fmt::format("Lv.{}", place.turn_lv));
	row.find<RichLabel>("value")->setLabelString(
	    formatRichText(Light, arena_lang["content1"]) + formatRichText(Yellow, place.rankNum) +
	    formatRichText(Light, "　" + formatText(rank_lang.list("mainItemContent2")[board], "")) +
	    formatRichText(Yellow, board == RANK_EXP ? place.turn_lv : place.fightNum));
	UITools::initListTap(row.shared_from_this(), find("ScrollView_1"), [place] {
		role::RoleController::getInstance().request13004(place.id, place.server_id, place.plat_id);
	});
}

} // namespace mirevale::rank
