#pragma once

#include "modules/trainer/figure/AboutOther.h"
#include "modules/trainer/talent/TalentItem.h"
#include "modules/trainer/talent/TalentModel.h"
#include "ui/ScreenView.h"

namespace mirevale::talent {

/// The trainer's talent tree: three pages of talents that are learned with points. That of another player can only be
/// looked at.
class TalentView : public ScreenView {
public:
	enum Mode { Own, Others };

	TalentView();

	void setInfo(Mode newMode);
	void onEnter() override;

private:
	/// Shows whose tree it is, and asks for it.
	void showOwner();
	/// The tree has come: shows it, and celebrates what has grown since the last one.
	void update(const TalentTree& news);
	void drawPage();
	void select(int pos);
	/// Describes the chosen talent and what its next level brings.
	void showDetail();
	const TalentVo* chosen() const;
	void learn();
	void reset();

	Mode mode = Own;
	figure::AboutOther<OthersTalents> others;
	/// The tree that is shown.
	TalentTree tree;
	int page = 1;
	/// The chosen place, or 0.
	int selected = 0;
	std::map<int, Ref<TalentItem>> items;
};

} // namespace mirevale::talent
