#pragma once

#include "config/Skill.h"
#include "core/engine.h"
#include "core/sum.h"
#include "engine/net/MessageWriter.h"

#include <string>
#include <vector>

/// What the ids of skills and inscriptions tell, and which inscriptions the bag holds. The row of a skill,
/// Config::Skill[id], knows its element, grade and kind; the inscription of a skill is the item with a 5 before its id.
namespace mirevale::skill {

inline constexpr int elements = 5, kinds = 6, SkillMaxLevel = 5;
/// How many inscriptions are merged into one, and the most that are disposed of at once.
inline constexpr int StudyPlaces = 5;

constexpr int skillId(int element, int kind, int level) { return element * 10'000 + level * 1000 + 100 + kind; }
/// The same skill a level higher; above the highest it names no skill.
constexpr int getNextSkill(int skill) { return sum(skill, 1000); }
constexpr int inscriptionOf(int skill) { return sum(500'000, skill); }
constexpr int skillOf(int inscription) { return sum(inscription, -500'000); }

/// An order that names inscriptions of the bag by the stacks that they lie in.
MessageWriter orderFor(int messageId, const std::vector<int>& inscriptions);

/// Tells from which level of the role on a skill is open.
std::string openText(int level);

/// The skills of a level, by element and kind.
std::vector<int> getAllInscription(int level);
/// The inscriptions of a level in the bag in the same order, one entry for each copy, but no more of one kind than fit
/// into a merge.
std::vector<int> getBagInscript(int level);

} // namespace mirevale::skill
