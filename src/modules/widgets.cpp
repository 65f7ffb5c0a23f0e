/*
 * Makes the widgets of features usable as elements in layout files. Each call ties a class to an
 * element name and lists the attributes that a layout may set, each with the setter that receives
 * its value. An attribute has to be listed here to reach its setter, and a renamed element or
 * attribute must be renamed in the layouts as well.
 */
#include "modules/widgets.h"

#include "engine/ui/LayoutAttributes.h"
#include "modules/items/equip/WashInfo.h"
#include "modules/pets/guardian/FoodItem.h"
#include "modules/pets/guardian/GuardianInfo.h"
#include "modules/pets/pet/AltarLights.h"
#include "modules/pets/pet/PetForms.h"
#include "modules/social/chat/SendBar.h"
#include "modules/social/treasureShips/ShipGrades.h"
#include "modules/trainer/talent/TalentItem.h"
#include "pieces/ChestBar.h"
#include "pieces/EquipFigure.h"
#include "pieces/GoodsInfo.h"
#include "pieces/GoodsItem.h"
#include "pieces/GoodsRow.h"
#include "pieces/GuardianFigure.h"
#include "pieces/PetBar.h"
#include "pieces/PetFigure.h"
#include "pieces/PetItem.h"
#include "pieces/PlayerRow.h"
#include "pieces/PrizeWheel.h"

namespace mirevale {

void addFeatureWidgets() {
	// The names differ from the setters: type chooses the image, quality the colour and count the
	// number.
	addLayoutKind<GoodsItem>("GoodsItem", {{"type", attribute(&GoodsItem::setGoodsImg)},
	                                       {"quality", attribute(&GoodsItem::setGoodsColor)},
	                                       {"count", attribute(&GoodsItem::setGoodsNum)},
	                                       {"info", attribute(&GoodsItem::setInfo)}});
	addLayoutKind<ChestBar>("ChestBar",
	                        {{"even", attribute(&ChestBar::setEven)}, {"taken", attribute(&ChestBar::setTaken)}});
	// An empty list means that the element adds no attributes of its own here, so its content has
	// to be set from code.
	addLayoutKind<PrizeWheel>("PrizeWheel", {});
	addLayoutKind<PlayerRow>("PlayerRow", {});
	addLayoutKind<GoodsRow>("GoodsRow", {{"gift", attribute(&GoodsRow::setGift)},
	                                     {"left", attribute(&GoodsRow::setLeft)},
	                                     {"glowFrom", attribute(&GoodsRow::setGlowFrom)}});
	// The call returns the entry of the new kind, so grows is set for GoodsInfo alone.
	addLayoutKind<GoodsInfo>(
	    "GoodsInfo", {{"brief", attribute(&GoodsInfo::setBrief)}, {"textOnly", attribute(&GoodsInfo::setTextOnly)}})
	    .grows = true;
	addLayoutKind<chat::SendBar>("SendBar", {{"title", attribute(&chat::SendBar::setTitle)}});
	// A lambda gives no class or value type to deduce from, so both are spelled out. It hands
	// setType the number alone.
	addLayoutKind<EquipFigure>(
	    "EquipFigure",
	    {{"type", attribute<EquipFigure, int>([](EquipFigure& figure, const int& type) { figure.setType(type); })},
	     {"labelled", attribute(&EquipFigure::setLabelled)}});
	addLayoutKind<equip::WashInfo>(
	    "WashInfo", {{"locks", attribute(&equip::WashInfo::setLocks)}, {"hint", attribute(&equip::WashInfo::setHint)}});
	addLayoutKind<treasureShips::ShipGrades>("ShipGrades", {});
	addLayoutKind<guardian::FoodItem>("FoodItem", {});
	addLayoutKind<guardian::GuardianInfo>("GuardianInfo", {{"after", attribute(&guardian::GuardianInfo::setAfter)}});
	addLayoutKind<GuardianFigure>("GuardianFigure", {{"guardian", attribute(&GuardianFigure::setGuardian)},
	                                                 {"wings", attribute(&GuardianFigure::setWings)}});
	// Two names are easily confused: star sets the colour of a skill, stars the number of stars of
	// a pet. The attribute locked takes its value to setOpenLv.
	addLayoutKind<PetItem>(
	    "PetItem", {{"pet", attribute(&PetItem::setPet)},
	                {"skill", attribute(&PetItem::setSkill)},
	                {"gift", attribute(&PetItem::setGift)},
	                {"locked", attribute(&PetItem::setOpenLv)},
	                {"star", attribute(&PetItem::setSkillColor)},
	                {"stars", attribute<PetItem, int>([](PetItem& cell, const int& count) { cell.setPetStar(count); })},
	                {"selected", attribute(&PetItem::setSelect)},
	                {"named", attribute(&PetItem::setShowName)}});
	addLayoutKind<PetFigure>(
	    "PetFigure", {{"pet", attribute(&PetFigure::setPet)}, {"labelled", attribute(&PetFigure::setLabelled)}});
	addLayoutKind<pet::PetForms>("PetForms", {});
	addLayoutKind<pet::AltarLights>("AltarLights", {});
	addLayoutKind<PetBar>("PetBar", {});
	addLayoutKind<talent::TalentItem>("TalentItem", {});
}

} // namespace mirevale
