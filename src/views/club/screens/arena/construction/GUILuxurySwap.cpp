#include "views/club/screens/arena/construction/GUILuxurySwap.h"

#include "core/datas/DataVect.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/construction/BuildingTexts.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "game/gateway/ArenaGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/club/screens/arena/construction/BuildingChoice.h"
#include "views/club/screens/arena/construction/GUIPriceTag.h"

namespace {

constexpr double Margin = 10, ButtonWidth = 140, ButtonHeight = 30;
constexpr QRectF PresentBox(Margin, 84, 172, 160), LuxuryBox(246, 54, 208, 190);
constexpr QSizeF SumSize(112, 26);

Ref<Data_arena_building> typeOf(qint64 nArenaBuildingId)
{
    return DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(nArenaBuildingId);
}

void showCentred(GUIPriceTag* price, double nWidth, const QString& sMoney, const QString& sStars)
{
    price->setPrice(sMoney, sStars);
    price->move((nWidth - price->width()) / 2, GUIElement::Unset, GUIElement::Rounded);
}

} // namespace

bool GUILuxurySwap::bCanSwap(const Data_club_building& building)
{
    return typeOf(building.v_stars_model_arena_id) != nullptr;
}

void GUILuxurySwap::init()
{
    GUISimpleWindow::init();
    _width = 484;
    _height = 424;
}

void GUILuxurySwap::build()
{
    constexpr double ArrowSize = 44;
    GUISimpleWindow::build();
    setLocaTitle(u"label_luxuryswap_caps"_s);
    KQSprite* const inside = containerInside()->getContainer();
    const double w = containerInside()->getContainerWidth(), h = containerInside()->getContainerHeight();

    makeText(inside, {Margin, Margin, w - 2 * Margin}, greyText().wrapped(), u"text_luxuryswap_info"_s);

    const auto arrow = make<GUIImage>(inside);
    arrow->styleGUIImage()->bImageCentered = true;
    arrow->setSize(ArrowSize, ArrowSize);
    arrow->move((PresentBox.right() + LuxuryBox.left() - ArrowSize) / 2, PresentBox.center().y() - ArrowSize / 2,
                Rounded);
    arrow->loadImage(u"images/arrow_luxuryswap.swf"_s);

    const TextBox place = {w - ButtonWidth - Margin, h - ButtonHeight - Margin, ButtonWidth, ButtonHeight};
    _btnSwap = makeButton<GUISpendStarsButton>(inside, place, u"label_exchange_caps"_s);
    _btnSwap->addEventListener(DecisionEvent::EVENT, {this, &GUILuxurySwap::onDecision});
    _btnShop = makeButton<GUIStarsButton>(inside, place, u"label_goshop_caps"_s, {this, &GUILuxurySwap::onShop});
    _statusBar = make<GUIStatusBar>(inside);
    _statusBar->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    _statusBar->styleGUIStatusBar()->styleGUITextLabel->nColor = UtilsColor::COLOR_WHITE;
    _statusBar->move(Margin, h - ButtonHeight - Margin);
    _statusBar->setSize(w - ButtonWidth - 2 * Margin - 8, ButtonHeight);
    _statusBar->setBar(qint32(UtilsColor::COLOR_STADIUM_YELLOW), u"icons/header_star.swf"_s,
                       GLocale::getLang(u"text_nostars_short"_s));
}

// The two models and their prices

void GUILuxurySwap::setData(const Ref<Data_club_building>& building)
{
    constexpr double SumY = 254, SumHeight = 30;
    _building = building;
    _luxury = typeOf(building->v_stars_model_arena_id);
    const Ref<Data_arena_building> present = typeOf(building->arena_building_id);
    KQSprite* const presentModel = addModel({.box = PresentBox,
                                             .sPicture = buildingThumb(*building, ThumbSize::Large),
                                             .sName = buildingName(*present, building->v_category)});
    showCentred(addPrice(presentModel, PresentBox), PresentBox.width(),
                Conversion::currency(double(building->cost_ingame)), {});
    KQSprite* const luxuryModel = addModel({.box = LuxuryBox,
                                            .sPicture = buildingThumb(*_luxury, ThumbSize::Large),
                                            .sName = buildingName(*_luxury, building->v_category),
                                            .bIsLuxury = true});
    _luxuryPrice = addPrice(luxuryModel, LuxuryBox);
    showCentred(addSumRow(SumY, u"unique_refund_colon"_s), SumSize.width(),
                u"+ "_s + Conversion::currency(building->v_luxury_swap_refund), {});
    _toPay = addSumRow(SumY + SumHeight, u"unique_youpay_colon"_s);

    _btnSwap->sells([nPlot = building->club_building_id, luxury = _luxury] {
        // Looks the model up again, since its price may have changed.
        const Ref<Data_arena_building> now = typeOf(luxury->arena_building_id);
        return Deal{.sWhat = u"exchange %1"_s.arg(nPlot), .nStars = priceOf(now ? *now : *luxury).nStars};
    });
    _btnSwap->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUILuxurySwap::showPrice});
    showPrice();
    NotificationSystem* news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventClubResources::TYPE, {this, &GUILuxurySwap::showWhetherHeCanPay});
    news->addEventListener(GameNotificationEventClubBuilding::TYPE, {this, &GUILuxurySwap::onBuilding});
}

