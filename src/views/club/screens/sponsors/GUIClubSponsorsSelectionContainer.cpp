#include "views/club/screens/sponsors/GUIClubSponsorsSelectionContainer.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFinance.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIInstantRequester.h"
#include "look/controls/GUITileList.h"
#include "look/controls/GUI_KQ_Button.h"
#include "runtime/time/Tween.h"
#include "views/club/screens/sponsors/GUIClubSponsorsBtn.h"
#include "views/club/screens/sponsors/GUIClubSponsorsContractWidget.h"
#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"
#include "views/club/screens/sponsors/SponsorDeals.h"

static constexpr double Margin = 16, Gap = 10;
static constexpr int MostOffers = 3;

void GUIClubSponsorsSelectionContainer::build()
{
    constexpr double InfoHeight = 40, ListHeight = 340, ButtonHeight = 70, BetweenButtons = 12;
    GUI_KQ_Container::build();
    KQSprite* const parent = getContainer();
    const double w = getContainerWidth() - 2 * Margin, yButtons = getContainerHeight() - ButtonHeight - Margin;
    _txtInfo = makeText(parent, {Margin, Gap, w}, noteText());
    _offers = make<GUITileList>(parent);
    _offers->styleGUITileList()->numColumns = 1;
    _offers->styleGUITileList()->nSpace = Gap / 2;
    _offers->setSize(w, ListHeight);
    _offers->move(Margin, InfoHeight + Gap);
    _offers->setFittingTileHeight(MostOffers);
    _offers->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIClubSponsorsSelectionContainer::onOffer});
    _contract = make<GUIClubSponsorsContractWidget>(parent);
    _contract->setSize(GUIClubSponsorsContractWidget::WIDTH, GUIClubSponsorsContractWidget::HEIGHT);
    _contract->move((getContainerWidth() - _contract->width()) / 2,
                    InfoHeight + Gap + (ListHeight - _contract->height()) / 2, Rounded);
    _contract->addEventListener(ElementEvent::COMPLETE_EVENT,
                                {this, &GUIClubSponsorsSelectionContainer::onContractEnd});

    const double wButton = (w - BetweenButtons) / 2;
    const auto addButton = [&](double x, bool bIsGolden, const QString& sName, const Listener& onClick) {
        const auto button = make<GUIClubSponsorsBtn>(parent, bIsGolden);
        button->setSize(wButton, ButtonHeight);
        button->move(x, yButtons);
        button->btn()->name(sName);
        button->btn()->addEventListener(ElementMouseEvent::CLICK_EVENT, onClick);
        return button;
    };
    constexpr bool Golden = true;
    _btnChange = addButton(Margin, Golden, u"changeSponsor"_s, {_deals.get(), &SponsorDeals::exchangeOffers});
    _btnChange->btnEnd()->addEventListener(ElementEvent::ACTION_EVENT, {_deals.get(), &SponsorDeals::cancelContract});
    _btnAccept = addButton(Margin + wButton + BetweenButtons, !Golden, u"acceptSponsor"_s,
                           {this, &GUIClubSponsorsSelectionContainer::onAccept});
    _txtEnding = makeText(parent, {Margin + wButton + BetweenButtons, yButtons + Gap, wButton}, noteText(),
                          u"text_sponsorsuspend_info"_s);
    _deals->addEventListener(SponsorDeals::CHANGED, {this, &GUIClubSponsorsSelectionContainer::update});
    // The left button needs an upgrade of the office, and the server's permission to exchange offers. Either can come
    // while this screen is hidden.
    for (const Literal& sNews :
         {GameNotificationEventClubBuildingUpgrades::TYPE, GameNotificationEventClubConfig::TYPE})
        NotificationSystem::getInstance()->addEventListener(sNews,
                                                            {this, &GUIClubSponsorsSelectionContainer::updateButtons});
    update();
}

void GUIClubSponsorsSelectionContainer::update()
{
    const bool bHasContract = _deals->contract() != nullptr, bHasOffers = !_deals->offers().isEmpty();
    _txtInfo->bIsVisible(_deals->bIsLoaded());
    _contract->bIsVisible(bHasContract);
    _txtEnding->bIsVisible(bHasContract);
    _offers->bIsVisible(bHasOffers);
    _btnAccept->bIsVisible(bHasOffers);
    _btnChange->bIsVisible(_deals->bIsLoaded());
    setLocaTitle(bHasContract ? u"label_your_sponsor"_s : u"label_sponsorselection_caps"_s);
    _txtInfo->setLocaText(bHasContract ? u"text_sponsorinfo3"_s : u"text_sponsorinfo2"_s);
    if (bHasContract)
        _contract->setData(*_deals->contract(), _deals->pictureOf(*_deals->contract()));
    else
        showOffers();
    updateButtons();
}

// Reads the deals a second later, since the server's clock may be a little behind: there the contract would still run.
void GUIClubSponsorsSelectionContainer::onContractEnd()
{
    delayedCall(1, {this, [this] { _deals->load(); }});
}

void GUIClubSponsorsSelectionContainer::showOffers()
{
    _offers->clearAllTiles();
    _offers->resetIndex();
    for (const Ref<Data_sponsor_club>& offer : _deals->offers()) {
        _offers->addTile<GUIClubSponsorsOfferWidget>()->setData(offer, _deals->pictureOf(*offer));
        if (offer == _deals->selected())
            _offers->selectTile(_offers->getNumOfTiles() - 1, GUITileList::Silent);
    }
}

// Whether offers can be exchanged. The server forbids it by a value other than 1, such as the text "0". No value, an
// empty one and the number 0 allow it.
static bool bMayExchange()
{
    const Ref<Data_v_config_club>& config = DataStorage::dataConfigClub();
    const Value oAllowed = config ? config->club_config[u"SponsorClub_exchangeAllOffersAllowed"_s] : Value();
    return !oAllowed.toBool() || looselyEqual(oAllowed, 1);
}

void GUIClubSponsorsSelectionContainer::updateButtons()
{
    const bool bIsWaiting = _deals->bIsBusy();
    if (_deals->contract())
        _btnChange->setState(GUIClubSponsorsBtn::CHANCEL_CONTRACT_STATE, _deals->contract()->v_can_be_chanceled,
                             bIsWaiting);
    else
        _btnChange->setState(GUIClubSponsorsBtn::EXCHANGE_ALL_OFFERS_STATE, bMayExchange(), bIsWaiting);
    _btnAccept->setState(GUIClubSponsorsBtn::ACCEPT_STATE, _deals->selected() != nullptr, bIsWaiting);
}

void GUIClubSponsorsSelectionContainer::onOffer()
{
    const auto* tile = as<GUIClubSponsorsOfferWidget>(_offers->getSelectedTile());
    _deals->select(tile ? tile->offerData() : nullptr);
    updateButtons();
}

void GUIClubSponsorsSelectionContainer::onAccept() { _deals->accept(); }
