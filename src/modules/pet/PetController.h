#pragma once

#include "base/BaseController.h"
#include "base/ModulesManager.h"
#include "modules/pet/PetModel.h"

namespace mirevale::pet {

/// Where a pet is to fight.
struct Placing {
	const PetVo* pet = nullptr;
	int position = 0;
};

/// A rune stone in the bag and the position for it.
struct RunePlacing {
	int position = 0;
	Key stone;
};

/// A rune stone that is to be raised: in the bag (its item id) or with a fighting pet (its positions), and the stacks
/// that it is fed with.
struct RuneMeal {
	struct Stack {
		Key stone;
		int count = 0;
	};
	int type = 0;
	std::vector<Stack> food;
	int goods_id = 0, pet_pos = 0, pos = 0;
};

/// Leads the pets: who they are, where they fight, what they wear and take into battle. Requests that may be refused
/// tell whether they went out, and change nothing here before the server has agreed.
class PetController : public Controller<PetController> {
public:
	PetController();
	void onReconnect() override { request50001(); }

	PetModel model;

	/// Opens the pet screen.
	void onEnter();
	/// Fetches a pet's skills and shows all about it.
	void openPetInfo(const PetVo& pet);

	const std::vector<PetVo>& getTroopVoList() const { return model.pet_troop_list; }
	/// The reinforcement at a place, or nothing.
	const PetVo* getTroopByPos(int position) const;

	// ---- The roster ----
	/// Asks for all pets.
	void request50001() { AskGame(50001); }
	/// Sets who fights where; whoever isn't named rests.
	bool request50002(const std::vector<Placing>& team);
	/// Has the pet at a position wear things from the bag.
	bool request50003(int position, const std::vector<Key>& goods);
	/// Locks a pet, and unlocks it.
	void request50060(const PetVo& pet) { SendFmtToGame<"k">(50060, pet.key); }
	void request50061(const PetVo& pet) { SendFmtToGame<"k">(50061, pet.key); }

	// ---- Skills ----
	/// Both messages name the pet by its number alone; of two with the same one the server means one that fights.
	void request14010(const Key& pet);
	/// Sets what a pet takes into battle, in this order.
	bool request14011(const Key& pet, const std::vector<int>& skills);
	/// No answer to that has come: asks what the pet takes now.
	void askSkillsAgain(const Key& pet);

	// ---- Rune stones ----
	void request52000(const PetVo& pet);
	bool request52001(const PetVo& pet, const std::vector<RunePlacing>& stones);
	/// Asks how far a stone of this type is.
	void request52003(int typeId) { AskGame<"i">(52003, typeId); }
	/// Raises a stone, and asks what that would bring.
	bool request52004(const RuneMeal& meal) { return sendMeal(52004, meal); }
	bool request52005(const RuneMeal& meal) { return sendMeal(52005, meal); }
	/// Asks for the stones of another player's pet; the second is for players of other servers.
	void request52010(int playerId, const Key& pet);
	void request38012(int playerId, const Key& pet);

	// ---- Growth ----
	// Each growth screen has its requests and handlers in a source file of its own (PetUplevel.cpp and so on). Its
	// functions are declared here, and the constructor calls the one that registers its handlers.

	/// Feeds a pet with crystals from the bag, and asks what it would be then.
	bool request50020(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals);
	bool request50021(const PetVo& pet, const std::vector<RuneMeal::Stack>& crystals);

	/// Merges five pets into a better one, and asks what that would make and take.
	bool request50040(const std::vector<PetVo>& pets);
	void request50041(const std::vector<PetVo>& pets);

	// ---- Evolution ----
	/// Evolves a pet with another one, and asks what that would make and take.
	bool request50031(const PetVo& pet, const PetVo& food);
	void request50032(const PetVo& pet, const PetVo& food);
	/// Undoes a pet's last step, for diamonds when all that it had taken is to come back; asks what would come back.
	bool request50051(const PetVo& pet, bool paid);
	void request50050(const PetVo& pet) { AskGame<"k">(50050, pet.key); }
	/// Asks which types of pets can be super-evolved, and what one of them would become and take.
	void request50070() { AskGame(50070); }
	void request50071(int typeId);
	/// Super-evolves a pet.
	bool request50072(const PetVo& pet) { return SendFmtToGame<"k">(50072, pet.key); }
	/// Gives a super-evolved pet other talents.
	bool request50073(const PetVo& pet) { return SendFmtToGame<"k">(50073, pet.key); }

	// ---- Awakening and rebirth ----
	/// Asks how far a pet is awakened and what the next step takes; the answer is PET_AWAKEN_INFO_UPDATE.
	bool request59501(const PetVo& pet);
	/// Awakens a pet by a step, for which others go.
	bool request59502(const PetVo& pet, const std::vector<PetVo>& food);
	/// Whether a pet is being awakened, or what its next step takes hasn't come yet.
	bool isAwakening() const { return the<GameNet>().isWaiting(latestAwakening - 1, latestAwakening); }
	/// Asks what a pet's rebirth gives back, and has it reborn.
	bool request59503(const PetVo& pet);
	bool request59504(const PetVo& pet);

private:
	// ---- Evolution ----
	void registerEvolve();
	void response50031();
	void response50032();
	void registerBackEvolve();
	void response50050();
	void response50051();
	void registerMutate();
	void response50070();
	void response50071();
	void response50072();
	void registerRefine();
	void response50073();
	/// A pet has changed: takes over its new record, asks for all the others, and for the bag that paid.
	void changed(const PetVo& pet);
	/// The pets that previews were asked to use up, and the types of pets whose super evolution was asked for.
	Pending<Key> evolveQuestions;
	Pending<int> mutateQuestions;

	// ---- Awakening and rebirth ----
	void registerAwaken();
	void response59501();
	void response59502();
	void registerReborn();
	void response59503();
	void response59504();
	/// The keys of the pets that were asked for, and those that are being awakened.
	Pending<Key> awakenQuestions;
	Pending<PetVo> awakenings, rebornQuestions, rebirths;
	/// The request that the next awakening waits for.
	uint64_t latestAwakening = 0;

	void registerCompose();
	void response50040();
	void response50041();
	/// The keys of the pets whose composition was asked about.
	Pending<std::vector<Key>> composeQuestions;
	void registerUplevel();
	void response50020();
	void response50021();

	void response50000();
	void response50001();
	void response50002();
	void response50003();
	void response50060();
	void response50061();
	void response14010();
	void response14011();
	void response52000();
	void response52001();
	void response52003();
	void response52004();
	void response52005();
	void response52010();
	/// Puts a pet's new record in place of the known one.
	void replace(const PetVo& pet);
	bool sendMeal(int messageId, const RuneMeal& meal);
	std::map<int, PetRune> readRunes();

	struct SkillQuestion {
		Key pet;
		/// The pet's information is to be shown with the answer if these are still the open views.
		std::vector<BaseView*> informed = {};
	};
	struct Loadout {
		Key pet;
		std::vector<int> skills;
	};
	/// The team's power that the player knows of.
	int64_t shownPower = 0;
	Pending<SkillQuestion> skillQuestions;
	Pending<Loadout> loadouts;
	Pending<Key> runeQuestions, othersRuneQuestions;
};

} // namespace mirevale::pet
