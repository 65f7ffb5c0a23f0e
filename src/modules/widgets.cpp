#include "modules/widgets.h"

#include "engine/ui/LayoutAttributes.h"
#include "modules/bag/ChestBar.h"
#include "modules/bag/GoodsInfo.h"
#include "modules/bag/GoodsItem.h"
#include "modules/bag/GoodsRow.h"
#include "modules/bag/PrizeWheel.h"
#include "modules/chat/SendBar.h"
#include "modules/equip/EquipFigure.h"
#include "modules/equip/WashInfo.h"
#include "modules/escortGoods/ShipGrades.h"
#include "modules/guardian/FoodItem.h"
#include "modules/guardian/GuardianFigure.h"
#include "modules/guardian/GuardianInfo.h"
#include "modules/pet/AltarLights.h"
#include "modules/pet/PetBar.h"
#include "modules/pet/PetFigure.h"
#include "modules/pet/PetForms.h"
#include "modules/pet/PetItem.h"
#include "modules/talent/TalentItem.h"

namespace mirevale {

void addFeatureWidgets() {
	addLayoutKind<bag::GoodsItem>("GoodsItem", {{"type", attribute(&bag::GoodsItem::setGoodsImg)},
	                                            {"quality", attribute(&bag::GoodsItem::setGoodsColor)},
	                                            {"count", attribute(&bag::GoodsItem::setGoodsNum)},
	                                            {"info", attribute(&bag::GoodsItem::setInfo)}});
	addLayoutKind<bag::ChestBar>(
	    "ChestBar", {{"even", attribute(&bag::ChestBar::setEven)}, {"taken", attribute(&bag::ChestBar::setTaken)}});
	addLayoutKind<bag::PrizeWheel>("PrizeWheel", {});
	addLayoutKind<bag::GoodsRow>("GoodsRow", {{"gift", attribute(&bag::GoodsRow::setGift)},
	                                          {"left", attribute(&bag::GoodsRow::setLeft)},
	                                          {"glowFrom", attribute(&bag::GoodsRow::setGlowFrom)}});
	addLayoutKind<bag::GoodsInfo>("GoodsInfo", {{"brief", attribute(&bag::GoodsInfo::setBrief)},
	                                            {"textOnly", attribute(&bag::GoodsInfo::setTextOnly)}})
	    .grows = true;
	addLayoutKind<chat::SendBar>("SendBar", {{"title", attribute(&chat::SendBar::setTitle)}});
	addLayoutKind<equip::EquipFigure>(
	    "EquipFigure", {{"type", attribute<equip::EquipFigure, int>(
	                                 [](equip::EquipFigure& figure, const int& type) { figure.setType(type); })},
	                    {"labelled", attribute(&equip::EquipFigure::setLabelled)}});
	addLayoutKind<equip::WashInfo>(
	    "WashInfo", {{"locks", attribute(&equip::WashInfo::setLocks)}, {"hint", attribute(&equip::WashInfo::setHint)}});
	addLayoutKind<escortGoods::ShipGrades>("ShipGrades", {});
	addLayoutKind<guardian::FoodItem>("FoodItem", {});
	addLayoutKind<guardian::GuardianInfo>("GuardianInfo", {{"after", attribute(&guardian::GuardianInfo::setAfter)}});
	addLayoutKind<guardian::GuardianFigure>("GuardianFigure",
	                                        {{"guardian", attribute(&guardian::GuardianFigure::setGuardian)},
	                                         {"wings", attribute(&guardian::GuardianFigure::setWings)}});
	addLayoutKind<pet::PetItem>(
	    "PetItem",
	    {{"pet", attribute(&pet::PetItem::setPet)},
	     {"skill", attribute(&pet::PetItem::setSkill)},
	     {"gift", attribute(&pet::PetItem::setGift)},
	     {"locked", attribute(&pet::PetItem::setOpenLv)},
	     {"star", attribute(&pet::PetItem::setSkillColor)},
	     {"stars", attribute<pet::PetItem, int>([](pet::PetItem& cell, const int& count) { cell.setPetStar(count); })},
	     {"selected", attribute(&pet::PetItem::setSelect)},
	     {"named", attribute(&pet::PetItem::setShowName)}});
	addLayoutKind<pet::PetFigure>("PetFigure", {{"pet", attribute(&pet::PetFigure::setPet)},
	                                            {"labelled", attribute(&pet::PetFigure::setLabelled)}});
	addLayoutKind<pet::PetForms>("PetForms", {});
	addLayoutKind<pet::AltarLights>("AltarLights", {});
	addLayoutKind<pet::PetBar>("PetBar", {});
	addLayoutKind<talent::TalentItem>("TalentItem", {});
}

} // namespace mirevale
