#pragma once

#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::skill {

/// The choice of up to five inscriptions out of those of a level.
class InscriptionSelectView : public PopupView {
public:
	InscriptionSelectView();

	/// Offers these, a row for each, of which some are ticked already; the function gets what is ticked in the end.
	void setInfo(std::vector<int> offered, std::vector<int> selected, std::function<void(std::vector<int>)> onChosen);

private:
	void refresh();

	std::vector<int> inscriptions;
	std::vector<bool> ticked;
	std::function<void(std::vector<int>)> chosen;
	RowList<> rows;
};

} // namespace mirevale::skill
