#pragma once

#include "modules/trainer/figure/NextStep.h"
#include "player/GoodsVo.h"
#include "ui/ScreenView.h"

namespace mirevale::figure {

/// The screen on which a costume or the ring is strengthened, and on its other page turned into its next form. Costumes
/// and the ring have messages of their own for the same things.
class FashionStrengthView : public ScreenView {
public:
	enum Page { Strength = 1, Evolve = 2 };

	FashionStrengthView();

	void setInfo(const GoodsVo& newItem, int newPage = Strength);

private:
	bool isRing() const;
	bool isStrongest() const;
	bool isLastForm() const;
	/// Questions about the next step say which piece is meant.
	std::function<void(MessageWriter&)> aboutItem() const;
	/// What is known of the page's next step.
	KnownBase& step();
	/// Takes the next step.
	void grow();
	/// A piece has taken a step and is this now, perhaps with another number.
	void grown(const Key& before, const GoodsVo& now, int onPage, bool here);

	void refresh();
	/// Hides what is known of another step, and asks for this one.
	void startOver();
	void showStrength(const NextStrength& next);
	/// Costumes take coins; the ring takes love, of which the player is told how much there is.
	void showPrice();
	void showForm(const NextForm& form);
	void showProperties(const Properties& values);
	void showEffect();

	Known<CostumeStrength> costumeStrength;
	Known<RingStrength> ringStrength;
	Known<NextForm> costumeForm, ringForm;
	GoodsVo item;
	int page = Strength, price = 0;
};

} // namespace mirevale::figure
