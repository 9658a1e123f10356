#include "elements/cardMask/GUIRegisterCardSquadSpots.h"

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
#include "look/controls/card/GUICardPreviewSlot.h"

void GUIRegisterCardSquadSpots::build()
{
    constexpr double Gap = 8, Y = 16, BelowRow = 24, PanelWidth = 64;
    GUIRegisterCardSquadValue::build();
    setInfoText(u"text_squadcoupon"_s);
    const int nSpots = placesFor(DataStorage::dataConfigGame()->squad_slots_by_card);
    double nHeight = 0;
    for (int i = 0; i < nSpots; ++i) {
        const auto spot = make<GUICardPreviewSlot>(dataContainer()->getContainer());
        spot->styleGUICardPreviewSlot()->bEnableMouse = false;
        spot->setSize();
        // If there are too many places for the width, they overlap.
        const double nRoom = dataContainer()->width() - 2 * Gap - spot->width();
        const double nStep = std::min(spot->width() + Gap, nRoom / std::max(nSpots - 1, 1));
        spot->move((dataContainer()->width() - (nSpots - 1) * nStep - spot->width()) / 2 + i * nStep, Y, Rounded);
        nHeight = spot->height();
        _spots.append(spot);
    }
    buildValue(u"label_squadsize"_s, Y + nHeight + BelowRow, PanelWidth);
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
    for (int i = 0; i < _spots.size(); ++i)
        _spots[i]->updateSlot(i < nUsed && card ? card->card_id : 0, i < nUsed, u"icons/squad_add_slot.swf"_s);
}
