#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/pet/PetSelectItem.h"

#include <set>

namespace mirevale::morvCodex {

/// The choice of the pets that raise a team:
/// open<UpstarSelectView>(need, [this](std::vector<pet::PetVo> pets) { put(pets); })
class UpstarSelectView : public PopupView {
public:
	using Chosen = std::function<void(std::vector<pet::PetVo>)>;

	UpstarSelectView();

	void setInfo(int need, Chosen newChosen);
	void onEnter() override;

private:
	void toggle(const Key& pet);
	void showCount();
	static void setSelectStatus(pet::PetSelectItem& row, bool chosen);
	void confirmSelect();

	int num_need = 0;
	Chosen chosen;
	std::vector<pet::PetVo> pet_list;
	std::set<Key> selected;
	RowList<pet::PetSelectItem> rows;
};

} // namespace mirevale::morvCodex
