#include "frame/shop/GUIShopItemPreview.h"

#include "core/ui/controls/GUIImage.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "frame/shop/GUIShopItem.h"
#include "game/records/DataCard.h"
#include "game/records/DataShop.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsCard.h"
#include "look/controls/badges/GUISplashBadge.h"
#include "look/controls/card/GUICard.h"

namespace {

constexpr double MarginX = 8, MarginY = 6;

// Adds a pack whose middle lies at that point.
Ref<GUIBoosterPack> addPack(GUIElement* box, const Ref<Data_boosterpack>& pack, const QPointF& middle,
                            const QSizeF& size, double nBlur = 0, bool bShadow = false)
{
    const Ref<GUIBoosterPack> view = GUIBoosterpackFactory::createByData(pack, box);
    view->styleGUIBoosterPack()->bShadow = bShadow;
    view->styleGUIBoosterPack()->bBlur = nBlur > 0;
    view->styleGUIBoosterPack()->nBlurFactor = nBlur;
    view->setSize(size.width(), size.height());
    view->move(middle.x() - size.width() / 2, middle.y() - size.height() / 2, GUIElement::Rounded);
    view->setData(pack);
    return view;
}

void addCard(GUIElement* box, qint64 nCardId, const QPointF& middle, double nScale)
{
    const Ref<Data_card> row = UtilsCard::getCard(nCardId);
    if (!row)
        return;
    const auto card = make<GUICard>(box, GUICard::STANDARD);
    card->scaleX(nScale);
    card->scaleY(nScale);
    card->move(middle.x() - card->width() * nScale / 2, middle.y() - card->height() * nScale / 2, GUIElement::Rounded);
    card->setData(row);
}

} // namespace

void GUIShopItemPreview::build()
{
    styleGUIContent()->rounding.setAll(0);
    GUI_KQ_Content::build();
    _background = make<GUIImage>(getContainer());
    _background->styleGUIImage()->nTimeFadeIn = 0;
    _background->setSize(_width, _height);
    _background->loadImage(u"shop/star_packages_bg.swf"_s);
}

GUIElement* GUIShopItemPreview::makeBox()
{
    hideBadge();
    _background->show();
    if (_box)
        _box->destroy();
    _box = make<GUIContent>(getContainer());
    _box->setSize(_width - 2 * MarginX, _height - 2 * MarginY);
    _box->move(MarginX, MarginY);
    return _box;
}

void GUIShopItemPreview::showImage(const QString& sPath) { addImage(makeBox(), sPath); }
void GUIShopItemPreview::showLargeImage(const QString& sPath) { makePicture(makeBox(), sPath); }

void GUIShopItemPreview::addImage(GUIElement* box, const QString& sPath)
{
    constexpr double Inset = 40;
    const auto inner = make<GUIContent>(box);
    inner->setSize(box->width() - 2 * Inset, box->height() - 2 * Inset);
    inner->move(Inset, Inset);
    makePicture(inner, sPath);
}

void GUIShopItemPreview::showPacks(const QList<Ref<Data_boosterpack>>& packs, bool bIsSpecialOffer)
{
    constexpr double Width = 126, Height = 175, Second = 0.81, Third = 0.68, Near = Width / 2,
                     Far = Near + Width * Second / 2;
    const double nSecondBlur = bIsSpecialOffer ? 1 : 0.4, nThirdBlur = bIsSpecialOffer ? 1.5 : 0.8;
    // From the front to the back. The last pack gets the first place, since it is added last and lies above the others.
    const struct {
        double x, nScale, nBlur;
    } places[MAX_BOOSTER] = {{0, 1, 0},
                             {-Near, Second, nSecondBlur},
                             {Near, Second, nSecondBlur},
                             {-Far, Third, nThirdBlur},
                             {Far, Third, nThirdBlur}};
    if (packs.size() > MAX_BOOSTER)
        reportError(u"Booster visualization not supports this count of booster packs"_s);
    GUIElement* const box = makeBox();
    const qsizetype nPacks = std::min<qsizetype>(packs.size(), MAX_BOOSTER);
    for (qsizetype i = 0; i < nPacks; ++i) {
        const auto& [x, nScale, nBlur] = places[nPacks - 1 - i];
        addPack(box, packs[i], {box->width() / 2 + x, box->height() / 2}, QSizeF(Width, Height) * nScale, nBlur,
                bIsSpecialOffer);
    }
}

void GUIShopItemPreview::showCard(qint64 nCardId)
{
    constexpr double Scale = 1.45, Higher = 20;
    GUIElement* const box = makeBox();
    addCard(box, nCardId, {box->width() / 2, box->height() / 2 - Higher}, Scale);
}

void GUIShopItemPreview::showBuilding(const QString& sPath)
{
    GUIElement* const box = makeBox();
    // The picture has a background of its own.
    _background->hide();
    const auto thumb = make<GUIBuildingPreviewThumb>(box);
    thumb->setSize(box->width(), box->height());
    thumb->loadMovie(sPath);
}

void GUIShopItemPreview::showPremium(const Data_v_shop_premium_offer& offer)
{
    constexpr double CardScale = 0.78, Width = 78, Height = 109, Smaller = 4, FromEdge = 64, Further = 14;
    GUIElement* const box = makeBox();
    const double yMiddle = box->height() / 2;
    // Cards and packs stand at the left and the right edge in turn, with the premium picture between them.
    const auto isAtRight = [](qint64 i) { return i % 2 == 1; };
    const auto place = [&](qint64 i) { return isAtRight(i) ? box->width() - FromEdge : FromEdge; };
    const QList<Ref<Data_boosterpack>> rows = newRecords<Data_boosterpack>(offer.booster_infos);
    for (qsizetype i = 0; i < std::min<qsizetype>(rows.size(), offer.booster_amount); ++i) {
        // At each edge a pack lies beneath those before it, is a little smaller and stands further out.
        const double nBefore = double(i / 2), nOutwards = nBefore * Further, nSmaller = nBefore * Smaller;
        const double x = place(i) + (isAtRight(i) ? nOutwards : -nOutwards);
        const Ref<GUIBoosterPack> pack = addPack(box, rows[i], {x, yMiddle}, {Width - nSmaller, Height - nSmaller});
        box->childIndex(pack, 0);
    }
    constexpr qint64 MostCards = 2;
    for (qint64 i = 0; i < std::min(offer.card_amount, MostCards); ++i)
        addCard(box, offer.card_id, {place(i), yMiddle}, CardScale);
    addImage(box, u"shop/kq_premium_%1.swf"_s.arg(offer.days));
}

void GUIShopItemPreview::showBadge(const QString& sText, const QString& sSecondLine, qint64 nEndStamp)
{
    constexpr double Size = 124, Beyond = 4;
    const qint64 nSeconds = offerSecondsLeft(nEndStamp);
    hideBadge();
    _badge = make<GUISplashBadge>(getContainer(), sText);
    StyleGUISplashBadge& style = *_badge->styleGUISplashBadge();
    style.nOfferTextSize = StyleGUIText::STD_XXL;
    style.nSecondTextSize = StyleGUIText::STD_XL;
    style.nTimerTextSize = StyleGUIText::STD;
    style.bShowTimer = nSeconds > 0;
    _badge->setSize(Size, Size);
    _badge->move(_width - Size - Beyond, Beyond);
    // Adds the second line, which the constructor does not take.
    _badge->setText(sText, sSecondLine);
    if (nSeconds > 0)
        _badge->setTimer(qint32(nSeconds));
}

void GUIShopItemPreview::hideBadge()
{
    if (_badge)
        std::exchange(_badge, nullptr)->destroy();
}
