#pragma once

#include "modules/pets/pet/PetBackEvolve.h"
#include "modules/pets/pet/PetForms.h"
#include "ui/ScreenView.h"

namespace mirevale::pet {

/// Takes a pet's evolution back, a step at a time. open<PetBackEvolveView>(pet) shows what comes back before anything
/// is done: a part of what the step had taken, or for diamonds all of it.
class PetBackEvolveView : public ScreenView {
public:
	PetBackEvolveView();

	void setInfo(const PetVo& pet);
	void onEnter() override;

private:
	bool canGoBack() const { return info.pet_evolve_lv > 0 || info.pet_shape > 1; }
	/// Asks what the next step back would bring.
	void ask();
	void refresh();
	/// Whether diamonds are to buy back everything.
	bool paid() const;
	void goBack();
	void giveOrder(const MessageWriter& message);
	void wentBack(MessageReader& answer, bool here);

	PetVo info;
	Known<BackEvolveReview> pet_review;
	Ref<PetForms> forms;
};

} // namespace mirevale::pet
