#include "modules/skill/SkillController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagEvents.h"
#include "modules/bag/BagUtils.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/RoleEvents.h"
#include "modules/role/levels.h"
#include "modules/skill/SkillEvents.h"
#include "modules/skill/SkillLearnView.h"
#include "modules/skill/SkillRaisedView.h"
#include "modules/skill/SkillStudyView.h"
#include "modules/skill/SkillUtils.h"
#include "modules/skill/SkillView.h"

namespace mirevale::skill {

namespace {

enum Result { Done = 1, NoChips = 2, NoInscription = 3, NoCoins = 4, NoDiamonds = 5, TooFew = 6 };

void refreshBag() { bag::BagController::getInstance().request15001(LOCATION_BAG); }

} // namespace

SkillController::SkillController() {
	RegisterProtocal(14000, &SkillController::response14000);
	RegisterProtocal(14001, &SkillController::response14001);
	RegisterProtocal(14002, &SkillController::response14002);
	RegisterProtocal(14003, &SkillController::response14003);
	RegisterProtocal(14004, &SkillController::response14004);
	RegisterProtocal(14005, &SkillController::response14005);
	RegisterProtocal(14006, &SkillController::response14006);
	the<Features>().announce("skill", [this](int place) {
		if (place == UITools::skillStudy)
			openStudyView();
		else
			onEnter();
	});
	// Each time: a new day brings free draws.
	listen(HOME_OPENED, [this](bool) { getInscriptionData(); });
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] { updateSignTip(); });
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		if (location == LOCATION_BAG) updateSignTip();
	});
}

void SkillController::onReconnect() {
	getSkillInfo();
	getInscriptionData();
}

void SkillController::onEnter() {
	if (!role::hasReached(libraryGate)) return;
	open<SkillView>();
	getSkillInfo();
	getInscriptionData();
}

void SkillController::openStudyView() {
	if (role::ownLevel() < studyGate) return refuse(skill_lang["content21"]);
	open<SkillStudyView>();
}

void SkillController::openLearnView(int inscription) {
	int skill = model.current(skillOf(inscription));
	if (skill == 0) return getSkillInfo();
	if (!Config::Skill.find(getNextSkill(skill))) return refuse(skill_lang["content25"]);
	open<SkillLearnView>(skill);
}

void SkillController::buyInscription(int kind) {
	if (!SendFmtToGame<"c">(14003, kind)) return;
	drawRequest = the<GameNet>().latestRequest();
	priceUnknown = true;
}

void SkillController::exchange(int skill) {
	if (SendFmtToGame<"i">(14006, skill)) exchanges.add(skill);
}

void SkillController::sendItems(int messageId, const std::vector<int>& inscriptions) {
	std::vector<int> ids;
	for (int type : inscriptions)
		if (const auto* item = bag::BagUtils::findInBag(type)) ids.push_back(item->key.id);
	MessageWriter message(messageId);
	the<GameNet>().SendToGame(message.list<"i">(ids));
}

bool SkillController::granted(std::initializer_list<UITools::Lack> leads) {
	// Also after a refusal: an earlier request, whose answer was lost, may have taken what the player still sees.
	refreshBag();
	int code = ReadFmt<"c">();
	auto lack = code == NoCoins ? UITools::Coins : code == NoDiamonds ? UITools::Diamonds : UITools::SkillBooks;
	bool lacking = code == NoInscription || code == NoCoins || code == NoDiamonds || code == TooFew;
	// Nobody is sent to a machine that isn't open yet.
	if (lack == UITools::SkillBooks && role::ownLevel() < studyGate) lacking = false;
	if (lacking && std::ranges::find(leads, lack) != leads.end()) UITools::showLeader(lack);
	if (code != Done) refuse(skill_lang.result(code));
	return code == Done;
}

