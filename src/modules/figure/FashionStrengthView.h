#pragma once

#include "base/ScreenView.h"
#include "common/SeenPrices.h"
#include "modules/figure/FigureController.h"

namespace mirevale::figure {

/// The screen on which a costume or the ring is strengthened, and on its other page turned into its next form.
class FashionStrengthView : public ScreenView {
public:
	enum Page { Strength = 1, Evolve = 2 };

	FashionStrengthView();

	void setInfo(const bag::GoodsVo& newItem, int newPage = Strength);

private:
	void refresh();
	/// Asks what the next step of the page takes and brings.
	void ask();
	/// Hides what is known of another step.
	void forget();
	void showStrength(const NextStrength& step);
	/// The ring takes love, of which the player is told how much there is.
	void showLove();
	void showForm(const NextForm& form);
	void showProperties(const std::map<int, int>& values);
	bool isStrongest() const;
	bool isLastForm() const;
	void showEffect();

	bag::GoodsVo item;
	int page = Strength, love = 0;
	/// Whether the player sees what the next step takes.
	SeenPrices<std::monostate> next{[this] { ask(); }};
};

} // namespace mirevale::figure
