#pragma once

#include "player/PetVo.h"
#include "ui/ScreenView.h"

namespace mirevale {

/// All about one pet: its forms, its attributes, and with a line each what it was born with, has won and has learned.
class PetInfo : public ScreenView {
public:
	PetInfo();

	void setInfo(const PetVo& pet);

private:
	void showForms();
	void showSections();
	void addHead(std::string_view title, std::string_view note = {});
	/// Adds a line; the caller fills its cell.
	Ref<Node> addLine(const std::string& name, int color, const std::string& text);

	PetVo info;
};

} // namespace mirevale
