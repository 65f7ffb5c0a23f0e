#pragma once

#include "engine/ui/PageView.h"
#include "modules/pets/stage/StageVo.h"
#include "pieces/GoodsItem.h"
#include "pieces/PetFigure.h"
#include "pieces/PetItem.h"
#include "ui/CustomTabbar.h"
#include "ui/ScreenView.h"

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

	/// Whether a platform can be stood on; the first has number 1.
	bool isActivated(int point) const;
	/// Shows that it is, or that it isn't after all.
	void setActivated(int point, bool activated);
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
	/// What the server tells of the next step on a track.
	KnownBase& stepOf(Track track);
	/// Writes which platform is asked about.
	std::function<void(MessageWriter&)> point() const;
	/// Shows another platform, of which nothing is known yet.
	void turnTo(int point);
	void forgetStep();
	void showStep(const StageStep& newStep);
	/// Lines up what the step takes on both sides of the platform.
	void showCost();
	/// Takes the step, with pets for strengthening.
	void grow();
	void activate();
	/// Tells what has become of a step of the present platform.
	AnswerAction outcome(Track track);
	/// Has everything that a step took fly into the platform.
	void celebrate(Track track);

	// ---- The pets that strengthening takes ----

	/// Those that the present step could take.
	std::vector<PetVo> fitting() const;
	/// Gives the places free of pets that can't be taken any more.
	void dropPets();
	/// Opens the choice of a pet for a place, and puts one there.
	void SelectPet(size_t place);
	void addSpriteImg(const PetVo& pet, size_t place);
	void showPlace(size_t place);

	/// The present page and the chosen tab, counted from 1.
	int cur_select = 1, curPage = 1;
	Known<std::vector<StageVo>> stages;
	Known<ActivationStep> activation;
	Known<GrowthStep> level, star;
	Known<StrengthStep> strength;
	/// The step that is shown, and on which track; nothing until the server has told of it.
	std::optional<StageStep> step;
	Track shownTrack = Track::Activation;
	std::array<std::optional<PetVo>, places> last_array;

	Ref<PageView> pages;
	std::vector<Ref<Node>> pet_role_list;
	Ref<CustomTabbar> tabs;
	std::vector<Ref<Node>> locks;
	std::array<Ref<PetItem>, places> cells;
};

} // namespace mirevale::stage
