/*
 * Keeps the maker functions handed to init() and calls the matching one for each request, so every
 * call runs the maker again.
 */
#include "core/style/StyleFactory.h"

#include "core/error/GameError.h"
#include "runtime/base/PerRun.h"

namespace {

PerRun<StyleFactory::Makers> registered;

// A maker is a plain function pointer, null unless init() set it, hence the check before the call.
template <class Style>
Ref<Style> create(Ref<Style> (*maker)())
{
    Precondition::checkBool(maker, u"No maker is registered for this style!"_s);
    return maker();
}

} // namespace

void StyleFactory::init(const Makers& makers) { registered = makers; }

Ref<StyleGUIDataGrid> StyleFactory::createGUIDataGridStyle() { return create(registered->dataGrid); }
Ref<StyleGUIPageScrollBar> StyleFactory::createPageScrollBarStyle() { return create(registered->pageScrollBar); }
Ref<StyleGUIStepper> StyleFactory::createStepperStyle() { return create(registered->stepper); }
Ref<StyleGUITabSheet> StyleFactory::createTabSheetStyle() { return create(registered->tabSheet); }
