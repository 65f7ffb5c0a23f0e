/*
 * Shows the team that BattleController holds, and draws it anew on entering and at each
 * BATTLE_TEAM. The refresh button and the removal of a member only send requests; the rows change
 * when the reply has replaced the model.
 */
#include "modules/teamBattle/PandemoniumTeam.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "engine/scene/Label.h"
#include "language/Texts.h"
#include "modules/pet/PetItem.h"
#include "modules/role/RoleController.h"
#include "modules/teamBattle/BattleController.h"
#include "modules/teamBattle/BattleEvents.h"

namespace mirevale::teamBattle {

PandemoniumTeam::PandemoniumTeam()
    : PopupView("teambattle/PandemoniumTeam.xml")
    , rows(find<ScrollView>("members"), "teambattle/PandemoniumTeamItem.xml", {.gap = {0, 6}}) {
	onTap("refreshBtn", [] { the<BattleController>().refreshTeam(); });
	listen(BATTLE_TEAM, [this] { setInfo(); });
}

void PandemoniumTeam::onEnter() {
	PopupView::onEnter();
	setInfo();
}

void PandemoniumTeam::setInfo() {
	const auto& model = the<BattleController>().model;
	const auto& team = model.team;
	// The controller sorts the leader to the front, so looking at the first member is enough; an
	// empty or leaderless team gets a substitute text in the title.
	const bool led = !team.empty() && team[0].is_leader == 1;
	setText("title", formatText(battle_lang["content12"], led ? team[0].name : std::string(battle_lang["content19"])));
	setText("total", formatText(battle_lang["content11"], model.fight_num) + fmt::format("（{}/5）", team.size()));
	rows.show(team.size(), [&](Node& row, size_t place) { showMember(row, team[place]); });
}

void PandemoniumTeam::showMember(Node& row, const MemberVo& member) {
	row.find<Label>("name")->setText(member.name);
	auto level = row.find<Label>("level");
	level->setText(member.turn > 0 ? fmt::format("{}{}{}{}", member.turn, other_lang["otherContent1"], member.turn_lv,
	                                             other_lang["otherContent2"])
	                               : fmt::format("Lv.{}", member.turn_lv));
	// The palette number follows the turn: turn 0 takes colour 1, turn 2 takes colour 3.
	level->setColor(ColorUtils::getRgbaColor(member.turn + 1));
	row.find<Label>("power")->setText(formatText(battle_lang["content13"], member.fight_num));
	// Keeps the path within role1.png to role3.png; a job of 5 would show role3.png.
	row.find<Picture>("head")->setPath(fmt::format("icon/head/role/role{}.png", std::clamp(member.job, 1, 3)));

	auto pets = row.find("pets");
	// The row may have been filled before, and its old pets would stay beneath the new ones.
	pets->removeChildren();
	constexpr size_t most = 6;
	for (size_t i = 0; i < std::min(member.pets.size(), most); ++i) {
		auto [type, star] = member.pets[i];
		auto cell = make<pet::PetItem>();
		cell->setPet(type);
		cell->setSkillColor(std::min(star, 6));
		cell->setScale(0.6f);
		// Cells stand 66 apart: the first at 32, the second at 98, the sixth and last at 362.
		cell->setPosition(32 + 66 * static_cast<float>(i), 32);
		pets->add(cell);
	}

	auto list = find("members");
	// The member is captured by value, because the next team reply replaces the vector that the
	// reference points into while this tap handler can still be called.
	UITools::initListTap(row.find("touch"), list,
	                     [member] { role::RoleController::getInstance().request13004(member.key); });
	// The leader's own row never gets the button, even when the player manages the team.
	row.find("removeBtn")->setVisible(the<BattleController>().model.manages && member.is_leader != 1);
	UITools::initListTap(row.find("removeBtn"), list, [member] {
		// The question can stay open while a new team arrives, so the answer holds its own copy
		// and removes the member who was tapped.
		Alert::getInstance().showAlert({.content = std::string(battle_lang["content18"]),
		                                .confirm = [member] { the<BattleController>().request25007(member); }});
	});
}

} // namespace mirevale::teamBattle
