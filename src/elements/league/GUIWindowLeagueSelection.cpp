#include "elements/league/GUIWindowLeagueSelection.h"

#include "core/events/ElementEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/view/GUIView.h"
#include "elements/league/GUILeagueAllocation.h"

void GUIWindowLeagueSelection::constructed()
{
    constexpr double LessWidth = 12, LessHeight = 20;
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bDrawCloseButton = styleGUIWindow()->bDrawOkButton = false;
    const GUIView& view = *ViewManager::getInstance()->currentView();
    setSize(view.width() - LessWidth, view.height() - LessHeight);
}

void GUIWindowLeagueSelection::build()
{
    GUI_KQ_Window::build();
    // Hides the window's frame, since the panels have frames of their own.
    getContent()->childAt(0)->visible(false);
    const auto allocation = make<GUILeagueAllocation>(getContent());
    allocation->setSize(_width, _height);
    allocation->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIWindowLeagueSelection::onJoined});
    // The panel is seen already, but only this reads the leagues.
    allocation->show();
}
