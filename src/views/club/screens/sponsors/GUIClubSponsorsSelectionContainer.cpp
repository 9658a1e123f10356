#include "views/club/screens/sponsors/GUIClubSponsorsSelectionContainer.h"

#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFinance.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUITextCounter.h"
#include "look/controls/GUITileList.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/club/screens/sponsors/GUIClubSponsorsBtn.h"
#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"
#include "views/club/screens/sponsors/GUISponsorTerms.h"
#include "views/club/screens/sponsors/SponsorDeals.h"

static constexpr double Margin = 14, Gap = 10;
static constexpr int MostOffers = 3;

void GUIClubSponsorsSelectionContainer::build()
{
    constexpr double InfoHeight = 40, ButtonHeight = 86;
    GUI_KQ_Container::build();
    KQSprite* const parent = getContainer();
    const double w = getContainerWidth() - 2 * Margin, yButtons = getContainerHeight() - ButtonHeight - Margin;
    _txtInfo = makeText(parent, {Margin, Gap, w}, noteText());
    _offers = make<GUITileList>(parent);
    _offers->styleGUITileList()->numColumns = 1;
    _offers->styleGUITileList()->nSpace = Gap / 2;
    _offers->setSize(w, yButtons - InfoHeight - 2 * Gap);
    _offers->move(Margin, InfoHeight + Gap);
    _offers->setFittingTileHeight(MostOffers);
    _offers->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIClubSponsorsSelectionContainer::onOffer});
    buildContract(InfoHeight + Gap, w);

    const double wButton = std::floor((w - Gap) / 2);
    const auto addButton = [&](double x, const QString& sName, const Listener& onClick) {
        const auto button = make<GUIClubSponsorsBtn>(parent);
        button->setSize(wButton, ButtonHeight);
        button->move(x, yButtons);
        button->btn()->name(sName);
        button->btn()->addEventListener(ElementMouseEvent::CLICK_EVENT, onClick);
        return button;
    };
    _btnShopSwitchReject =
        addButton(Margin, u"changeSponsor"_s, {this, &GUIClubSponsorsSelectionContainer::onChangeButton});
    _btnAcceptContract =
        addButton(Margin + wButton + Gap, u"acceptSponsor"_s, {this, &GUIClubSponsorsSelectionContainer::onAccept});
    _txtDecline =
        makeText(parent, {Margin + wButton + Gap, yButtons + Gap, wButton}, noteText(), u"text_sponsorsuspend_info"_s);
    _deals->addEventListener(SponsorDeals::CHANGED, {this, &GUIClubSponsorsSelectionContainer::update});
    // He comes back here after he has bought the upgrade.
    for (const Literal& sNews :
         {GameNotificationEventClubBuildingUpgrades::TYPE, GameNotificationEventClubConfig::TYPE})
        NotificationSystem::getInstance()->addEventListener(sNews,
                                                            {this, &GUIClubSponsorsSelectionContainer::updateButtons});
    update();
}

void GUIClubSponsorsSelectionContainer::buildContract(double y, double w)
{
    constexpr double CardHeight = 250, LogoHeight = 110, Line = 22;
    _spContract = SpritePool::getSprite(getContainer());
    const auto card = make<GUI_KQ_Content>(_spContract);
    card->setSize(w, CardHeight);
    card->move(Margin, y);
    const double wInner = w - 4 * Margin;
    _txtName = makeText(card->getContainer(), {2 * Margin, Gap, wInner}, noteText().bold().center());
    _imgLogo = make<GUIImage>(card->getContainer());
    _imgLogo->styleGUIImage()->bImageCentered = true;
    _imgLogo->setSize(wInner, LogoHeight);
    _imgLogo->move(2 * Margin, Gap + Line);
    _terms = make<GUISponsorTerms>(card->getContainer());
    _terms->setSize(wInner, GUISponsorTerms::HEIGHT);
    _terms->move(2 * Margin, _imgLogo->y() + LogoHeight + Gap);
    _txtEnd = make<GUITextCounter>(card->getContainer());
    _txtEnd->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    _txtEnd->styleGUIText()->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    _txtEnd->setSize(wInner, Line);
    _txtEnd->move(2 * Margin, CardHeight - Line - Gap / 2);
}

void GUIClubSponsorsSelectionContainer::update()
{
    const bool bHasContract = _deals->contract() != nullptr, bHasOffers = !_deals->offers().isEmpty();
    _txtInfo->bIsVisible(_deals->bIsLoaded());
    _spContract->visible(bHasContract);
    _txtDecline->bIsVisible(bHasContract);
    _offers->bIsVisible(bHasOffers);
    _btnAcceptContract->bIsVisible(bHasOffers);
    _btnShopSwitchReject->bIsVisible(_deals->bIsLoaded());
    setLocaTitle(bHasContract ? u"label_your_sponsor"_s : u"label_sponsorselection_caps"_s);
    _txtInfo->setLocaText(bHasContract ? u"text_sponsorinfo3"_s : u"text_sponsorinfo2"_s);
    if (bHasContract)
        showContract();
    else
        showOffers();
    updateButtons();
}

void GUIClubSponsorsSelectionContainer::showContract()
{
    const Data_sponsor_club& contract = *_deals->contract();
    _txtName->setText(contract.v_sponsor_name);
    _imgLogo->loadImage(_deals->pictureOf(contract));
    _terms->setData(contract);
    _txtEnd->startCounter(qint32(secondsLeft(contract.contract_end)), u"label_sponsor_end"_s);
}

void GUIClubSponsorsSelectionContainer::showOffers()
{
    _offers->clearAllTiles();
    _offers->resetIndex();
    for (const Ref<Data_sponsor_club>& offer : _deals->offers()) {
        _offers->addTile<GUIClubSponsorsOfferWidget>()->setData(offer, _deals->pictureOf(*offer));
        if (offer == _deals->selected())
            _offers->selectTile(_offers->getNumOfTiles() - 1, true);
    }
}

// It is allowed unless the server forbids it.
static bool bMayExchange()
{
    const Value oAllowed = DataStorage::dataConfigClub()->club_config[u"SponsorClub_exchangeAllOffersAllowed"_s];
    return !oAllowed.toBool() || looselyEqual(oAllowed, 1);
}

void GUIClubSponsorsSelectionContainer::updateButtons()
{
    const bool bIsWaiting = _deals->bIsBusy();
    if (_deals->contract())
        _btnShopSwitchReject->setState(GUIClubSponsorsBtn::CHANCEL_CONTRACT_STATE,
                                       _deals->contract()->v_can_be_chanceled, bIsWaiting);
    else
        _btnShopSwitchReject->setState(GUIClubSponsorsBtn::EXCHANGE_ALL_OFFERS_STATE, bMayExchange(), bIsWaiting);
    _btnAcceptContract->setState(GUIClubSponsorsBtn::ACCEPT_STATE, _deals->selected() != nullptr, bIsWaiting);
}

void GUIClubSponsorsSelectionContainer::onOffer()
{
    const auto* tile = as<GUIClubSponsorsOfferWidget>(_offers->getSelectedTile());
    _deals->select(tile ? tile->offerData() : nullptr);
    updateButtons();
}

void GUIClubSponsorsSelectionContainer::onChangeButton()
{
    if (_deals->contract())
        _deals->cancelContract();
    else
        _deals->exchangeOffers();
}

void GUIClubSponsorsSelectionContainer::onAccept() { _deals->accept(); }
