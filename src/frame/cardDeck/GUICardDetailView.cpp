#include "frame/cardDeck/GUICardDetailView.h"

#include "core/message/ComponentMessenger.h"
#include "core/storage/Settings.h"
#include "core/util/GLocale.h"
#include "game/records/DataCard.h"
#include "game/rules/Navigation.h"
#include "look/controls/card/GUICard.h"

static constexpr double TitleBar = 28;

void GUICardDetailView::init()
{
    GUIContextContainer::init();
    _width = 320;
    _height = 477;
    StyleGUISimpleContextContainer& place = *styleGUISimpleContextContainer();
    place.bDestroyOnClose = place.bOpeningOnBuild = false;
    place.bCenterInParent = true;
    place.nForcedContextOffsetY = TitleBar;
    place.sAlign = _sAlign;
    styleGUIContextContainer()->bDrawSeperator = false;
    styleGUIContextContainer()->bDrawLightBG = true;
}

void GUICardDetailView::build()
{
    GUIContextContainer::build();
    _guiCard = make<GUICard>(inlayContainer(), GUICard::DETAIL);
    _guiCard->filters({DropShadowFilter{.distance = 5, .angle = 90, .color = 0, .alpha = 0.5, .blurX = 6, .blurY = 6}});
    _guiCard->move((inlayWidth() - _guiCard->width()) / 2, (inlayHeight() - _guiCard->height()) / 2, Rounded);
}

double GUICardDetailView::inlayWidth() const { return _width - 2 * INLAY_POS_X; }
double GUICardDetailView::inlayHeight() const { return _height - TitleBar - 2 * INLAY_POS_Y; }

void GUICardDetailView::openWithCard(const Ref<Data_card>& card)
{
    _dataCard = card;
    setTitle(GLocale::getLang(u"label_card_"_s + card->name + u"_long"_s));
    _guiCard->setData(card);
    open(Settings::ANIMATIONS_ON());
    // To look at a card is a task of the tutorial.
    if (ComponentMessenger* hud = Navigation::current().hudMessenger())
        hud->dispatchMessage({u"tutorial_unwrap_task3"_s, this});
}
