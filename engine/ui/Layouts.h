#pragma once

#include "engine/base/Ref.h"
#include "engine/ui/Blueprint.h"

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

class LayoutReader;

/// Builds the screens that are described by the files under layout/ (res/layout/README.md explains them). A file is
/// read once; each build is a fresh tree. Reached as the<Layouts>().
class Layouts {
public:
	Layouts();
	~Layouts();

	/// A new tree as a file describes it ("login/loginView.xml"; the ending may be left out). Its name is the file's.
	/// What is wrong in the file is reported and left out; a missing file gives an empty node.
	Ref<Node> build(std::string_view name);

	/// The names of all layout files there are.
	static std::vector<std::string> names();
	/// What was found wrong so far, each with its file and line.
	const std::vector<std::string>& problems() const { return found; }
	/// Forgets all files, so that changed ones are read again.
	void clear();
	/// Also builds the elements that stand for what code will put in, to look at a layout by itself, and looks for
	/// texts that lie on each other in a button.
	void showSamples() { samples = true; }

private:
	bool samples = false;
	std::vector<std::string> found;
	std::unique_ptr<LayoutReader> reader;
	std::unordered_map<std::string, Blueprint> blueprints;
};

/// A new tree as a layout file describes it.
Ref<Node> loadLayout(std::string_view name);

} // namespace engine
