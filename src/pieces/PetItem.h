#pragma once

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "player/PetVo.h"
#include "ui/UITools.h"

namespace mirevale {

/// The square cell with which every screen shows a pet, a guardian, a skill or a talent, or a place for one that is
/// empty or locked. The frame has the colour of the stars or of the skill's level. Stars and a name stand below it when
/// they are asked for; leave 20 for stars, 30 for a name. In layouts: <PetItem pet="600001" star="5" named="true"/>.
class PetItem : public Node {
public:
	PetItem();

	/// Shows a pet in the frame of its stars, or an empty place.
	void setPetInfo(const PetVo* pet);
	void setPetInfo(const PetVo& pet) { setPetInfo(&pet); }
	/// Shows a kind of pet or guardian by its item type.
	void setPet(int typeId);
	/// Shows a skill in the frame of its grade, and a talent.
	void setSkill(int skillId);
	void setGift(int talentId);
	/// Shows an empty place with a plus; without the plus when nothing can be put there now.
	void setEmpty(bool canAdd = true);
	/// Shows a place that opens at a level, or a plain lock.
	void setOpenLv(int level = 0);
	/// Shows any other picture.
	void setPicture(const std::string& path);

	/// The frame of so many stars or of a level, up to 7.
	void setSkillColor(int color);
	/// How many stars stand below the cell, the first of them awakened.
	void setPetStar(int count, int awakened = 0);
	/// Shows a text below the cell.
	void setPetName(const std::string& text, int color = 1);
	/// Whether the name of what the cell shows stands below; an empty one asks to choose a pet.
	void setShowName(bool shown);
	/// The light around a chosen cell.
	void setSelect(bool selected) { light->setVisible(selected); }

private:
	void show(const std::string& path, const std::string& newTitle = {}, int color = 1);

	Ref<Picture> picture, frame, light, plusSign;
	Ref<Node> lock;
	Ref<Label> levelText, nameText;
	std::vector<Ref<Picture>> stars;
	/// The name of what is shown, and whether it stands below.
	std::string title;
	int titleColor = 1;
	bool named = false;
};

} // namespace mirevale
