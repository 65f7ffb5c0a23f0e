#include "localserver/start/login/roleName.h"

#include "engine/base/Utf8.h"
#include "localserver/social/people/People.h"

namespace localserver {

namespace {

constexpr int shortest = 2, longest = 6;

/// Who nobody may pass for, and what nobody wants to be called.
constexpr std::string_view forbidden[] = {"官方", "系统", "客服", "管理员", "运营",
                                          "gm",   "笨蛋", "混蛋", "傻瓜",   "去死"};

bool belongsInName(char32_t character) {
	auto within = [character](char32_t first, char32_t last) { return character >= first && character <= last; };
	return within(U'a', U'z') || within(U'A', U'Z') || within(U'0', U'9') || within(0x3400, 0x4DBF) ||
	       within(0x4E00, 0x9FFF);
}

} // namespace

Creation checkRoleName(std::string_view name, People& people) {
	int length = 0;
	bool good = true;
	for (size_t at = 0; at < name.size(); ++length) good = belongsInName(engine::nextCharacter(name, at)) && good;
	if (length < shortest || length > longest) return Creation::WrongLength;
	if (!good) return Creation::WrongCharacters;

	std::string lower(name);
	for (char& c : lower)
		if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
	for (auto word : forbidden)
		if (lower.find(word) != std::string::npos) return Creation::ForbiddenWord;
	for (const auto* player : people.all())
		if (player->name == name) return Creation::NameTaken;
	return Creation::Done;
}

} // namespace localserver
