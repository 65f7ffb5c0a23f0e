#pragma once

#include "modules/pets/codex/CodexTeam.h"
#include "pieces/PetItem.h"

#include <functional>

/// How the catalogue's screens show pets, teams and attributes.
namespace mirevale::codex {

/// Shows a kind of pet or guardian, as a silhouette when nobody has met it, and a lock for type 0.
void showKind(PetItem& cell, int typeId, bool owned);
/// Lines up a team in a node, as large as fits. A tap on a member calls the function, if there is one.
void showMembers(Node& place, const std::vector<CodexMember>& members,
                 const std::function<void(const CodexMember&)>& onTap = nullptr, const Ref<Node>& list = nullptr);
/// Lights so many of the stars star_1 to star_7.
void showStars(const Node& layout, int count);
/// Opens a chest in a burst of light, at a place on the screen: it rises from there and is gone.
void openChest(Node& view, Vec2 place);

} // namespace mirevale::codex
