#include "modules/trainer/skill/SkillController.h"

#include "modules/trainer/skill/SkillLearnView.h"
#include "modules/trainer/skill/SkillRaisedView.h"
#include "modules/trainer/skill/SkillStudyView.h"
#include "modules/trainer/skill/SkillUtils.h"
#include "modules/trainer/skill/SkillView.h"
#include "player/BagController.h"
#include "player/BagUtils.h"
#include "player/RoleEvents.h"
#include "player/levels.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::skill {

namespace {

enum Result { Done = 1, NoInscription = 3, NoCoins = 4, NoDiamonds = 5, TooFew = 6 };

/// Whether a skill can be raised now.
bool canRaise(int skill) { return Config::Skill[skill].lv <= ownLevel() && isHaveInscript(skill); }

} // namespace

SkillController::SkillController() {
	the<Features>().announce("skill", [this](int place) {
		if (place == UITools::skillStudy)
			openStudyView();
		else
			onEnter();
	});
	listen(GlobalEventType::ROLE_ENTERED, [this] { library.ask(); });
	listen(HOME_SEEN, [this] { study.ask(); });
	follows(library, [this](const SkillLibrary&) { updateSignTip(); });
	follows(study, [this](const StudyInfo&) { updateSignTip(); });
	follows(the<BagController>().items, [this](const BagModel&) { updateSignTip(); });
}

void SkillController::onEnter() {
	open<SkillView>();
	study.ask();
}

void SkillController::openStudyView() {
	if (mayOpen("skill.study")) open<SkillStudyView>();
}

void SkillController::openLearnView(int inscription) {
	const int skill = skills().current(skillOf(inscription));
	if (skill == 0) return library.ask();
	if (!Config::Skill.find(getNextSkill(skill))) return refuse(skill_lang["content25"]);
	open<SkillLearnView>(skill);
}

void SkillController::raise(int skill) {
	library.order(
	    {.message = MessageWriter(14001).write<"i">(skill), .answered = [skill](MessageReader& answer, bool here) {
		     if (!granted(answer, {UITools::SkillBooks, UITools::Coins, UITools::Diamonds})) return;
		     if (here) return void(open<SkillRaisedView>(skill));
		     const auto& now = Config::Skill[getNextSkill(skill)];
		     tell(fmt::format("{}升到了{}级", now.name, now.grade()));
	     }});
}

void SkillController::setChips(int count) {
	const int64_t more = int64_t{count} - study.orEmpty().chips;
	study.change([count](StudyInfo& now) { now.chips = count; });
	if (study && more > 0) tell(formatText(skill_lang["content24"], more));
}

void SkillController::updateSignTip() {
	auto& marks = the<Marks>();
	for (int element = 1; element <= elements; ++element) {
		const auto group = skills().elements.find(element);
		const bool can = group != skills().elements.end() && std::ranges::any_of(group->second, canRaise);
		marks.light(fmt::format("skill.element{}", element), can);
	}
	marks.light("skill.study", isFeatureOpen("skill.study") && study.orEmpty().freeCount > 0);
}

bool granted(MessageReader& answer, std::initializer_list<UITools::Lack> leads) {
	// However soon the next press comes, it takes what is left.
	the<BagController>().items.ask();
	const int code = answer.read<"c">();
	if (code == Done) return true;
	the<SkillController>().library.refuse(code);
	const auto lack = code == NoCoins ? UITools::Coins : code == NoDiamonds ? UITools::Diamonds : UITools::SkillBooks;
	const bool lacking = code == NoInscription || code == NoCoins || code == NoDiamonds || code == TooFew;
	// Nobody is sent to a machine that isn't open yet.
	if (lack == UITools::SkillBooks && !isFeatureOpen("skill.study")) return false;
	if (lacking && std::ranges::find(leads, lack) != leads.end()) UITools::showLeader(lack);
	return false;
}

bool isHaveInscript(int skill) { return BagUtils::findInBag(inscriptionOf(getNextSkill(skill))) != nullptr; }

} // namespace mirevale::skill
