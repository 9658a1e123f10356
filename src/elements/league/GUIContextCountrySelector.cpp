#include "elements/league/GUIContextCountrySelector.h"

#include "core/events/ElementEvent.h"
#include "elements/league/GUICountryWheel.h"
#include "look/controls/MakeButton.h"

void GUIContextCountrySelector::constructed()
{
    constexpr double Size = 240;
    GUIContextContainer::constructed();
    setSize(Size, Size);
}

void GUIContextCountrySelector::init()
{
    GUIContextContainer::init();
    StyleGUISimpleContextContainer& bubble = *styleGUISimpleContextContainer();
    bubble.sAlign = GUI_Enum_Alignment::BOTTOM;
    // The owner opens the bubble, and can do so again after it has closed.
    bubble.bOpeningOnBuild = bubble.bDestroyOnClose = false;
    bubble.nPeakOffset = -8;
    bubble.nContextOffsetX = 8;
    bubble.nAnimationDuration = 0.2;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
}

void GUIContextCountrySelector::build()
{
    constexpr double Margin = 16;
    GUIContextContainer::build();
    setLocaTitle(u"label_moreleagues_caps"_s);
    const double nInlay = _width - 2 * INLAY_POS_X, nWidth = nInlay - 2 * Margin;
    const double nInlayHeight = getContainerHeight() - 2 * INLAY_POS_Y;
    _wheel = make<GUICountryWheel>(inlayContainer());
    _wheel->setSize(nWidth, GUICountryWheel::HEIGHT);
    _wheel->move(Margin, Margin);

    makeButton(inlayContainer(),
               {Margin, nInlayHeight - Margin - Style::BUTTON_HEIGHT(), nWidth, Style::BUTTON_HEIGHT()},
               u"label_ok_caps"_s, {this, &GUIContextCountrySelector::onOk});
}

void GUIContextCountrySelector::setData(const QList<League>& leagues)
{
    _leagues = leagues;
    showLeagues(0);
}

GUIContextCountrySelector::League GUIContextCountrySelector::exchange(const League& league)
{
    const int nIndex = _wheel->nIndex();
    const League chosen = std::exchange(_leagues[nIndex], league);
    showLeagues(nIndex);
    return chosen;
}

void GUIContextCountrySelector::showLeagues(int nSelected)
{
    QStringList aCcodes;
    for (const League& league : std::as_const(_leagues))
        aCcodes.append(GUICountryTile::countryOf(league));
    _wheel->setCountries(aCcodes, nSelected);
}

// The bubble stays a moment, so that the player sees the exchange. A second tap would undo it.
void GUIContextCountrySelector::onOk()
{
    constexpr int Milliseconds = 200;
    mouseChildren(false);
    closeAfter(Milliseconds);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
