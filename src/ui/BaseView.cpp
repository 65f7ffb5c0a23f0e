#include "ui/BaseView.h"

#include "engine/scene/Label.h"
#include "engine/ui/Layouts.h"
#include "ui/ModulesManager.h"

namespace mirevale {

BaseView::BaseView() { the<ModulesManager>().views.push_back(this); }

BaseView::BaseView(std::string_view layout)
    : BaseView() {
	root = loadLayout(layout);
	root->setVisible(false);
}

BaseView::~BaseView() {
	if (auto* modules = Singletons::current().find<ModulesManager>()) modules->forget(*this);
	leaveScreen();
}

void BaseView::onEnter() {
	if (root) root->setVisible(true);
	for (const auto& show : opening) show();
}

void BaseView::onExit() {
	if (root) root->setVisible(false);
}

void BaseView::leaveScreen() {
	for (auto& node : added) node->remove();
	added.clear();
}

void BaseView::setText(std::string_view label, std::string text) const { find<Label>(label)->setText(std::move(text)); }

void BaseView::onTap(std::string_view name, TouchAction action) { UITools::initButton(find(name), std::move(action)); }

void BaseView::onTap(int tag, TouchAction action) { UITools::initButton(find(tag), std::move(action)); }

void BaseView::addTo(const Ref<Node>& layer, const Ref<Node>& node, int z) {
	layer->add(node, z);
	added.push_back(node);
}

} // namespace mirevale
