/*
 * Builds the tree and the info panel in the same area, and then the controller that decides which
 * of them is seen.
 */
#include "views/games/screens/cup/GUICupScheduleCont.h"

#include "views/games/screens/cup/GUICupScheduleCtr.h"
#include "views/games/screens/cup/GUICupScheduleInfoPanel.h"
#include "views/games/screens/cup/GUICupScheduleKOPanel.h"

void GUICupScheduleCont::build()
{
    constexpr double Margin = 10;
    GUICupsBasicCont::build();
    _panelCupInfo = make<GUICupScheduleInfoPanel>(getContainer());
    _panelCupInfo->setSize(getContainerWidth(), getContainerHeight());
    _panelKO = make<GUICupScheduleKOPanel>(getContainer());
    _panelKO->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    _panelKO->move(Margin, Margin);
    _ctr = make<GUICupScheduleCtr>(this);
    // This reaches controlChildVisibility(), which dereferences both panels, so they must exist by
    // now.
    hideChildren();
}

void GUICupScheduleCont::controlChildVisibility(bool bShow)
{
    // Nothing is shown here, since the two panels would cover each other.
    if (bShow)
        return;
    _panelCupInfo->hide();
    _panelKO->hide();
}
