#include "frame/shop/GUIOfferWindow.h"

#include "core/events/ElementEvent.h"
#include "frame/shop/GUIShopBoosterTab.h"
#include "frame/shop/GUIShopItemPreview.h"
#include "frame/shop/GUIShopOfferDetails.h"
#include "frame/shop/SpecialOffers.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataShop.h"
#include "look/panels/GUIInfoContainer.h"

void GUIOfferWindow::init()
{
    GUISimpleWindow::init();
    // A page of the shop can't be closed by itself, and doesn't stand out from it.
    styleGUISimpleWindow()->bCloseButton = false;
    styleGUISimpleWindow()->glowWindow.reset();
}

void GUIOfferWindow::build()
{
    constexpr double Overlap = 2;
    GUISimpleWindow::build();
    setLocaTitle(u"label_specialpack_offer_caps"_s);
    GUIInfoContainer& inside = *containerInside();
    const double x = (inside.width() - GUIShopItemPreview::WIDTH - GUIShopItemDetails::WIDTH + Overlap) / 2,
                 y = (inside.height() - GUIShopItemPreview::HEIGHT) / 2;
    _preview = make<GUIShopItemPreview>(inside.getContainer());
    _preview->setSize(GUIShopItemPreview::WIDTH, GUIShopItemPreview::HEIGHT);
    _preview->move(x, y, Rounded);
    _details = make<GUIShopOfferDetails>(inside.getContainer());
    _details->setSize(GUIShopItemDetails::WIDTH, GUIShopItemDetails::HEIGHT);
    _details->move(x + GUIShopItemPreview::WIDTH - Overlap, y, Rounded);
    _details->addEventListener(ElementEvent::COMPLETE_EVENT, {this, [this] { _bIsBought = true; }});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventGlobalShopOffer::TYPE,
                                                        {this, &GUIOfferWindow::onGlobalOffer});
}

bool GUIOfferWindow::canShow(const Data& offer)
{
    return as<const Data_v_user_offer>(&offer) || as<const Data_card_offer>(&offer) ||
           as<const Data_boosterpack_offers>(&offer) || as<const Data_global_shop_offer>(&offer);
}

void GUIOfferWindow::sellsNothingDuring(const PanelRead& offers) { _details->sellsNothingDuring(offers); }

void GUIOfferWindow::setData(const Ref<Data>& offer)
{
    _offer = offer;
    if (const auto* personal = as<Data_v_user_offer>(offer.get())) {
        _details->showOffer(SpecialOffers::describe(*personal));
        SpecialOffers::show(_preview, *personal);
    } else if (const auto* card = as<Data_card_offer>(offer.get())) {
        _details->showOffer(SpecialOffers::describe(*card));
        _preview->showCard(card->card_id);
    } else if (const auto* packs = as<Data_boosterpack_offers>(offer.get())) {
        _details->showOffer(GUIShopBoosterTab::describe(*packs));
        GUIShopBoosterTab::showPacks(_preview, *packs);
    } else if (const auto* global = as<Data_global_shop_offer>(offer.get())) {
        _details->showOffer(SpecialOffers::describe(*global));
        SpecialOffers::show(_preview, *global);
    }
}

void GUIOfferWindow::useUp()
{
    _bIsBought = true;
    _details->useUp();
}

Value GUIOfferWindow::linkTo(const Data& offer)
{
    const auto [sType, nId] = SpecialOffers::link(offer);
    return Value::record({{u"offerType"_s, sType}, {u"id"_s, nId}, {u"table"_s, offer.sType()}});
}

bool GUIOfferWindow::isTargetOf(const Value& oLink) const
{
    const Value own = link();
    const QString sType = own[u"offerType"_s].toText();
    return !sType.isEmpty() && oLink[u"offerType"_s].toText() == sType && looselyEqual(oLink[u"id"_s], own[u"id"_s]) &&
           (!oLink.has(u"table"_s) || oLink[u"table"_s].toText() == own[u"table"_s].toText());
}

// Shows the offer as it is now: somebody has bought it once more, perhaps for the last time.
void GUIOfferWindow::onGlobalOffer(const GameNotificationEventGlobalShopOffer& event)
{
    const auto* shown = as<Data_global_shop_offer>(_offer.get());
    if (shown && shown->global_shop_offer_id == event.dataGlobalShopOffer()->global_shop_offer_id)
        setData(event.dataGlobalShopOffer());
}
