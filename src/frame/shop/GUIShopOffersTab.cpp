#include "frame/shop/GUIShopOffersTab.h"

#include "core/datas/DataVect.h"
#include "core/error/GameError.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/controls/GUIElementScrollList.h"
#include "frame/shop/GUIOfferWindow.h"
#include "frame/shop/GUIShopBackground.h"
#include "frame/shop/GUIShopBoosterTab.h"
#include "frame/shop/ShopPurchase.h"
#include "game/gateway/ShopGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataShop.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/input/Pointer.h"

void GUIShopOffersTab::buildContent()
{
    constexpr double Margin = 4, Below = 24;
    const double h = _height - Below;
    const auto background = make<GUIShopBackground>(this);
    background->setSize(_width - 2 * Margin, h);
    background->move(Margin, 0);

    _strip = make<GUIElementScrollList>(this);
    StyleGUIElementScrollList& style = *_strip->styleGUIElementScrollList();
    style.nNumVisibleElements = 1;
    style.nElementWidth = GUIOfferWindow::WIDTH;
    style.nElementHeight = GUIOfferWindow::HEIGHT;
    // The strip is only as wide as its list, so that its arrows have room beside it.
    _strip->setSize(_strip->calcListWidth(), _strip->calcListHeight());
    _strip->move((_width - _strip->width()) / 2, (h - _strip->height()) / 2, Rounded);
    _strip->hide();
    _read.panel(this);
    startWaiting(LOADING_CIRCLE);
    read();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataGetShopOffers::TYPE,
                                                        {this, &GUIShopOffersTab::read});
}

void GUIShopOffersTab::read() { _read.start(&ShopGateway::specialOffers, {this, &GUIShopOffersTab::onOffers}); }

void GUIShopOffersTab::readOnceMore()
{
    _read.start([] { return readAnew(ShopGateway::specialOffers()); }, {this, &GUIShopOffersTab::onOffers});
}

GUIOfferWindow* GUIShopOffersTab::windowAt(int nPlace) const
{
    return as<GUIOfferWindow>(_strip->getElementById(nPlace));
}

bool GUIShopOffersTab::hasWindowsFor(const QList<Ref<Data>>& offers) const
{
    return std::ranges::equal(offers, _strip->vElements(), [](const Ref<Data>& offer, const auto& window) {
        return as<GUIOfferWindow>(window)->isTargetOf(GUIOfferWindow::linkTo(*offer));
    });
}

void GUIShopOffersTab::makeWindows(qsizetype nCount)
{
    // A tap that has just begun is lost: another offer may be under the finger now.
    if (_strip->getNumTabs() > 0)
        Pointer::getInstance()->cameUp(_strip);
    _strip->clearAllElements();
    for (qsizetype i = 0; i < nCount; ++i)
        _strip->addElement(classOf<GUIOfferWindow>());
}

Ref<Data> GUIShopOffersTab::keepBought(QList<Ref<Data>>& offers) const
{
    const int nPlace = _strip->nMinScrollIndex();
    const GUIOfferWindow* const seen = windowAt(nPlace);
    // An offer counts as bought while its purchase is running: the new list may come before the purchase is answered.
    if (!seen || !(seen->bIsBought() || ShopPurchase::getInstance()->isRunning()))
        return nullptr;
    const auto isSeen = [=](const Ref<Data>& offer) { return seen->isTargetOf(GUIOfferWindow::linkTo(*offer)); };
    if (std::ranges::any_of(offers, isSeen))
        return nullptr;
    offers.insert(std::min(qsizetype(nPlace), offers.size()), seen->offer());
    return seen->offer();
}

void GUIShopOffersTab::onOffers(const Ref<DataVect>& records)
{
    // Reads the offers anew when one for packs ends: packs are still sold afterwards, but fewer for the same price. Any
    // other offer needs no such care, since the gateway refuses it after its end.
    QList<qint64> ends;
    for (const Ref<Data_boosterpack_offers>& packs : records->getElements<Data_boosterpack_offers>())
        ends.append(GUIShopBoosterTab::endOf(*packs));
    waitForNextEnd(*records, ends);
    QList<Ref<Data>> offers;
    for (const Ref<Data>& offer : records->vectData()) {
        if (offer && GUIOfferWindow::canShow(*offer))
            offers.append(offer);
        else
            reportError(GameError::ERROR_WRONG_TYPE);
    }
    // The offer that the player has just used up keeps its place, so that no other one comes under his finger.
    const Ref<Data> usedUp = keepBought(offers);
    // When offers are read anew, the strip stays at the one that the player is looking at.
    if (const GUIOfferWindow* const seen = windowAt(_strip->nMinScrollIndex()))
        _oWanted = seen->link();
    if (!hasWindowsFor(offers))
        makeWindows(offers.size());
    for (int i = 0; i < _strip->getNumTabs(); ++i) {
        // Nothing is sold while the offers are read anew, since the prices on view may be old.
        windowAt(i)->sellsNothingDuring(_read);
        windowAt(i)->setData(offers[i]);
        if (offers[i] == usedUp)
            windowAt(i)->useUp();
    }
    _strip->bIsVisible(!offers.isEmpty());
    if (_note)
        std::exchange(_note, nullptr)->destroy();
    if (offers.isEmpty())
        _note = makeNote(u"text_no_offers"_s);
    // If the link fits several offers, the player sees the last of them.
    for (int i = _strip->getNumTabs() - 1; i >= 0; --i)
        if (windowAt(i)->isTargetOf(_oWanted))
            return _strip->beginAt(i);
}

void GUIShopOffersTab::selectItem(const Value& oLink)
{
    _oWanted = oLink;
    for (int i = 0; i < _strip->getNumTabs(); ++i)
        if (windowAt(i)->isTargetOf(oLink))
            return _strip->beginAt(i);
}
