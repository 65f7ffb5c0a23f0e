#include "engine/base/Singletons.h"
#include "engine/files/Files.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using engine::Files;
using engine::the;

namespace {

/// One question of the code to a text table, as in some_lang["key"] or some_lang.list("stem" + number), or for a help
/// page, as in the<HelpView>().initInfo("key").
struct Question {
	std::string table, form, key;
	bool isStem;

	bool hasAnswer() const {
		auto entries = nlohmann::json::parse(the<Files>().read("language/" + table + ".json").value_or("{}"));
		if (form == "help") return entries["helpContent"].contains(key);
		for (const auto& [name, stored] : entries.items()) {
			bool isAsked = isStem ? name.starts_with(key) && std::isdigit(name.c_str()[key.size()]) : name == key;
			const auto& entry = stored.contains("default") ? stored["default"] : stored;
			if (isAsked && hasForm(entry)) return true;
		}
		return false;
	}

private:
	bool hasForm(const nlohmann::json& entry) const {
		if (form == "") return entry.is_string() && entry != "";
		if (form == "number") return entry.is_number();
		if (form == "page") return entry.is_array();
		return form == "record" || entry.is_object();
	}
};

bool isWord(char letter) { return std::isalnum(static_cast<unsigned char>(letter)) || letter == '_'; }

std::string wordAt(const std::string& code, size_t start) {
	size_t end = start;
	while (end < code.size() && isWord(code[end])) ++end;
	return code.substr(start, end - start);
}

std::vector<Question> findQuestions(const std::string& code) {
	std::vector<Question> questions;
	auto nextTable = [&](size_t from) { return std::min(code.find("_lang", from), code.find("guardian_lang", from)); };
	for (size_t at = nextTable(0); at != std::string::npos; at = nextTable(at + 1)) {
		size_t start = at;
		while (start > 0 && isWord(code[start - 1])) --start;
		std::string table = wordAt(code, start), form;
		size_t open = start + table.size();
		if (open < code.size() && code[open] == '.') {
			form = wordAt(code, open + 1);
			open += 1 + form.size();
		}
		if (open >= code.size() || code[open] != (form.empty() ? '[' : '(')) continue;
		if (form == "result") questions.push_back({table, "list", "result", false});

		// The argument may choose between keys or put one together from a stem, a number and an ending.
		char before = '(';
		int depth = 1;
		for (size_t i = open + 1; i < code.size() && depth > 0 && form != "result"; ++i) {
			if (code[i] == '"') {
				size_t end = code.find('"', i + 1);
				size_t after = code.find_first_not_of(" \t\n", end + 1);
				bool isStem = after != std::string::npos && code[after] == '+';
				if (before != '+') questions.push_back({table, form, code.substr(i + 1, end - i - 1), isStem});
				i = end;
			}
			if (code[i] == '[' || code[i] == '(') ++depth;
			if (code[i] == ']' || code[i] == ')') --depth;
			if (!std::isspace(static_cast<unsigned char>(code[i]))) before = code[i];
		}
	}
	for (size_t at = code.find("HelpView"); at != std::string::npos; at = code.find("HelpView", at + 1)) {
		static const std::string call = "initInfo(\"";
		size_t key = code.find(call, at) + call.size();
		if (key > call.size() && key < code.find(';', at))
			questions.push_back({"help_lang", "help", wordAt(code, key), false});
	}
	return questions;
}

class AskedTextsTest : public testing::Test {
protected:
	AskedTextsTest() { the<Files>().setSearchPaths({"src"}); }
	engine::Singletons program;
};

TEST_F(AskedTextsTest, MissingTextsAreFound) {
	auto questions = findQuestions(R"code(
		bag_lang["getContent"]; fight_lang["content" + std::to_string(n)]; troop_lang.list("results")[code];
		openLv_lang.number("troop"); bag_lang.result(f("x")); shop_lang[full ? "content6" : "content7"];
		title_lang["content" + std::to_string(n) + "_1"]; other_lang.page( "none" ); marriage_lang.result(1);
		bag_lang["result"]; role_lang["content1"]; wrong_lang["text"]; shop_lang[full ? "content6" : "content0"];
		the<HelpView>().initInfo("arena"); the<HelpView>().initInfo("nowhere");)code");
	std::vector<std::string> missing;
	for (const auto& question : questions)
		if (!question.hasAnswer()) missing.push_back(question.table + " " + question.key);
	EXPECT_EQ(missing, (std::vector<std::string>{"other_lang none", "marriage_lang result", "bag_lang result",
	                                             "role_lang content1", "wrong_lang text", "shop_lang content0",
	                                             "help_lang nowhere"}));
	EXPECT_EQ(questions.size(), 17u);
}

TEST_F(AskedTextsTest, EveryTextThatTheCodeAsksForExists) {
	for (const auto& file : std::filesystem::recursive_directory_iterator(the<Files>().root() / "src")) {
		if (file.path().extension() != ".cpp" && file.path().extension() != ".h") continue;
		for (const auto& question : findQuestions(Files::readFile(file).value()))
			EXPECT_TRUE(question.hasAnswer()) << file.path().filename() << " asks " << question.table << " for "
			                                  << question.form << " " << question.key;
	}
}

} // namespace
