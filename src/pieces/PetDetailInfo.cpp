#include "pieces/PetDetailInfo.h"

#include "config/Elves.h"
#include "config/Talent.h"
#include "engine/ui/ScrollList.h"
#include "player/GoodsUtils.h"
#include "player/PetUtils.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"

namespace mirevale {

PetDetailInfo::PetDetailInfo()
    : PopupView("pet/petDetailInfo.xml") {}

void PetDetailInfo::setInfo(const PetVo& pet) {
	constexpr int quiet = Palette::Mist;
	auto list = find<ScrollList>("list");
	list->removeChildren();
	list->scrollToStart();
	auto run = [](int color, const TextValue& text, int size = 0) {
		return ColorUtils::formatRichText(color, text, size);
	};
	auto add = [&](const std::string& markup) {
		auto line = RichLabel::create({.text = markup, .fontSize = 22, .dimensions = {480, 0}});
		line->setDimensions({480, line->getLabelHeight()});
		list->add(line);
	};

	add(run(PetUtils::starColor(pet.pet_star), fmt::format("Lv{} {}", pet.pet_lv, pet.title()), 30));
	add(run(Palette::Orange, fmt::format("战力：{}", pet.fight_num)));
	constexpr const char* leanings[] = {"高攻低防", "低攻高防", "攻防均衡"};
	const auto* species = Config::Elves.find(pet.pet_typeId);
	add(run(Palette::Red,
	        fmt::format("属性偏向：{}", leanings[species ? std::clamp(species->attr_type, 1, 3) - 1 : 0])));
	add(run(Palette::White, " "));

	add(run(Palette::White, "战斗属性", 28) + run(Palette::White, "(基础+徽章+契约+符石+训练师)", 20));
	auto part = [](const std::map<int, int>& parts, int attribute) {
		auto found = parts.find(attribute);
		return found == parts.end() ? 0 : found->second;
	};
	constexpr std::pair<const char*, int> lines[] = {{"生命：", 5},  {"魔法：", 6},  {"攻击：", 7},  {"防御：", 8},
	                                                 {"速度：", 15}, {"物抗：", 13}, {"法抗：", 14}, {"命中：", 9},
	                                                 {"闪避：", 10}, {"暴击：", 11}, {"韧性：", 12}};
	for (auto [name, attribute] : lines)
		add(run(Palette::Purple, name) + run(Palette::Green, pet.prop(attribute)) +
		    run(quiet, fmt::format(" ({}+{}+{}+{}+{})", part(pet.base_prop, attribute), part(pet.jewel_prop, attribute),
		                           part(pet.magic_prop, attribute), part(pet.stone_prop, attribute),
		                           part(pet.trainer_prop, attribute))));
	add(run(Palette::White, " "));

	add(run(Palette::White, "神器属性", 28) + run(Palette::White, "(战斗中自动生效)", 20));
	for (auto [attribute, percent] : pet.god_prop) {
		auto name = GoodsUtils::GoodsPropArr[attribute];
		add(run(Palette::Red, fmt::format("{} +{}%", name.empty() ? "--" : name, percent)));
	}
	add(run(Palette::White, " "));
	add(run(Palette::White, "训练师天赋", 28) + run(Palette::White, "(战斗中自动生效)", 20));
	for (int id : pet.trainerGift_prop) add(run(Palette::Green, Config::Talent[id].desc));
}

} // namespace mirevale
