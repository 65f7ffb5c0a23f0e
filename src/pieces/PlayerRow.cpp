#include "pieces/PlayerRow.h"

#include "engine/ui/Layouts.h"
#include "pieces/GoodsItem.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/levelText.h"
#include "player/servers.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"

namespace mirevale {

using ColorUtils::formatRichText;

namespace {
/// Where the texts begin, behind the head and without one.
constexpr float besideHead = 232, besideBadge = 124;
/// From the middle of one thing at the right to the next, and from the last to the edge.
constexpr float goodsApart = 80, goodsEnd = 52;

} // namespace

PlayerRow::PlayerRow(float width) {
	setAnchor({0.5f, 0.5f});
	auto layout = loadLayout("rank/rankItem.xml");
	const float missing = layout->size().width - width;
	layout->setSize({width, layout->size().height});
	auto row = layout->find("row");
	row->setSize(layout->size());
	row->setPosition(layout->size().width / 2, layout->size().height / 2);
	auto value = layout->find<RichLabel>("value");
	value->setDimensions({value->size().width - missing, 0});
	value->setAnchor({0, 0.5f});
	fillWith(*this, layout);
}

void PlayerRow::setInfo(const Ranked& player, const Ref<Node>& list) {
	const auto* role = mainRole();
	const bool own = role && isOwn(player.who);
	find<Picture>("row")->setPath(own ? "commonUI/panel/row_selected.png" : "commonUI/panel/row.png");

	const bool first = player.place >= 1 && player.place <= 3;
	find("badge")->setVisible(player.place > 0);
	find<Picture>("badge")->setPath(
	    fmt::format("commonUI/newres/rank/rank{}.png", first ? std::to_string(player.place) : "Other"));
	find<Label>("place")->setText(first || player.place <= 0 ? "" : std::to_string(player.place));

	// Most rankings don't tell what others wear.
	const int costume = own ? role->fashion_type : player.costume;
	// A place that nobody has waits for somebody.
	const bool nobody = player.name.empty();
	find<Picture>("head")->setPath(nobody ? "pet/newres/pet_icon_bg1.png"
	                               : player.pet != 0
	                                   ? fmt::format("icon/goods/pet/{}.png", BaseGoods(player.pet).icon_id)
	                                   : FashionUtils::getIconByType(costume, player.job));

	find("frame")->setVisible(player.head);
	const float left = player.head ? besideHead : besideBadge;

	const std::string shownName = nobody       ? "虚位以待"
	                              : player.far ? withServer(player.who.server, player.name)
	                                           : player.name;
	// Long names become smaller before they reach the things at the right.
	constexpr float margin = 14;
	const auto things = static_cast<float>(player.goods.size());
	const float taken = things > 0 ? goodsEnd + goodsApart * (things - 0.5f) : margin;
	for (const char* line : {"name", "level"}) {
		find<RichLabel>(line)->setDimensions({size().width - left - taken, 0});
		find(line)->setAnchor({0, 0.5f});
	}
	find<RichLabel>("name")->setLabelString(formatRichText(Palette::White, shownName, 24, true));
	std::string level = player.level > 0 ? richLevel(player.turn, player.level) : "";
	if (!player.guild.empty())
		level += formatRichText(Palette::Blue, (level.empty() ? "［" : "  ［") + player.guild + "］");
	find<RichLabel>("level")->setLabelString(level);
	find<RichLabel>("value")->setLabelString(player.line);
	// Without a level the line about what counts has room for two.
	constexpr float apart = 32;
	const float middle = size().height / 2;
	const float shared = find<RichLabel>("value")->getLabelHeight() > apart ? apart : apart / 2;
	const bool alone = level.empty() && player.line.empty();
	const float above = alone ? 0 : level.empty() ? shared : apart, below = level.empty() ? apart / 2 : apart;
	auto put = [&](const char* name, float y) { find(name)->setPosition(left, y); };
	put("name", middle + above);
	put("level", middle);
	put("value", middle - below);
	showGoods(player.goods);

	UITools::initListTap(shared_from_this(), list, [tap = player.tap, who = player.who, far = player.far] {
		if (tap) return tap();
		the<RoleController>().showPlayer(who, far);
	});
}

void PlayerRow::setOwn(Ranked own) {
	const auto* role = mainRole();
	setVisible(role != nullptr);
	if (!role) return;
	own.who = role->key;
	own.job = role->job;
	std::tie(own.turn, own.level) = std::tie(role->turn, role->turn_lv);
	std::tie(own.name, own.guild) = std::tie(role->name, role->guild_name);
	setInfo(own);
}

void PlayerRow::showGoods(const std::vector<BaseGoods>& goods) {
	auto cells = find("goods");
	cells->removeChildren();
	constexpr float scale = 0.72f;
	for (size_t i = 0; i < goods.size(); ++i) {
		auto cell = make<GoodsItem>();
		cell->setBaseGoodsInfo(goods[i]);
		cell->setInfo(true);
		cell->setScale(scale);
		cell->setPosition(size().width - goodsEnd - goodsApart * static_cast<float>(goods.size() - 1 - i),
		                  size().height / 2);
		cells->add(cell);
	}
}

} // namespace mirevale