KQSprite* GUILuxurySwap::addModel(const Model& model)
{
    constexpr double NameY = 8, PictureY = 28, PriceHeight = 30;
    const auto panel = make<GUIInfoContainer>(containerInside()->getContainer());
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->move(model.box.x(), model.box.y());
    panel->setSize(model.box.width(), model.box.height());
    KQSprite* const inside = panel->getContainer();
    const double w = model.box.width() - 2 * Margin, h = model.box.height() - PictureY - PriceHeight;

    const auto name = makeText(inside, {Margin, NameY, w}, greyBoldText().center());
    name->setText(model.sName);
    name->fitIntoLine();

    if (model.bIsLuxury) {
        const auto ground = make<GUIImage>(inside);
        ground->setSize(w, h);
        ground->move(Margin, PictureY);
        ground->loadImage(u"images/bg_luxuryswap.swf"_s);
    } else {
        const auto ground = make<GUI_KQ_Content>(inside);
        ground->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrLightDark();
        ground->move(Margin, PictureY);
        ground->setSize(w, h);
    }
    const auto picture = make<GUIBuildingPreviewThumb>(inside);
    picture->styleGUIStyleBuildingPreviewThumb()->bBackground = false;
    picture->styleGUIStyleBuildingPreviewThumb()->bDropShadow = model.bIsLuxury;
    picture->setSize(w - Margin, h - Margin);
    picture->move(Margin * 1.5, PictureY + Margin / 2);
    picture->loadMovie(model.sPicture);
    return inside;
}

void GUILuxurySwap::showPrice()
{
    const QString sStars = Conversion::number(double(_btnSwap->nCurrStarsValue()));
    showCentred(_luxuryPrice, LuxuryBox.width(),
                _luxury->price_ingame > 0 ? Conversion::currency(double(_luxury->price_ingame)) : QString(), sStars);
    showCentred(_toPay, SumSize.width(), {}, sStars);
    showWhetherHeCanPay();
}

Ref<GUIPriceTag> GUILuxurySwap::addPrice(Sprite* parent, const QRectF& box)
{
    constexpr double StarSize = 16, FromBottom = 22;
    const auto style = make<StyleGUIText>();
    style->bBold = true;
    style->nColor = GUIPriceTag::NORMAL;
    const auto price = make<GUIPriceTag>(parent, style, StarSize);
    // Only the star is golden, and not the number beside it.
    price->setColors(GUIPriceTag::NORMAL, UtilsColor::COLOR_GOLD);
    price->txtStars()->setColor(GUIPriceTag::NORMAL);
    price->move(0, box.height() - FromBottom);
    return price;
}

Ref<GUIPriceTag> GUILuxurySwap::addSumRow(double y, const QString& sLocaId)
{
    constexpr double PriceY = 5;
    KQSprite* const inside = containerInside()->getContainer();
    const auto box = make<GUI_KQ_Content>(inside);
    box->move(LuxuryBox.right() - SumSize.width(), y);
    box->setSize(SumSize.width(), SumSize.height());
    const Ref<GUIPriceTag> price = addPrice(box->getContainer(), {{}, SumSize});
    price->move(Unset, PriceY);
    makeText(inside, {Margin, y + PriceY, box->x() - 2 * Margin}, greyText().right(), sLocaId);
    return price;
}

// The swap

void GUILuxurySwap::showWhetherHeCanPay()
{
    const bool bCanPay = DataStorage::dataAccount()->coins >= _btnSwap->nCurrStarsValue();
    // While the player pays, his stars may be gone already.
    showIf(_btnSwap, bCanPay || _btnSwap->bIsPaying());
    showIf(_btnShop, !_btnSwap->bIsVisible());
    _statusBar->bIsVisible(!_btnSwap->bIsVisible());
}

void GUILuxurySwap::onShop() { ShopFront::current().show(ShopFront::STARS); }

void GUILuxurySwap::onDecision(const DecisionEvent& event)
{
    if (!event.bYes())
        return;
    _swapping.start(ArenaGateway::swapForLuxury(_building->club_building_id, _luxury->arena_building_id),
                    {this, &GUILuxurySwap::close}, {this, &GUILuxurySwap::onFailure}, u"luxury_swap"_s);
}

void GUILuxurySwap::onFailure() { _btnSwap->endPayment(); }

// Closes the window when the news bring another model of the building. Then the exchange is done, even if its answer
// was lost.
void GUILuxurySwap::onBuilding(const GameNotificationEventClubBuilding& event)
{
    const Ref<Data_club_building>& building = event.dataClubBuilding();
    if (building->club_building_id == _building->club_building_id &&
        building->arena_building_id != _building->arena_building_id)
        close();
}
