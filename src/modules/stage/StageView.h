#pragma once

#include "base/ScreenView.h"
#include "common/CustomTabbar.h"
#include "engine/ui/PageView.h"
#include "modules/bag/GoodsItem.h"
#include "modules/pet/PetFigure.h"
#include "modules/pet/PetItem.h"
#include "modules/stage/StageVo.h"

#include <array>
#include <optional>

namespace mirevale::stage {

/// The battle platforms of the team, a page each. Around a platform stands what its next step takes, below it what that
/// brings; tabs lead to its level, its stars and its strengthening, which takes pets.
class StageView : public ScreenView {
public:
	StageView();

	/// Shows the platform of the n-th fighting pet, counted from 1.
	void setInfo(int place);
	void onEnter() override;
	void onExit() override;

private:
	static constexpr size_t places = 3;

	// ---- The platforms, a page each ----

	/// What the server told of a platform, or nothing.
	const StageVo* info(int point) const;
	void setItemInfo(const std::vector<StageVo>& list);
	/// Brings the pages up to date with the team.
	void updateImage();
	void showPage(size_t page);
	void showHeader();
	void petChangeHandler(int page);

	// ---- The next step ----

	/// The track that is shown: that of the chosen tab, but a platform has to be activated first.
	Track track() const;
	void barHandler(int tab);
	/// Asks what the next step takes and brings.
	void ask();
	void forgetStep();
	void showStep(const StageStep& newStep);
	/// Lines up what the step takes on both sides of the platform.
	void showCost();
	void grow();
	void activate();
	void grown(Track track);
	/// Has everything that a step took fly into the platform.
	void celebrate(Track track);

	// ---- The pets that strengthening takes ----

	/// Those that the present step could take.
	std::vector<pet::PetVo> fitting() const;
	/// Gives the places free of pets that can't be taken any more.
	void dropPets();
	/// Opens the choice of a pet for a place, and puts one there.
	void SelectPet(size_t place);
	void addSpriteImg(const pet::PetVo& pet, size_t place);
	void showPlace(size_t place);

	/// All platforms as the server told of them last.
	std::vector<StageVo> info_list;
	/// The present page and the chosen tab, counted from 1.
	int cur_select = 1, curPage = 1;
	/// Nothing until the server has told of it.
	std::optional<StageStep> step;
	std::array<std::optional<pet::PetVo>, places> last_array;

	Ref<PageView> pages;
	std::vector<Ref<Node>> pet_role_list;
	Ref<CustomTabbar> tabs;
	std::vector<Ref<Node>> locks;
	std::array<Ref<pet::PetItem>, places> cells;
};

} // namespace mirevale::stage
