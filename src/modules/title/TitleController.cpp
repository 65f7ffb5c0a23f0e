/*
 * Holds the titles and badges the server sends and passes on the player's choices. Both kinds
 * share one path: the messages differ in number, and a Kind picks the list to fill. A choice or a
 * notice of change doesn't touch the lists itself but asks for them again, and the views hear of
 * the answer through events.
 */
#include "modules/title/TitleController.h"

#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"
#include "modules/title/CrossTitleView.h"
#include "modules/title/TitleView.h"

namespace mirevale::title {

namespace {

void tellOf(std::string_view text, std::string_view name, bool won) {
	constexpr int green = 2, red = 6;
	tell({MessageRow{formatText(text, name), ColorUtils::getRgbaColor(won ? green : red)}});
	// The sound belongs to winning; a loss is only told in words.
	if (won) the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace

TitleController::TitleController() {
	RegisterProtocal(33000, &TitleController::response33000);
	RegisterProtocal(33001, &TitleController::response33001);
	RegisterProtocal(33002, &TitleController::response33002);
	RegisterProtocal(33100, &TitleController::response33100);
	RegisterProtocal(33101, &TitleController::response33101);
	RegisterProtocal(33102, &TitleController::response33102);
	RegisterProtocal(30374, &TitleController::response30374);
	the<Features>().announce("title", [](int) { open<TitleView>(); });
}

void TitleController::openCrossTitle() { open<CrossTitleView>(); }

void TitleController::readList(Kind kind) {
	TitleList titles;
	// Each entry has to be read to its end, bonuses included, because the next one starts right
	// behind it.
	titles.list = the<GameNet>().message().list([&] {
		TitleVo one;
		std::tie(one.type, one.name, one.desc, one.is_dress, one.is_open) = ReadFmt<"csscc">();
		for (auto [type, num] : ReadList<"ci">()) one.prop.push_back({type, num});
		// Only badges carry this number; reading it for titles would shift all that follows.
		if (kind == Badges) one.percent = ReadFmt<"i">();
		return one;
	});
	for (const auto& one : titles.list) {
		if (one.is_dress) titles.dress = one.type;
		if (!one.is_open) continue;
		++titles.opennum;
		// Noted for both kinds in one set, so the kind is part of the entry: title 3 and badge 3
		// are different things.
		openList.emplace(kind, one.type);
	}
	// False sorts before true, so what was won comes first, by number: with 5 and 9 won and 2 not,
	// the order is 5, 9, 2.
	std::ranges::sort(titles.list, {}, [](const TitleVo& one) { return std::pair(!one.is_open, one.type); });
	(kind == Titles ? model.titleVo : model.badgeVo) = std::move(titles);
	// Fired after the list is in the model, since listeners read it from there.
	fire(TITLE_LIST, kind);
}

void TitleController::worn(Kind kind) {
	// After a refusal the lists stay as they are, for nothing was changed in advance.
	if (!succeeded(title_lang, kind == Titles ? "error" : "error2")) return;
	the<AudioManager>().playEffect("sounds/equip.ogg");
	// The new list brings the worn mark and the worn type from the server.
	request33000(kind);
	// Both the pets and the trainer are others now.
	pet::PetController::getInstance().request50001();
	role::RoleController::getInstance().request13001();
}

void TitleController::response33002() {
	auto [state, type] = ReadFmt<"cc">();
	mark(Titles, type);
	the<Marks>().light("title_new", state != 0);
	tellOf(title_lang[state != 0 ? "content9" : "content8"], title_lang.list("name")[type], state != 0);
	refreshList(Titles);
	pet::PetController::getInstance().request50001();
	// Who wore a title that is lost wears none.
	const auto* role = role::mainRole();
	if (state == 0 && role && role->title_type == type) role::RoleController::getInstance().request13001();
}

void TitleController::response33102() {
	auto [state, type] = ReadFmt<"cc">();
	mark(Badges, type);
	// Only state 1 is told to the player; other states just renew the data.
	if (state == 1) tellOf(title_lang["content11"], title_lang.list("badgeName")[type], true);
	refreshList(Badges);
	pet::PetController::getInstance().request50001();
}

void TitleController::refreshList(Kind kind) {
	// A closed view needs no answer now, as it asks for both lists when it is entered.
	if (const auto* view = Singletons::current().find<TitleView>(); view && view->isShown()) request33000(kind);
}

void TitleController::mark(Kind kind, int type) {
	// A title that was lost is worth a look too.
	if (!openList.contains({kind, type})) the<Marks>().light("role_title_new");
}

void TitleController::response30374() {
	auto titles = the<GameNet>().message().list([&] {
		CrossTitleVo one;
		std::string unused;
		// The seventh field is read only to reach the one behind it.
		std::tie(one.title_id, one.who, one.job, one.name, one.desc, one.badge_id, unused, one.fashion_type) =
		    ReadFmt<"ckcsscsc">();
		return one;
	});
	// Holders of the same title keep the order they were sent in.
	std::ranges::stable_sort(titles, {}, &CrossTitleVo::title_id);
	model.crossTitles = std::move(titles);
	fire(CROSS_TITLES);
}

} // namespace mirevale::title
