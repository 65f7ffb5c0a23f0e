/*
 * Shows and hides a view through its root, if it has one. Destroying the view takes it off the
 * manager's lists, then its nodes off the layers.
 */
#include "base/BaseView.h"

#include "modules/ModulesManager.h"

namespace mirevale {

BaseView::~BaseView() {
	if (auto* modules = Singletons::current().find<ModulesManager>()) modules->forget(*this);
	for (auto& node : added) node->remove();
}

void BaseView::onEnter() {
	if (root) root->setVisible(true);
}

void BaseView::onExit() {
	if (root) root->setVisible(false);
}

void BaseView::addTo(const Ref<Node>& layer, const Ref<Node>& node, int z) {
	layer->add(node, z);
	added.push_back(node);
}

} // namespace mirevale