void SkillController::response14000() {
	auto groups = the<GameNet>().message().list([this] {
		int element = ReadFmt<"c">();
		std::vector<int> skills;
		// The level stands in the id, too.
		for (auto [id, level, status] : ReadList<"icc">())
			if (const auto* row = Config::Skill.find(id); row && row->element() == element) skills.push_back(id);
		return std::pair(element, std::move(skills));
	});
	int former = 0;
	for (auto& [element, skills] : groups) {
		for (int skill : skills)
			if (int before = model.current(skill); before != 0 && skill == getNextSkill(before)) former = before;
		model.skillKindList[element] = std::move(skills);
	}
	updateSignTip();
	fire(SKILL_LIST);
	if (former != 0 && std::exchange(raised, false)) open<SkillRaisedView>(former);
}

void SkillController::response14001() {
	getSkillInfo();
	if (granted({UITools::SkillBooks, UITools::Coins, UITools::Diamonds})) raised = true;
}

void SkillController::response14002() {
	auto [freeCount, chips, price1, price2] = ReadFmt<"ciii">();
	model.studyInfo = {freeCount, price1, price2};
	model.chipCount = chips;
	if (!the<GameNet>().isWaiting(drawRequest - 1, drawRequest)) priceUnknown = false;
	updateSignTip();
	fire(STUDY_INFO);
	fire(CHIPS_CHANGED, 0);
}

void SkillController::response14003() {
	getInscriptionData();
	if (!granted()) return;
	DrawResult result;
	ReadFmt<"c">();
	for (auto [first, second, third, type] : ReadList<"ccci">())
		result.itemList.push_back({first, second, third, type});
	result.extralID = ReadFmt<"i">();
	fire(INSCRIPTION_DRAWN, result);
}

void SkillController::response14004() {
	if (!granted({UITools::Coins, UITools::Diamonds})) return;
	auto [made, chips] = ReadFmt<"ii">();
	setChips(chips);
	fire(INSCRIPTION_MERGED, made);
}

void SkillController::response14005() {
	if (granted()) setChips(ReadFmt<"i">());
}

void SkillController::response14006() {
	auto skill = exchanges.take();
	int code = ReadFmt<"c">();
	if (code != Done) return refuse(code == NoChips ? skill_lang["content23"] : skill_lang.result(code));
	int chips = ReadFmt<"i">();
	if (skill) fire(INSCRIPTION_EXCHANGED, inscriptionOf(*skill));
	setChips(chips);
	refreshBag();
}

void SkillController::setChips(int count) {
	int64_t more = static_cast<int64_t>(count) - std::exchange(model.chipCount, count);
	if (more > 0) tell(formatText(skill_lang["content24"], more));
	fire(CHIPS_CHANGED, static_cast<int>(std::clamp<int64_t>(more, INT_MIN, INT_MAX)));
}

bool SkillController::isHaveInscript(int skill) {
	return bag::BagUtils::findInBag(inscriptionOf(getNextSkill(skill))) != nullptr;
}

bool SkillController::isCanLearnedBySkillID(int skill) {
	return Config::Skill[skill].lv <= role::ownLevel() && isHaveInscript(skill);
}

bool SkillController::isCanLearnedByKind(int element) const {
	auto group = model.skillKindList.find(element);
	return group != model.skillKindList.end() && std::ranges::any_of(group->second, isCanLearnedBySkillID);
}

void SkillController::updateSignTip() {
	auto& marks = the<Marks>();
	bool any = false;
	for (int element = 1; element <= elements; ++element) {
		bool can = isCanLearnedByKind(element);
		marks.light(fmt::format("skill_type{}", element), can);
		any = any || can;
	}
	bool free = role::ownLevel() >= studyGate && model.studyInfo && model.studyInfo->freeCount > 0;
	marks.light("free_buy", free);
	marks.light("act_id_skillMainBtn", any || free);
	fire(GlobalEventType::UPDATE_SKILL_DO, any || free);
}

} // namespace mirevale::skill
