#pragma once

namespace mirevale::heroReturn {

/// Adds the pages of both events to the activity hub.
void addPages();

} // namespace mirevale::heroReturn
