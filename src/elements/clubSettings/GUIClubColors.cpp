#include "elements/clubSettings/GUIClubColors.h"

#include "core/events/ElementEvent.h"
#include "elements/clubSettings/DesignerPages.h"
#include "elements/clubSettings/GUILogoPreview.h"
#include "game/records/DataClub.h"
#include "look/controls/GUIColorPicker.h"
#include "look/panels/GUI_KQ_TabSheet.h"

static constexpr double TabHeight = 32, Gap = 8;

void GUIClubColors::build()
{
    // The window's button lies over the lower edge of the page.
    const double nRoomForButton = Style::BUTTON_HEIGHT() + Gap;
    _tabs = make<GUI_KQ_TabSheet>(getContent());
    _tabs->styleGUITabSheetBehavior()->numTabs = 2;
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = int(TabHeight);
    _tabs->setSize((_width - Gap) / 2, _height - nRoomForButton);
    addColorTabs(_tabs);
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIClubColors::onTab});

    _preview = make<GUILogoPreview>(getContent(), GUILogoPreview::Place{.nLogo = 0.66, .nRaised = 8, .yShadow = 0.82});
    _preview->setSize((_width - Gap) / 2, _height - nRoomForButton);
    _preview->move((_width + Gap) / 2, 0);
    _preview->setLocaTitle(u"label_logo"_s);
}

void GUIClubColors::setData(const Ref<Data_club>& dataClub)
{
    _dataClub = dataClub;
    _preview->setData(dataClub->dataAvatar);
    // The first page waits until now, since its colour picker shows a colour of the club.
    if (!_pickers[0] && !_pickers[1])
        _tabs->select(0, GUITabSheet::AtOnce);
}

qint64& GUIClubColors::colorColumn(int nIndex) const
{
    Data_v_avatar& logo = *_dataClub->dataAvatar;
    return nIndex == 0 ? logo.v_logo_color1 : logo.v_logo_color2;
}

void GUIClubColors::onTab()
{
    const int nIndex = _tabs->nCurrentTabIndex();
    Ref<GUIColorPicker>& picker = _pickers[nIndex];
    if (picker)
        return;
    constexpr double Above = 12;
    picker = makeColorPage(_tabs->getTabContent(nIndex),
                           {0, Above, _tabs->getContainerWidth(), _tabs->getContainerHeight() - Above});
    picker->setColor(Rgb(colorColumn(nIndex)), GUIColorPicker::Silent);
    picker->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIClubColors::onColor});
}

void GUIClubColors::onColor(const ElementEvent& event)
{
    const int nIndex = event.element() == _pickers[0] ? 0 : 1;
    colorColumn(nIndex) = _pickers[nIndex]->getColor();
    _preview->setData(_dataClub->dataAvatar);
}
