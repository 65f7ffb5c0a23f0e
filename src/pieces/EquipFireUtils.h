#pragma once

#include "config/Equipment.h"
#include "player/GoodsVo.h"

#include <string>
#include <utility>
#include <vector>

/// Which equipment the furnace, the forge and the screens of god equipment offer, and in which order.
namespace mirevale::EquipFireUtils {

/// Whether a stone lies in one of a piece's sockets: it is neither smelted nor devoured then.
bool holdsRune(const GoodsVo& piece);

/// The bag's equipment that can be smelted, or with god the god equipment that can be devoured; one piece is left out.
/// What holds a rune stone is kept.
std::vector<GoodsVo> getBagEquip(bool god = false, const engine::Key& leaveOut = {});
/// The plain pieces of the same slot, wherever they are, that could inherit a god piece's properties.
std::vector<GoodsVo> getGodPassEquip(const GoodsVo& piece);
/// Plain equipment by colour, the lowest first, and behind it what is dear to the player. God equipment by passes over
/// neighbours: one of a lower level moves ahead unless the piece there has the lower colour; the raised pieces come
/// last.
void sortFireEquip(std::vector<GoodsVo>& items, bool god = false);

/// The forge's tier for a role's level: the one above the level's own band, 20 to 400.
int sortBuildGodEquipLv(int level);
/// What the forge offers at a tier, with one god property (1) or two (2).
std::vector<Config::GodPiece> getConfigGodEquipListByLv(int tier, int godType);
/// A god property as "攻击 +7%".
std::string formatGodEquipPro(const Config::GodProperty& property);

} // namespace mirevale::EquipFireUtils
