#include "modules/items/equip/WashInfo.h"

#include "engine/scene/Label.h"
#include "player/GoodsUtils.h"
#include "ui/ColorUtils.h"

namespace mirevale::equip {

namespace {
constexpr float lineHeight = 38, boxWidth = 44;
} // namespace

WashInfo::WashInfo() { setAnchor({0, 1}); }

void WashInfo::setHint(std::string text) {
	hint = std::move(text);
	setWashInfo({});
}

void WashInfo::setWashInfo(const std::vector<WashLine>& lines) {
	removeChildren();
	boxes.clear();
	float height = lineHeight * static_cast<float>(lines.size());
	setSize({240, height});
	if (lines.empty() && !hint.empty()) {
		constexpr Color quiet{140, 190, 214};
		auto text = make<Label>(hint, 20, quiet);
		text->setAnchor({0, 1});
		text->setPosition(0, -lineHeight / 2);
		add(text);
	}
	float y = height - lineHeight / 2;
	for (const auto& line : lines) {
		auto text = make<Label>(fmt::format("{}+{}", GoodsUtils::GoodsPropArr[line.id], line.value), 22,
		                        ColorUtils::getRgbaColor(std::max(1, line.third)));
		text->setAnchor({0, 0.5f});
		text->setPosition(locks ? boxWidth : 0, y);
		add(text);
		if (locks) {
			auto box = make<CheckBox>("commonUI/newres/tip_box.png", "commonUI/newres/lock3.png");
			box->setScale(0.8f);
			box->setPosition(boxWidth / 2 - 4, y);
			box->setChecked(line.locked);
			add(box);
			boxes.emplace_back(box, WashLock{line.fourth, line.id});
		}
		y -= lineHeight;
	}
}

std::vector<WashLock> WashInfo::locked() const {
	std::vector<WashLock> result;
	for (const auto& [box, lock] : boxes)
		if (box->checked()) result.push_back(lock);
	return result;
}

std::vector<WashLine> washLines(const GoodsVo& piece) {
	std::vector<WashLine> lines;
	if (auto found = piece.prop_array.find(GoodsVo::Wash); found != piece.prop_array.end())
		for (const auto& line : found->second) lines.push_back({line});
	return lines;
}

int washScore(const std::vector<WashLine>& lines) {
	return GoodsUtils::getFightNumByPro({{GoodsVo::Wash, {lines.begin(), lines.end()}}});
}

} // namespace mirevale::equip
