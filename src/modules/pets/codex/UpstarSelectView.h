#pragma once

#include "pieces/PetSelectItem.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

#include <set>

namespace mirevale::codex {

/// The choice of the pets that raise a team:
/// open<UpstarSelectView>(need, [this](std::vector<PetVo> pets) { put(pets); })
class UpstarSelectView : public PopupView {
public:
	using Chosen = std::function<void(std::vector<PetVo>)>;

	UpstarSelectView();

	void setInfo(int need, Chosen newChosen);
	void onEnter() override;

private:
	void toggle(const Key& pet);
	void showCount();
	static void setSelectStatus(PetSelectItem& row, bool chosen);
	void confirmSelect();

	int num_need = 0;
	Chosen chosen;
	std::vector<PetVo> pet_list;
	std::set<Key> selected;
	RowList<PetSelectItem> rows;
};

} // namespace mirevale::codex
