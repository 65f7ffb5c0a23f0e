#pragma once

#include <string_view>

namespace localserver {

class People;

/// What the creation of a role answers.
enum class Creation { Failed, Done, WrongCharacters, WrongLength, NameTaken, TooOften, ForbiddenWord };

/// Done when a role may have this name, else what is wrong with it.
Creation checkRoleName(std::string_view name, People& people);

} // namespace localserver
