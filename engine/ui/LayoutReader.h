#pragma once

#include "engine/ui/Blueprint.h"
#include "engine/ui/LayoutKinds.h"

#include <map>
#include <memory>
#include <pugixml.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Reads layout files into blueprints: it puts in styles, included layouts and repeated elements, and reports what is
/// wrong with its file and line.
class LayoutReader {
public:
	/// Reads the styles file at once; problems go to the given function. Samples are read only if wanted.
	LayoutReader(std::function<void(std::string)> report, bool samples);

	/// Reads the layout of this name ("login/loginView.xml").
	Blueprint read(const std::string& name);

private:
	struct File {
		/// The path from the project's folder, for messages.
		std::string path;
		std::string text;
		pugi::xml_document document;
	};
	/// What stands for words in braces: {i} in repeated elements, and the parameters of styles and included layouts.
	using Words = std::map<std::string, std::string, std::less<>>;
	/// An element, where it comes from, and the words that hold there.
	struct Source {
		const File* file = nullptr;
		pugi::xml_node element;
		Words words;
	};
	/// A value with the element that gave it.
	struct Value {
		std::string text;
		Source from;
	};
	using Values = std::map<std::string, Value, std::less<>>;
	/// An element with everything that its styles add to it.
	struct Whole {
		Values values;
		std::vector<Source> children;
	};

	const File* open(const std::string& name);
	void readStyles();
	void complain(const Source& at, std::string_view problem);

	/// Puts in what stands for the words in braces, also with a sum behind the word: {i*10+5}.
	std::string fill(const Source& at, std::string_view text);
	/// The style or the layout that an element builds on, if any.
	std::optional<Source> patternOf(const Source& source, const std::string& kind);
	/// The element as it is after others have had their say: the given values take the place of its own.
	Whole resolve(Source source, const std::string& kind, Values given, int depth);
	/// Complains of attributes that neither the kind has nor anything uses as a word.
	void checkNames(const Source& source, const std::string& kind);

	void build(const Source& source, std::vector<Blueprint>& into, int depth);
	Blueprint buildOne(const Source& source, int depth);
	void apply(Blueprint& blueprint, const LayoutKind& kind, const std::string& name, const Value& value);

	std::function<void(std::string)> report;
	bool samples;
	std::map<std::string, std::unique_ptr<File>, std::less<>> files;
	Palette palette;
	/// By kind and style.
	std::map<std::pair<std::string, std::string>, Source> styles;
};

} // namespace engine
