#pragma once

#include "modules/pets/pet/PetAwaken.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::pet {

/// The talents that wake in a pet on its way, and which of them are awake. open<PetAwakenTalentView>(info)
class PetAwakenTalentView : public PopupView {
public:
	PetAwakenTalentView()
	    : PopupView("pet/petAwakenTalentView.xml")
	    , rows(find<ScrollView>("list"), "pet/petAwakenTalentItem.xml", {.gap = {0, 6}}) {}

	void setInfo(const AwakenInfo& info) {
		constexpr Color grey{177, 177, 177};
		rows.show(info.talent_list.size(), [&](Node& row, size_t i) {
			const auto& talent = info.talent_list[i];
			const bool awake = talent.level <= info.cur_level;
			auto write = [&](const char* label, std::string text, Color color) {
				row.find<Label>(label)->setText(std::move(text));
				row.find<Label>(label)->setColor(color);
			};
			write("title", fmt::format("[觉醒至{}星{}阶激活]", talent.level / 10, talent.level % 10),
			      awake ? Color{3, 229, 235} : Color{93, 170, 249});
			write("state", awake ? "【已觉醒】" : "【未觉醒】", awake ? Color{0, 216, 46} : grey);
			write("desc", talent.desc, awake ? Color{252, 255, 199} : grey);
			row.find<Picture>("star")->setPath(awake ? "petAwaken/newres/pet_star2.png"
			                                         : "commonUI/newres/star_off.png");
		});
		find<ScrollView>("list")->scrollToStart();
	}

private:
	RowList<> rows;
};

} // namespace mirevale::pet
