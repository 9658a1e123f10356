/*
 * Keeps the table of classes handed to init() and makes each control from its entry there. The
 * public functions pick an entry and pass their arguments to the create() template, which checks
 * the entry before it calls make(). So init() has to come first, and a class left out of the table
 * is noticed only when such a control is first asked for.
 */
#include "core/style/ComponentFactory.h"

#include "core/error/GameError.h"
#include "runtime/base/PerRun.h"

namespace {

PerRun<ComponentFactory::Classes> registered;

// Args is deduced from the entry and from the arguments, and both must agree exactly: a bare
// nullptr for the parent would not compile.
template <class Base, class... Args>
Ref<Base> create(const Class<Base(Args...)>& which, Args... args)
{
    Precondition::checkBool(bool(which), u"No class is registered for this control!"_s);
    return which.make(args...);
}

} // namespace

// Replaces the whole table, so an entry missing from classes ends up empty.
void ComponentFactory::init(const Classes& classes) { registered = classes; }

Ref<GUIButton> ComponentFactory::createButton(KQSprite* parent, bool bBuild)
{
    return create(registered->button, parent, bBuild);
}

Ref<GUICheckBox> ComponentFactory::createCheckBox(KQSprite* parent, bool bBuild)
{
    return create(registered->checkBox, parent, bBuild);
}

Ref<GUIContainer> ComponentFactory::createContainer(KQSprite* parent) { return create(registered->container, parent); }

Ref<GUIContent> ComponentFactory::createContent(KQSprite* parent) { return create(registered->content, parent); }

Ref<GUIDataGrid> ComponentFactory::createDatagrid(KQSprite* parent) { return create(registered->datagrid, parent); }

Ref<GUIPageScrollBar> ComponentFactory::createPageScrollBar(KQSprite* parent)
{
    return create(registered->pageScrollBar, parent);
}

Ref<GUIScrollBar> ComponentFactory::createScrollBar(KQSprite* parent) { return create(registered->scrollBar, parent); }

Ref<GUISpinner> ComponentFactory::createSpinner(KQSprite* parent, bool bBuild)
{
    return create(registered->spinner, parent, bBuild);
}

Ref<GUIStepper> ComponentFactory::createStepper(KQSprite* parent, bool bBuild)
{
    return create(registered->stepper, parent, bBuild);
}

Ref<GUITabSheetButton> ComponentFactory::createTabSheetButton(KQSprite* parent)
{
    return create(registered->tabSheetButton, parent);
}

Ref<GUIValueBar> ComponentFactory::createValueBar(KQSprite* parent, bool bBuild)
{
    return create(registered->valueBar, parent, bBuild);
}

// A null parent is passed on as it is, for the registered class to handle.
Ref<GUIWindow> ComponentFactory::createWindow(KQSprite* parent) { return create(registered->window, parent); }
