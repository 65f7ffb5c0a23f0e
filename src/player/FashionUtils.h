#pragma once

#include "engine/scene/Picture.h"
#include "player/GoodsVo.h"

#include <string>

/// How trainers look in what they wear. Costumes 0 and 1 are the look of the job itself.
namespace mirevale::FashionUtils {

/// The portrait for a cell, as large as an item's picture.
std::string getIconByType(int fashion_type, int job);
/// The whole figure.
std::string getHeadByType(int fashion_type, int job);
/// Shows the head in the golden ring that bars and maps have.
void showInRing(engine::Picture& ring, int fashion_type, int job);
/// How large figures stand that should look equally tall: pictures of trainers are three times as high as others.
float getScale(int fashion_type);
/// The element of the platform that fits a costume, 1 to 5.
int getElement(int fashion_type);
/// The quality of its frame.
int colorOf(int fashion_type);
/// The costume as it lies in the bag, before it is owned; nothing when none does.
const GoodsVo* packed(int fashion_type);
/// What a costume is called.
std::string nameOf(int fashion_type);

} // namespace mirevale::FashionUtils
