#include "views/club/screens/merchandising/GUIMdseFactoryTab.h"

#include "views/club/screens/merchandising/GUIMdseFactoryContextPanel.h"
#include "views/club/screens/merchandising/GUIMdseFactoryJobPanel.h"

void GUIMdseFactoryTab::build()
{
    constexpr double DetailsWidth = 290, Gap = 20;
    _contextPanel = make<GUIMdseFactoryContextPanel>(getContent());
    _contextPanel->setSize(DetailsWidth, _height);
    _jobPanel = make<GUIMdseFactoryJobPanel>(getContent());
    _jobPanel->setSize(_width - DetailsWidth - Gap, _height);
    _jobPanel->move(DetailsWidth + Gap, 0);
}

void GUIMdseFactoryTab::refresh()
{
    _contextPanel->refresh();
    _jobPanel->refresh();
}
