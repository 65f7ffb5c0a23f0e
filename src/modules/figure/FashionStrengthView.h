#pragma once

#include "base/ScreenView.h"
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
	void showStrength(const NextStrength& next);
	void showForm(const NextForm& next);
	void showProperties(const std::map<int, int>& next);
	bool isStrongest() const;
	bool isLastForm() const;
	void showEffect();

	bag::GoodsVo item;
	int page = Strength;
};

} // namespace mirevale::figure
