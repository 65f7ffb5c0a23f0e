#include "modules/contests/arena/ArenaItem.h"

#include "engine/ui/Layouts.h"
#include "language/formatText.h"
#include "modules/contests/arena/ArenaController.h"
#include "modules/contests/arena/arena_lang.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/levelText.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/SecondTap.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"

namespace mirevale::arena {

using ColorUtils::formatRichText;

namespace {
void showPicture(Picture& picture, const char* path, int number) {
	picture.setVisible(number > 0);
	if (number > 0) picture.setPath(fmt::format("{}{}.png", path, number));
}
} // namespace

ArenaItem::ArenaItem(const Ref<Node>& list) {
	setAnchor({0.5f, 0.5f});
	fillWith(*this, loadLayout("arena/arenaItem.xml"));
	find("fightBtn")->setVisible(list != nullptr);
	find("nightly")->setVisible(!list);
	if (!list) {
		find<Picture>("row")->setPath("commonUI/panel/row_selected.png");
		return;
	}
	UITools::initListTap(find("fightBtn"), list, [this] { the<ArenaController>().challenge(role); });
	UITools::initListTap(find("row"), list, [this] { the<RoleController>().showPlayer(role.who); });
}

void ArenaItem::initInfo(const ArenaRole& newRole) {
	// Another opponent may come under the finger, when somebody has taken the player's place.
	if (role.who && role.who != newRole.who) SecondTap::hasChanged(*find("fightBtn"));
	role = newRole;
	find<Picture>("head")->setPath(FashionUtils::getIconByType(role.fashion_type, role.job));
	showPicture(*find<Picture>("title"), "icon/title/title", role.title_id);
	showPicture(*find<Picture>("badge"), "icon/badge/badge", role.badge_id);

	find<RichLabel>("name")->setLabelString(richLevel(role.turn, role.turn_lv) +
	                                        formatRichText(Palette::White, "  " + role.name, 0, true));
	find<RichLabel>("place")->setLabelString(formatRichText(Palette::Blue, arena_lang["content1"]) +
	                                         formatRichText(Palette::Gold, role.rank) +
	                                         formatRichText(Palette::Blue, formatText("  %s", arena_lang["content2"])) +
	                                         formatRichText(Palette::Gold, role.fight_num));
	auto amount = [](const char* text, int number) {
		return formatRichText(Palette::Blue, arena_lang[text]) +
		       formatRichText(Palette::Green, formatText("*%s", number));
	};
	find<RichLabel>("award")->setLabelString(formatRichText(Palette::Purple, arena_lang["content3"]) +
	                                         amount("content4", role.award.gold) +
	                                         amount("content5", role.award.honor));
	find<RichLabel>("award2")->setLabelString(amount("content6", role.award.popu));
}

} // namespace mirevale::arena
