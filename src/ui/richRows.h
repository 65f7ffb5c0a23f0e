#pragma once

#include "language/TextTable.h"
#include "ui/RichLabel.h"

namespace mirevale {

/// A page of a text table as lines of markup, with the title that this edition of the game has, and withOpenings.
std::vector<std::string> richRows(const std::vector<TextRow>& page);

} // namespace mirevale
