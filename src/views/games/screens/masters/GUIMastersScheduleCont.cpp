#include "views/games/screens/masters/GUIMastersScheduleCont.h"

#include "views/games/screens/masters/GUIMastersScheduleCtr.h"
#include "views/games/screens/masters/GUIMastersScheduleInfoPanel.h"
#include "views/games/screens/masters/GUIMastersScheduleKOPanel.h"
#include "views/games/screens/masters/GUIMastersSchedulePrelimPanel.h"

void GUIMastersScheduleCont::build()
{
    constexpr double Margin = 10;
    GUICupsBasicCont::build();
    _contIMInfo = make<GUIMastersScheduleInfoPanel>(getContainer());
    _contIMInfo->setSize(getContainerWidth(), getContainerHeight());
    _panelPrelim = make<GUIMastersSchedulePrelimPanel>(getContainer());
    _panelPrelim->setSize(getContainerWidth(), getContainerHeight());
    _panelKO = make<GUIMastersScheduleKOPanel>(getContainer());
    _panelKO->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - 2 * Margin);
    _panelKO->move(Margin, Margin);
    _ctr = make<GUIMastersScheduleCtr>(this);
    hideChildren();
}

void GUIMastersScheduleCont::controlChildVisibility(bool bShow)
{
    if (bShow)
        return;
    _contIMInfo->hide();
    _panelPrelim->hide();
    _panelKO->hide();
}
