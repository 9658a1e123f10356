#include "elements/cardMask/GUIRegisterCardSquadSpots.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/HTML.h"
#include "core/util/Places.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/card/GUICard.h"

static constexpr double SpotWidth = 50, SpotHeight = 70;

void GUIRegisterCardSquadSpots::build()
{
    constexpr double Gap = 8, Y = 16, BelowRow = 24;
    constexpr bool HasOutline = true;
    GUIRegisterCardSquadValue::build();
    setInfoText(u"text_squadcoupon"_s);
    const int nSpots = placesFor(DataStorage::dataConfigGame()->squad_slots_by_card);
    // If there are too many places for the width, they overlap.
    const double nRoom = dataContainer()->width() - 2 * Gap - SpotWidth;
    const double nStep = std::min(SpotWidth + Gap, nRoom / std::max(nSpots - 1, 1));
    const double nFirst = (dataContainer()->width() - (nSpots - 1) * nStep - SpotWidth) / 2;
    for (int i = 0; i < nSpots; ++i)
        _spots.append(buildSpot(std::round(nFirst + i * nStep), Y));
    buildValue(u"label_squadsize"_s, Y + SpotHeight + BelowRow, {58, 28}, !HasOutline);
}

GUIRegisterCardSquadSpots::Spot GUIRegisterCardSquadSpots::buildSpot(double x, double y)
{
    constexpr double IconSize = 30, Corner = 2;
    const Ref<KQSprite> place = SpritePool::getSprite(dataContainer()->getContainer());
    place->x(x);
    place->y(y);
    const Ref<Shape> ground = ShapePool::getShape(place);
    Pen(ground).drawRoundRect(0, 0, SpotWidth - 1, SpotHeight - 1, Rounding(Corner, Corner, Corner, Corner), 0xE9E9E9);
    ground->filters({DropShadowFilter{
        .distance = 1, .angle = 90, .color = 0, .alpha = 0.8, .blurX = 4, .blurY = 4, .quality = 2, .inner = true}});
    Spot spot{make<GUICard>(place, GUICard::PREVIEW), make<GUIImage>(place)};
    spot.card->move((SpotWidth - spot.card->width()) / 2, (SpotHeight - spot.card->height()) / 2);
    spot.icon->styleGUIImage()->bImageCentered = true;
    spot.icon->styleGUIImage()->tint(0x898989);
    spot.icon->setSize(IconSize, IconSize);
    spot.icon->move((SpotWidth - IconSize) / 2, (SpotHeight - IconSize) / 2);
    spot.icon->loadImage(u"icons/squad_add_slot.swf"_s);
    return spot;
}

void GUIRegisterCardSquadSpots::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::SQUAD_SPOT));
}

Value GUIRegisterCardSquadSpots::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"squad_spot"}});
}

bool GUIRegisterCardSquadSpots::canTakeCoupon() const { return DataStorage::dataClub()->v_left_slots_by_card > 0; }

void GUIRegisterCardSquadSpots::updateFooter()
{
    const Data_club& club = *DataStorage::dataClub();
    if (club.max_squad_size >= DataStorage::dataConfigGame()->max_squad_size)
        showInfo(u"text_squadcoupon3"_s);
    else if (!canTakeCoupon())
        // The text says that invited friends still make room.
        showInfo(u"text_slotinfo_tellafriend"_s);
    else
        showInfo(u"text_squadcoupon2"_s, Value::record({{u"0"_s, club.v_left_slots_by_card}}));
}

void GUIRegisterCardSquadSpots::update()
{
    const Data_club& club = *DataStorage::dataClub();
    const bool bIsPreview = nUnplayedCardId() > 0;
    // The card's trigger_threshold is the number of places that it brings.
    const int nMore = bIsPreview ? wrapInt(cardData()->trigger_threshold) : 0;
    const int nSize = wrapInt(club.max_squad_size) + nMore;
    const QString sSize = QString::number(nSize);
    showValue((bIsPreview ? HTML::color(sSize, UtilsColor::COLOR_TEXT_GREEN) : sSize) + u" | "_s +
              QString::number(DataStorage::dataConfigGame()->max_squad_size));
    // The coupon whose picture stands for each one that was played. There is one even while the slot is empty.
    const Ref<Data_card> card = getCardData();
    const qsizetype nUsed = _spots.size() - club.v_left_slots_by_card;
    // Shows the coupons that were played, and then an icon in each place that is left.
    for (int i = 0; i < _spots.size(); ++i) {
        const bool bIsUsed = card && i < nUsed;
        if (bIsUsed)
            _spots[i].card->setData(card);
        _spots[i].card->bIsVisible(bIsUsed);
        _spots[i].icon->bIsVisible(!bIsUsed);
    }
}
