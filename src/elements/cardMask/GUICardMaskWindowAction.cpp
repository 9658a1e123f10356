#include "elements/cardMask/GUICardMaskWindowAction.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "elements/cardMask/GUIRegisterCardActionCard.h"
#include "elements/matchSelector/GUIMatchPreview.h"
#include "game/calls/DataMatchesController.h"
#include "game/messages/CardMaskMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/CardEnums.h"
#include "game/records/DataMatch.h"
#include "game/rules/SecondsLeft.h"

void GUIMatchCardMask::build()
{
    constexpr double Height = 20;
    GUIMatch::build();
    _txtDate = makeText(getContent(), {0, _height - 2 * Height, _width}, greyBoldText().small().center());
}

void GUIMatchCardMask::setMatchType()
{
    GUIMatch::setMatchType();
    // Writes the date here, too, since this function is called for each match that is shown.
    const qint64 nKickOff = dataMatch()->gmt_time;
    _txtDate->setText(Conversion::stampToDateString(nKickOff) + u" | "_s + Conversion::stampToTimeString(nKickOff));
}

void GUICardMaskWindowAction::buildHeader()
{
    constexpr double Width = 348, Height = 120, Top = 16;
    setLocaTitle(u"label_actioncardmask_caps"_s);
    _matchPreview = make<GUIMatchPreview>(getContainer(), classOf<GUIMatchCardMask>());
    _matchPreview->nAvatarOffsetY = 8;
    // Only the player chooses the match here: no invitation to a one-on-one covers it, and its end brings no other one.
    _matchPreview->bShowFeature = _matchPreview->bGoesOn = false;
    _matchPreview->setSize(Width, Height);
    _matchPreview->move((_width - Width) / 2, Top);
    _matchPreview->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICardMaskWindowAction::onCardTargetChanged});
}

void GUICardMaskWindowAction::buildContent()
{
    constexpr double Width = 345, Height = 329, Gap = 14;
    buildRegister(_matchPreview->x(), _matchPreview->y() + _matchPreview->height() + Gap, Width, Height);
    addTab<GUIRegisterCardActionCard>(u"icons/cd_action.swf"_s);
    compMessenger()->addEventListener(CardMaskMessage::CARD_APPLIED_SUCCESSFULLY,
                                      {this, &GUICardMaskWindowAction::onCardApplied});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventMatch::TYPE,
                                                        {this, &GUICardMaskWindowAction::onMatchNews});
}

QString GUICardMaskWindowAction::getDefaultCardDeckIdentifier() const { return KQ_Enum_CardDeckContext::ACTION; }

void GUICardMaskWindowAction::prepareCardMask(const Value& oTarget, bool bTriggeredByCard)
{
    constexpr int Past = 0, Upcoming = 5;
    GUICardMaskWindowTargeting::prepareCardMask(oTarget, bTriggeredByCard);
    if (!oTarget.isNone())
        _nFirstMatchId = _nSelectedMatchId = oTarget.toUInt();
    DataMatchesController::getInstance()->getMatches({this, &GUICardMaskWindowAction::onMatchesLoaded}, Past, Upcoming,
                                                     _nFirstMatchId, {this, &GUICardMaskWindowAction::onRefused});
}

// Shows the mask with an empty list, so that the player can close it and try again.
void GUICardMaskWindowAction::onRefused() { onMatchesLoaded({}); }

void GUICardMaskWindowAction::onMatchesLoaded(const QList<Ref<Data_match>>& matches)
{
    _matches = matches;
    _matchPreview->setData(_matches, indexToShow());
    const Ref<Data_match> match = selectedMatch();
    _nSelectedMatchId = match ? match->match_id : -1;
    setTarget(match);
    finishOpening();
}

int GUICardMaskWindowAction::indexToShow() const
{
    const auto onView =
        std::ranges::find(_matches, _nSelectedMatchId, [](const auto& match) { return match->match_id; });
    if (onView != _matches.end())
        return int(onView - _matches.begin());
    const auto notOver = std::ranges::find_if(
        _matches, [](const auto& match) { return !match->played && secondsLeft(match->v_endtime) > 0; });
    return notOver == _matches.end() ? 0 : int(notOver - _matches.begin());
}

// Shows the match on view anew. It may have been put off, so that a card can be played longer.
void GUICardMaskWindowAction::onMatchNews(const GameNotificationEventMatch& event)
{
    if (event.dataMatch()->match_id == _nSelectedMatchId)
        updateTarget(event.dataMatch());
}

Ref<Data_match> GUICardMaskWindowAction::selectedMatch() const
{
    return _matches.value(_matchPreview->getSelectedMatchIndex());
}

void GUICardMaskWindowAction::onCardTargetChanged()
{
    const Ref<Data_match> match = selectedMatch();
    if (!match || match->match_id == _nSelectedMatchId)
        return;
    // Notes that the player has chosen the match himself.
    GUICardMaskWindowTargeting::onCardTargetChanged();
    _nSelectedMatchId = match->match_id;
    setTarget(match);
}

// Notes the card in the match's record, so that the tab shows it when the player comes back to this match.
void GUICardMaskWindowAction::onCardApplied(const ComponentMessageEvent& message)
{
    const qint64 nMatch = message.data()[u"requestData"_s][u"matchId"_s].toUInt();
    for (const Ref<Data_match>& match : _matches) {
        if (match->match_id == nMatch)
            match->v_user_played_card = message.data()[u"cardId"_s].toUInt();
    }
}
