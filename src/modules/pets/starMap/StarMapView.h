#pragma once

#include "engine/scene/Picture.h"
#include "modules/pets/starMap/StarMapVo.h"
#include "player/PetVo.h"
#include "ui/ScreenView.h"

namespace mirevale::starMap {

/// The night sky above a fighting pet: three stars that draw a picture together and are lit one after another with
/// star dust. When all shine, the next sky rises.
class StarMapView : public ScreenView {
public:
	StarMapView();

	/// The entry of the team to begin with, 1 to 6; 0 is where it was left.
	void setInfo(int place);
	void onEnter() override;
	void onExit() override;

private:
	static constexpr int stars = 3;

	/// The chosen pet, or nothing while none fights.
	const PetVo* pet() const;
	/// A star of its map, 1 to 3, or nothing while the server hasn't told of it.
	const StarVo* star(int number) const;
	int64_t dust() const;

	void choose(int place);
	/// Brings everything up to date with what the server told.
	void update();
	void showPet();
	void showPage(int newPage);
	void showSky();
	/// Has what lies between the stars shine as far as they do.
	void showFigure(int lit);
	/// Tries to light the chosen star, once or as often as is set.
	void attempt(bool batch);
	/// Lets a star begin to shine and tells what it adds, and then shows what the server told meanwhile.
	void playLight(int number, std::string gain);

	/// Whose map it is.
	Key owner;
	Known<StarMapVo> map;
	int select = 1, page = 1;
	/// The map whose figure stands in the sky, and how many of its stars shone when it was drawn.
	int figure = 0, shownLit = 0;
	/// The first dark star, to which the page has turned; 0 before it is known.
	int nextStar = 0;
	bool lighting = false;
	/// The lines and small stars between the three, each with the number of stars that make it shine.
	struct Light {
		Ref<Picture> picture;
		int needs = 0;
	};
	std::vector<Light> lights;
};

} // namespace mirevale::starMap
