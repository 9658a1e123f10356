/*
 * Shows the club's team spirit and lets coupons raise it, up to a cap of 100. A played coupon
 * stays in view for a while: onCardApplied() starts a timer of 3 seconds, onCardAppliedOnServer()
 * sets _bShowsPlayed, and as long as that is set, setData() drops news of the club. Whichever
 * comes last, the timer or the server's answer, lets makeRoomForNext() clear the flag and hand the
 * data to the base, which empties the slot.
 */
#include "elements/cardMask/GUIRegisterCardSquadTeamSpirit.h"

#include "core/storage/Settings.h"
#include "core/timer/GameTimer.h"
#include "core/util/HTML.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/CardPreconditions.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"

static constexpr int MAX_TEAM_SPIRIT = 100;

void GUIRegisterCardSquadTeamSpirit::build()
{
    constexpr double Y = 32;
    GUIRegisterCardSquadValue::build();
    setInfoText(u"text_teamspiritcard"_s);
    buildValue(u"label_teamspirit"_s, Y, {36, 27}, !Settings::GRAPHICS_FX());
}

void GUIRegisterCardSquadTeamSpirit::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::SQUAD_TEAM_SPIRIT));
}

Value GUIRegisterCardSquadTeamSpirit::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"team_spirit"}});
}

bool GUIRegisterCardSquadTeamSpirit::canTakeCoupon() const
{
    // At 99 another coupon is still taken, at 100 none is, and the base then locks the slot.
    return DataStorage::dataClub()->prop_spirit < MAX_TEAM_SPIRIT && UtilsCard::isCardPlayableByName(u"team_spirit"_s);
}

void GUIRegisterCardSquadTeamSpirit::updateFooter()
{
    // The coupon in the slot or, if it is empty, one that belongs there.
    const Ref<Data_card> coupon = getCardData();
    // Without a coupon in stock the red status is skipped, and the general text appears instead of
    // a reason.
    const bool bClubHasCoupons = coupon && UtilsCard::getStack(*coupon);
    // Tested first, so that at the cap this text wins over the reason why a coupon can't be
    // played.
    if (DataStorage::dataClub()->prop_spirit >= MAX_TEAM_SPIRIT)
        showInfo(u"text_teamspiritcard3"_s);
    else if (bClubHasCoupons && !UtilsCard::isCardPlayable(*coupon))
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_RED, u"icons/info.swf"_s,
                            CardPreconditions::whyNotPlayable(*coupon));
    else
        showInfo(u"text_teamspiritcard2"_s);
}

void GUIRegisterCardSquadTeamSpirit::update()
{
    constexpr int Low = 30;
    const qint64 nSpirit = DataStorage::dataClub()->prop_spirit;
    const Ref<Data_card> inSlot = cardData();
    // A card in the slot makes the figure green even when the spirit is low. Otherwise 30 is still
    // red and 31 is grey.
    const Rgb nColor = inSlot           ? UtilsColor::COLOR_TEXT_GREEN
                       : nSpirit <= Low ? UtilsColor::COLOR_RED
                                        : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    // A coupon brings its trigger_threshold. Once it is played, that is part of the club's spirit already, although the
    // coupon stays in the slot for a moment.
    const double nGain = nUnplayedCardId() > 0 ? double(inSlot->trigger_threshold) : 0;
    // With a spirit of 95, an unplayed coupon of 10 shows 100, not 105.
    const int nShown = std::min(int(double(nSpirit) + nGain), MAX_TEAM_SPIRIT);
    showValue(HTML::color(QString::number(nShown), nColor));
}

void GUIRegisterCardSquadTeamSpirit::setData(const Value& oData)
{
    if (!_bShowsPlayed)
        GUIRegisterCardSquadValue::setData(oData);
}

void GUIRegisterCardSquadTeamSpirit::onCardApplied()
{
    constexpr quint32 Milliseconds = 3000, Once = 1;
    GameTimer::getInstance()->addCallback({this, &GUIRegisterCardSquadTeamSpirit::makeRoomForNext}, Milliseconds, Once);
    GUIRegisterCardSquadValue::onCardApplied();
}

void GUIRegisterCardSquadTeamSpirit::onCardAppliedOnServer(const Value&)
{
    // The base's version isn't called, since it would empty the slot at once.
    _bShowsPlayed = true;
    // If the answer took longer than the timer, the timer found the flag unset and did nothing, so
    // the slot has to be emptied here.
    if (!GameTimer::getInstance()->isCallbackRegistered({this, &GUIRegisterCardSquadTeamSpirit::makeRoomForNext}))
        makeRoomForNext();
}

void GUIRegisterCardSquadTeamSpirit::makeRoomForNext()
{
    // The flag is cleared before the call, as setData() would otherwise return without doing
    // anything.
    if (std::exchange(_bShowsPlayed, false))
        setData(oData());
}

void GUIRegisterCardSquadTeamSpirit::leave()
{
    GameTimer::getInstance()->removeCallback({this, &GUIRegisterCardSquadTeamSpirit::makeRoomForNext});
    // Left set, the flag would make setData() ignore the data when the tab is entered again.
    _bShowsPlayed = false;
    GUIRegisterCardSquadValue::leave();
}
