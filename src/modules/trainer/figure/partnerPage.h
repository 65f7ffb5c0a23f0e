#pragma once

#include <string>

/// The page on which players of the partner's channel reach its customer service.
namespace mirevale::figure {

/// Whether this channel has the page, and its key is set.
bool hasPartnerPage();
/// The page's address for the own role, signed with the key.
std::string partnerPage();

} // namespace mirevale::figure
