#pragma once

namespace mirevale::activity {

/// Adds the pages of all activities that belong to this folder.
void addPages();

} // namespace mirevale::activity
