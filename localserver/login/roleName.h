#pragma once

#include <string_view>

namespace localserver {

struct Records;

/// What the creation of a role answers.
enum class Creation { Failed, Done, WrongCharacters, WrongLength, NameTaken, TooOften, ForbiddenWord };

/// Done when a role may have this name, else what is wrong with it.
Creation checkRoleName(std::string_view name, const Records& records);

} // namespace localserver
