#pragma once

namespace mirevale::activity {

/// The server has told how many diamonds the player has now, after something that has also changed the bag.
void setDiamonds(int golds);
/// Asks for the player's money and bag, after a purchase whose answer doesn't tell them.
void askWhatIsOwned();

} // namespace mirevale::activity
