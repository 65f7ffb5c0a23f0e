/*
 * Explains the main role's attributes in a scrolling list of coloured lines. explain() turns the
 * role into markup, with helpers for the effects of base attributes and for the share that a
 * resistance keeps off. initInfo() makes a label of each line, and does so anew at each opening.
 */
#include "modules/unopened/DetailInfo.h"

#include "engine/ui/ScrollList.h"
#include "player/GoodsUtils.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"
#include "player/role_lang.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

namespace mirevale::figure {

namespace {
std::string run(int color, const TextValue& text, int size = 0) {
	return ColorUtils::formatRichText(color, text, size);
}

/// What an attribute gives: "［物抗+101 命中+141］".
using Effects = std::vector<std::pair<const char*, int>>;
std::string effectsText(const Effects& effects) {
	std::string text;
	// An empty text marks the first effect, which opens the bracket; later ones are set apart by a
	// space.
	for (auto [name, value] : effects)
		text += run(Palette::Purple, (text.empty() ? "［" : " ") + std::string(name)) +
		        run(Palette::Green, fmt::format("+{}", value));
	return text + run(Palette::Purple, "］");
}

/// The damage that a resistance keeps off, in per cent, against somebody of the own level.
int reduction(int resistance, int level) {
	// Resistance 500 at level 50 gives 500 / 1000 * 50 = 25. With a level above 0 the result stays
	// below 50, however high the resistance. The test avoids a division by zero.
	double whole = resistance + 10.0 * level;
	return whole > 0 ? static_cast<int>(resistance / whole * 50) : 0;
}

/// What strength, agility and spirit give. A job's main attribute, the one of its number, also gives defence and
/// attack.
std::array<Effects, 3> baseEffects(const RoleVo& role) {
	int str = role.str, agi = role.agi, spirit = role.intelligence;
	// Job 1 turns 100 strength into 140 hit, and job 2 turns 100 agility into 70 dodge; other jobs
	// get the plain value. The products are made in 64 bits, since a large attribute times 14
	// could overflow an int.
	std::array<Effects, 3> effects = {
	    {{{"物抗", str}, {"命中", role.job == 1 ? static_cast<int>(int64_t(str) * 14 / 10) : str}},
	     {{"暴击", agi / 2}, {"闪避", role.job == 2 ? static_cast<int>(int64_t(agi) * 7 / 10) : agi}},
	     {{"法抗", spirit}, {"魔法值", spirit}}}};
	// The job is used as an index without a check, so callers must make sure that it is 1 to 3.
	int main = std::array{str, agi, spirit}[static_cast<size_t>(role.job - 1)];
	auto& own = effects[static_cast<size_t>(role.job - 1)];
	// Half is rounded down: a main attribute of 101 adds 50 defence and 101 attack.
	own.push_back({"防御", main / 2});
	own.push_back({"攻击", main});
	return effects;
}

std::vector<std::string> explain(const RoleVo& role) {
	std::vector<std::string> lines;
	auto add = [&](const char* name, int value, const std::string& effect = "") {
		lines.push_back(run(Palette::Purple, name) + run(Palette::Green, value) + effect);
	};
	auto note = [](const std::string& text) { return run(Palette::Purple, "［" + text + "］", 20); };

	std::string level = role.turn > 0 ? RoleUtils::formatTurnLevel(role) : RoleUtils::formatLevelString(role.level);
	// The colour climbs by one with each rebirth and stops at red, so high turns don't run past
	// it; before the first rebirth it is blue.
	lines.push_back(run(role.turn > 0 ? std::min(role.turn + 1, int(Palette::Red)) : Palette::Blue,
	                    fmt::format("{} {}［{}］", level, role.name, role_lang.list("jobType")[role.job]), 26));
	lines.push_back(run(Palette::Orange, fmt::format("战力：{}", role.fight_num)));
	lines.push_back(run(Palette::Purple, "属性：总属性值（效果）"));
	lines.push_back(run(Palette::White, " "));
	lines.push_back(run(Palette::White, "基础属性", 28));
	// Any other job has no main attribute, so these three lines are left out.
	if (role.job >= 1 && role.job <= 3) {
		auto effects = baseEffects(role);
		add("力量：", role.str, effectsText(effects[0]));
		add("敏捷：", role.agi, effectsText(effects[1]));
		add("灵力：", role.intelligence, effectsText(effects[2]));
	}
	add("体质：", role.sta, effectsText({{"HP", role.sta}, {"韧性", role.sta}}));
	add("生命值：", role.hp_max);
	add("魔法值：", role.mp_max);
	lines.push_back(run(Palette::White, " "));

	// The heading names the role's own level because the percentages below are worked out against
	// that level.
	lines.push_back(run(Palette::White, "战斗属性", 28) +
	                run(Palette::Gold, fmt::format("［对{}级敌人的效果］", role.level)));
	add("攻击：", role.att);
	add("防御：", role.def, note("减少部分受到的攻击"));
	add("物理抗性：", role.a_def, note(fmt::format("减少{}%受到的物理攻击", reduction(role.a_def, role.level))));
	add("魔法抗性：", role.m_def, note(fmt::format("减少{}%受到的魔法攻击", reduction(role.m_def, role.level))));
	add("暴击：", role.crit, note("普通攻击及攻击性技能有概率造成180%暴击攻击，数值越大，造成暴击的概率越高"));
	add("命中：", role.hit, note("提升攻击命中率"));
	add("闪避：", role.dot, note("提升被普通攻击躲闪率"));
	add("坚韧：", role.ten, note("降低被暴击概率"));
	lines.push_back(run(Palette::White, " "));

	lines.push_back(run(Palette::White, "神器属性", 28));
	for (auto [property, percent] : role.god_prop) {
		auto name = GoodsUtils::GoodsPropArr[property];
		// A property without a name still gets its line, as "--". The number drops trailing zeros:
		// 2.5 stays, 3.0 becomes 3.
		lines.push_back(run(Palette::Red, fmt::format("{} +{:g}%", name.empty() ? "--" : name, percent)));
	}
	return lines;
}

} // namespace

DetailInfo::DetailInfo()
    : PopupView("pet/petDetailInfo.xml") {}

void DetailInfo::onEnter() {
	PopupView::onEnter();
	initInfo();
}

void DetailInfo::initInfo() {
	const auto* role = mainRole();
	if (!role) return;
	auto list = find<ScrollList>("list");
	// The view can be opened repeatedly, so the earlier lines go first.
	list->removeChildren();
	list->scrollToStart();
	for (const auto& markup : explain(*role)) {
		auto line = RichLabel::create({.text = markup, .fontSize = 22, .dimensions = {480, 0}});
		// The height of the wrapped text is known only once the label exists, so it is set
		// afterwards, before the list takes the line.
		line->setDimensions({480, line->getLabelHeight()});
		list->add(line);
	}
}

} // namespace mirevale::figure
