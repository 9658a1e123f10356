#include "frame/shop/GUIShopOffersTab.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIElementScrollList.h"
#include "core/ui/controls/GUIImage.h"
#include "frame/shop/GUIOfferWindow.h"
#include "game/gateway/ShopGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "runtime/input/Pointer.h"

void GUIShopOffersTab::buildContent()
{
    constexpr double Margin = 4, Below = 24, Radius = 5;
    const double w = _width - 2 * Margin, h = _height - Below;
    const auto ground = make<GUIImage>(this);
    ground->setSize(w, h);
    ground->move(Margin, 0);
    ground->loadImage(u"images/bg_shop.swf"_s);
    const Ref<Shape> mask = ShapePool::getShape(this);
    Pen(mask).drawRoundRect(Margin, 0, w, h, Rounding(Radius, Radius, Radius, Radius), 0);
    ground->mask(mask);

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
    read();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataGetShopOffers::TYPE,
                                                        {this, &GUIShopOffersTab::read});
}

void GUIShopOffersTab::read() { _read.start(&ShopGateway::specialOffers, {this, &GUIShopOffersTab::onOffers}); }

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

void GUIShopOffersTab::onOffers(const Ref<DataVect>& records)
{
    QList<Ref<Data>> offers = records->vectData();
    offers.removeIf([](const Ref<Data>& offer) { return !offer || !GUIOfferWindow::canShow(*offer); });
    // When offers are read anew, the strip stays at the one that the player is looking at.
    if (const GUIOfferWindow* const seen = windowAt(_strip->nMinScrollIndex()))
        _oWanted = seen->link();
    if (!hasWindowsFor(offers))
        makeWindows(offers.size());
    for (int i = 0; i < _strip->getNumTabs(); ++i) {
        // While the offers are read anew, their prices may be other ones.
        windowAt(i)->sellsNothingDuring(_read);
        windowAt(i)->setData(offers[i]);
    }
    _strip->bIsVisible(_strip->getNumTabs() > 0);
    if (_strip->getNumTabs() == 0)
        _read.showEmpty(u"text_no_offers"_s);
    else
        selectItem(_oWanted);
}

void GUIShopOffersTab::selectItem(const Value& oLink)
{
    _oWanted = oLink;
    for (int i = 0; i < _strip->getNumTabs(); ++i)
        if (windowAt(i)->isTargetOf(oLink))
            return _strip->beginAt(i);
}
