#include "modules/challenges/teamBattle/PandemoniumTeam.h"

#include "engine/scene/Label.h"
#include "modules/challenges/teamBattle/teamBattle_lang.h"
#include "pieces/PetItem.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"
#include "player/other_lang.h"
#include "ui/ColorUtils.h"

namespace mirevale::teamBattle {

PandemoniumTeam::PandemoniumTeam()
    : PopupView("teamBattle/PandemoniumTeam.xml")
    , team(
          25006, [this](MessageWriter& out) { out.write<"i">(id); }, teamBattle_lang, "error")
    , rows(find<ScrollView>("members"), "teamBattle/PandemoniumTeamItem.xml", {.gap = {0, 6}}) {
	onTap("refreshBtn", [this] { team.ask(); });
	shows(team, [this](const TeamVo& now) {
		show(now);
		constexpr int fine = 1;
		if (now.result != fine) team.refuse(now.result);
	});
}

void PandemoniumTeam::setInfo(int newTeam, bool newManages) {
	id = newTeam;
	manages = newManages;
	team.forget();
	show({});
	setText("total", "");
}

void PandemoniumTeam::show(const TeamVo& now) {
	const auto* leader = now.leader();
	setText("title", formatText(teamBattle_lang["content12"],
	                            leader ? leader->name : std::string(teamBattle_lang["content19"])));
	setText("total", formatText(teamBattle_lang["content11"], now.power) + fmt::format("（{}/5）", now.members.size()));
	const bool leads = manages && leader && isOwn(leader->key);
	rows.show(now.members.size(), [&](Node& row, size_t place) {
		showMember(row, now.members[place], leads && now.members[place].is_leader != 1);
	});
}

void PandemoniumTeam::showMember(Node& row, const MemberVo& member, bool removable) {
	row.find<Label>("name")->setText(member.name);
	auto level = row.find<Label>("level");
	level->setText(member.turn > 0 ? fmt::format("{}{}{}{}", member.turn, other_lang["otherContent1"], member.turn_lv,
	                                             other_lang["otherContent2"])
	                               : fmt::format("Lv.{}", member.turn_lv));
	level->setColor(ColorUtils::getRgbaColor(member.turn + 1));
	row.find<Label>("power")->setText(formatText(teamBattle_lang["content13"], member.fight_num));
	row.find<Picture>("head")->setPath(RoleUtils::headOf(member.job));

	auto pets = row.find("pets");
	pets->removeChildren();
	constexpr size_t most = 6;
	for (size_t i = 0; i < std::min(member.pets.size(), most); ++i) {
		auto [type, star] = member.pets[i];
		auto cell = make<PetItem>();
		cell->setPet(type);
		cell->setSkillColor(std::min(star, 6));
		cell->setScale(0.6f);
		cell->setPosition(32 + 66 * static_cast<float>(i), 32);
		pets->add(cell);
	}

	auto list = find("members");
	UITools::initListTap(row.find("touch"), list, [member] { the<RoleController>().showPlayer(member.key); });
	row.find("removeBtn")->setVisible(removable);
	UITools::initListTap(row.find("removeBtn"), list, [this, member] {
		team.order({.message = MessageWriter(25007).write<"k">(member.key), .question = [](const TeamVo&) {
			            return AlertRequest{.content = std::string(teamBattle_lang["content18"])};
		            }});
	});
}

} // namespace mirevale::teamBattle
