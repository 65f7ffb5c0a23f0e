#include "modules/talent/TalentController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "language/Texts.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"
#include "modules/talent/TalentView.h"

namespace mirevale::talent {

TalentController::TalentController() {
	RegisterProtocal(51000, &TalentController::response51000);
	RegisterProtocal(51001, &TalentController::response51001);
	RegisterProtocal(51002, &TalentController::response51001);
	RegisterProtocal(51010, &TalentController::response51010);
	RegisterProtocal(38011, &TalentController::response51010);
	the<Features>().announce("talent", [](int) { open<TalentView>(TalentView::Own); });
	the<Features>().announce("othersTalent", [](int) { open<TalentView>(TalentView::Others); });
	listen(HOME_OPENED, [this](bool) { request51000(); });
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] { request51000(); });
}

void TalentController::request51000() { AskGame(51000); }

void TalentController::request51001(int talent) {
	if (SendFmtToGame<"i">(51001, talent)) latest = the<GameNet>().latestRequest();
}

void TalentController::request51002() {
	if (SendFmtToGame(51002)) latest = the<GameNet>().latestRequest();
}

void TalentController::response51000() {
	TalentTree tree;
	for (int count = ReadFmt<"h">(); count > 0; --count) {
		auto& page = tree.pages[ReadFmt<"c">()];
		for (auto [pos, id, lv, active, next, nextLevel, front, frontActive, frontPos, frontLevel] :
		     ReadList<"cicciciccc">())
			page[pos] = {pos, id, lv, active != 0, next, front, frontPos, frontActive != 0};
	}
	int unused = 0;
	std::tie(unused, tree.rest, tree.cost) = ReadFmt<"iii">();
	constexpr int needed = 60;
	const auto* role = role::mainRole();
	the<Marks>().light("talent_new", tree.rest > 0 && role && role->turn_lv >= needed);
	fire(SELF_TALENT, tree);
}

void TalentController::response51001() {
	// Who is refused may have missed what became of the tree.
	if (!succeeded(talent_lang)) return request51000();
	request51000();
	latest = the<GameNet>().latestRequest();
	// The trainer's talents make all pets stronger.
	pet::PetController::getInstance().request50001();
}

void TalentController::response51010() {
	TalentTree tree;
	for (int count = ReadFmt<"h">(); count > 0; --count) {
		auto& page = tree.pages[ReadFmt<"c">()];
		for (auto [pos, id, lv, active] : ReadList<"cicc">()) page[pos] = {pos, id, lv, active != 0};
	}
	int unused = 0;
	std::tie(unused, tree.rest) = ReadFmt<"ii">();
	fire(OTHERS_TALENT, tree);
}

} // namespace mirevale::talent
