#include "modules/pet/PetUtils.h"

#include "core/engine.h"

namespace mirevale::pet::PetUtils {

namespace {
bool notThere(std::string_view name) {
	log("PetUtils.{} is not there yet.", name);
	return false;
}
} // namespace

bool getPetOnfightNew() { return notThere("getPetOnfightNew"); }
bool isOnFightStars4() { return notThere("isOnFightStars4"); }
bool isOnLevel() { return notThere("isOnLevel"); }

} // namespace mirevale::pet::PetUtils
