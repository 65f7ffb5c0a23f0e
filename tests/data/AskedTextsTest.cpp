/*
 * Searches source code for text keys that the language tables can't answer. missingTexts finds
 * places that name a table and a key, reads that table's JSON through Files and returns what it
 * didn't find. The test first feeds it a made-up snippet with known gaps, then runs it over the
 * .cpp and .h files under src, where nothing may be missing.
 */
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <regex>

using engine::Files;
using engine::the;

namespace {

/// What code asks text tables for by name and they lack, each as "some_lang key".
std::vector<std::string> missingTexts(const std::string& code) {
	// Such as some_lang["key"], some_lang.list("stem" + number) and some_lang[full ? "key" : "other"].
	static const std::regex asked(
	    R"re((\w+_lang)(?:\[|\.(?:list|number|page|record)\()(?:[^"\];]*\?)?\s*"(\w+)"\s*(\+|:\s*"(\w+)")?)re");
	static const std::regex askedForResult(R"((\w+_lang)\.(result)\()");
	std::vector<std::string> missing;
	for (const auto& form : {asked, askedForResult})
		for (std::sregex_iterator match(code.begin(), code.end(), form), end; match != end; ++match) {
			// A table without a file is read as an empty object, so the keys asked of it are
			// reported instead of ending the search with a parse error.
			const auto texts =
			    nlohmann::json::parse(the<Files>().read("language/" + match->str(1) + ".json").value_or("{}"));
			// A key followed by + is just the beginning of a name: "content" + n is satisfied by
			// content5.
			const bool isStem = match->str(3) == "+";
			for (const std::string& key : {match->str(2), match->str(4)}) {
				// Without a second key after a colon the fourth group is empty, which counts as
				// found.
				bool found = key.empty();
				for (const auto& [name, text] : texts.items())
					found = found || (text != "" && (isStem ? name.starts_with(key) : name == key));
				if (!found) missing.push_back(match->str(1) + " " + key);
			}
		}
	return missing;
}

TEST(AskedTexts, ExistInTheirTables) {
	engine::Singletons program;
	the<Files>().setSearchPaths({"src"});
	EXPECT_EQ(missingTexts(R"code(
		bag_lang["getContent"]; fight_lang["content" + std::to_string(n)]; troop_lang.list("results")[code];
		bag_lang.result(f("x")); shop_lang[full() ? "content5" : "content6"];
		other_lang.page( "none" ); wrong_lang["text"]; shop_lang[full() ? "content0" : "nothing"];
		role_lang["stem" + std::to_string(n)]; marriage_lang.result(1);)code"),
	          (std::vector<std::string>{"other_lang none", "wrong_lang text", "shop_lang content0", "shop_lang nothing",
	                                    "role_lang stem", "marriage_lang result"}));
	for (const auto& file : std::filesystem::recursive_directory_iterator(the<Files>().root() / "src"))
		if (file.path().extension() == ".cpp" || file.path().extension() == ".h")
			EXPECT_EQ(missingTexts(Files::readFile(file).value()), std::vector<std::string>()) << file.path();
}

} // namespace
