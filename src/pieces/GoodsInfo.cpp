/*
 * Writes a description of an item line by line beside its cell. setGoodsInfo starts at the top;
 * write puts a label at the current depth, and endLine moves that depth on, so several writes
 * before an endLine share a line. The final depth gives the node its height. setBrief and the
 * layout side of setTextOnly are read while the text is built, so both should be set before the
 * item.
 */
#include "pieces/GoodsInfo.h"

#include "config/Equipment.h"
#include "pieces/goodsInfo_lang.h"
#include "pieces/goodsTips_lang.h"
#include "player/GoodsUtils.h"
#include "ui/ColorUtils.h"

namespace mirevale {

namespace {
constexpr float iconSize = 100, beside = 16, width = 500;
} // namespace

GoodsInfo::GoodsInfo()
    : cell(make<GoodsItem>())
    , texts(make<Node>()) {
	setAnchor({0, 1});
	add(cell);
	add(texts);
	setGoodsInfo(nullptr);
}

void GoodsInfo::setGoodsInfo(const GoodsVo* item) {
	texts->removeChildren();
	down = 0;
	cell->setGoodsInfo(item);
	// The cell may have put a costume's name below itself; here the name stands in the text.
	cell->setGoodsName("");
	if (item) {
		const auto& row = item->row();
		std::string name = row.fashion == 1
		                       ? row.goods_name
		                       : formatText(goodsInfo_lang["content1"], fmt::format("Lv.{}", row.lv), row.goods_name);
		if (item->upgrade_level > 0) name += fmt::format(" +{}", item->upgrade_level);
		write({name, row.color + 1}, 22, true);
		endLine(30);
		write({formatText(goodsInfo_lang["content4"], item->fight_num), Palette::Pink}, 20, true);
		endLine();
		writeGroup(*item, GoodsVo::Main);
		writeGroup(*item, GoodsVo::Wash);
		if (!brief) {
			writeGroup(*item, GoodsVo::God);
			writeGroup(*item, GoodsVo::GodActivation);
			writeRefined(item->refine_lv);
		}
	}
	// Name and score reach 30 + 26 = 56 down. With the cell the node is still 100 high, as the
	// icon needs that; as text only it is 56.
	const bool textOnly = !cell->visible();
	Size all{width, textOnly ? down : std::max(down, iconSize)};
	setSize(all);
	cell->setPosition(iconSize / 2, all.height - iconSize / 2);
	// The lines lie at negative heights below this point, so they hang from the upper edge
	// whatever the height turned out to be.
	texts->setPosition(textOnly ? 0 : iconSize + beside, all.height);
}

// Returns where the text ends, so that a further text can follow on the same line.
float GoodsInfo::write(const Line& line, float size, bool bold) {
	auto label = make<Label>(line.text, size, ColorUtils::getRgbaColor(line.colour));
	label->setBold(bold);
	// The space left to the right edge: for an indent of 20 it is 500 - 20 - 116 = 364 beside the
	// cell and 480 without it. Wider texts are fitted into a box of that width.
	const float room = width - line.x - (cell->visible() ? iconSize + beside : 0);
	if (label->size().width > room) {
		label->setBox({room, 0});
		label->setAlign(Align::Start);
		label->setFit(true);
	}
	label->setAnchor({0, 1});
	label->setPosition(line.x, -down);
	texts->add(label);
	return line.x + label->size().width;
}

void GoodsInfo::endLine(float height) { down += height; }

// A group that the item lacks writes nothing, not even its heading. GodActivation gets no heading,
// as setGoodsInfo writes it directly after the God group.
void GoodsInfo::writeGroup(const GoodsVo& item, GoodsVo::Group group) {
	auto found = item.prop_array.find(group);
	if (found == item.prop_array.end()) return;
	constexpr float indent = 20, column = 155;
	if (group == GoodsVo::God)
		write({formatText(goodsInfo_lang["content6"], item.god_lv), Palette::Red});
	else if (group != GoodsVo::GodActivation)
		write({std::string(GoodsUtils::GoodsPropTypeName[group]), Palette::Gold});
	if (group != GoodsVo::GodActivation) endLine();

	bool right = false;
	for (const auto& line : found->second) {
		std::string text = formatText("%s +%s", GoodsUtils::GoodsPropArr[line.id], line.value);
		switch (group) {
		case GoodsVo::Wash:
			// Two stand side by side.
			write({text, std::max<int>(line.third, Palette::White), right ? indent + column : indent});
			// Only the right one of a pair ends the line, and continue skips the endLine below.
			// Three properties fill one line and half of the next.
			if (right) endLine();
			right = !right;
			continue;
		case GoodsVo::God:
			write({text + "%", Palette::Red, indent});
			break;
		case GoodsVo::GodActivation: {
			// A third value of 1 picks the second state text and red; others get the first and
			// grey.
			auto state = goodsTips_lang.list("content5")[line.third == 1 ? 2 : 1];
			write({text + "%" + formatText(goodsTips_lang["content4"], line.fourth, state),
			       line.third == 1 ? Palette::Red : Palette::Grey, indent});
			break;
		}
		default:
			float end = write({text, Palette::White, indent});
			if (item.refine_lv > 0) {
				// The refinement's share of the value, cut down to a whole number: 255 with an
				// addition of 30 gives 76.
				auto more = static_cast<int>(line.value * Config::Sacred[item.refine_lv].addition / 100);
				write({formatText(goodsInfo_lang["sacred4"], more), Palette::Red, end + 15});
			}
		}
		endLine();
	}
	// Closes a line on which an odd number of wash properties left the right half empty.
	if (right) endLine();
}

void GoodsInfo::writeRefined(int level) {
	// A level without a row writes nothing. At the last level the row for the next one is missing,
	// so its preview is left out.
	const auto* row = Config::Sacred.find(level);
	if (!row) return;
	constexpr float indent = 20;
	write({formatText(goodsInfo_lang["sacred1"], level), Palette::Red});
	endLine();
	write({formatText(goodsInfo_lang["sacred2"], row->addition), Palette::Red, indent});
	endLine();
	if (const auto* next = Config::Sacred.find(level + 1)) {
		write({formatText(goodsInfo_lang["sacred3"], next->addition, next->lv), Palette::White, indent});
		endLine();
	}
}

void showIn(ScrollView& list, GoodsInfo& info, const GoodsVo& item) {
	constexpr float margin = 12;
	// The text has to be set first, since the list takes its height from it: a text 300 high gives
	// an inner height of 324. The block hangs from its upper corner, so it goes 12 below the top,
	// at 312.
	info.setGoodsInfo(&item);
	list.setInnerSize({list.size().width, info.size().height + 2 * margin});
	info.setPosition(info.position().x, list.innerSize().height - margin);
	list.scrollToStart();
}

} // namespace mirevale
