#include "elements/cardMask/GUIRegisterCardActionCard.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "core/util/Lookup.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/gateway/MatchGateway.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataMatch.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsLoca.h"
#include "game/rules/UtilsMatches.h"
#include "runtime/text/Language.h"

// The texts that say what the cards do, by the cards' names. The card "urge_on" has no text, but a panel. How much a
// card does stands in its trigger_threshold: what "urge_on" adds to the effort, for example.
static constexpr Coded<Literal> Effects[] = {
    {u"take_easy", u"label_energy_loss"},
    {u"full_attack", u"text_attackcardinfo"},
    {u"full_defence", u"text_defcardinfo"},
    {u"get_freekicks", u"text_freekickcardinfo"},
};

void GUIRegisterCardActionCard::build()
{
    constexpr double BoxWidth = 200, BoxHeight = 26, TextWidth = 192, Y = 16;
    GUICardMaskRegisterCard::build();
    setInfoText(u"text_actioncardmask"_s);
    const double x = (dataContainer()->width() - BoxWidth) / 2;
    _conEffortEffect = make<GUI_KQ_Content>(dataContainer()->getContainer());
    _conEffortEffect->setSize(BoxWidth, BoxHeight);
    _conEffortEffect->move(x, Y, Rounded);
    const auto text = [&](KQSprite* parent, double xText, double yText) {
        return makeText<GUITextHtml>(parent, {xText, yText, TextWidth}, greyText().wrapped().center());
    };
    const double nInside = (BoxWidth - TextWidth) / 2;
    _txtEffortEffect =
        text(_conEffortEffect->getContainer(), nInside, GUIText::calcTextCenteredY(BoxHeight, StyleGUIText::STD));
    _txtStandardEffect = text(dataContainer()->getContainer(), x + nInside, Y);
}

void GUIRegisterCardActionCard::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::ACTION_HALFTIME));
}

Value GUIRegisterCardActionCard::getDefaultCardIdentifier() const
{
    return Value::record({{u"category"_s, KQ_Enum_CardDeckContext::ACTION}});
}

QString GUIRegisterCardActionCard::getCardCategory() const { return KQ_Enum_CardDeckContext::ACTION; }

Value GUIRegisterCardActionCard::getDataToApplyCard() const
{
    Value oPlay = GUICardMaskRegisterCard::getDataToApplyCard();
    oPlay.set(u"requestData"_s, Value::record({{u"matchId"_s, _dataMatch->match_id}}));
    return oPlay;
}

bool GUIRegisterCardActionCard::isCardChangeable() const
{
    return _dataMatch && secondsLeft(UtilsMatches::getCardDeadline(*_dataMatch)) >= 0;
}

void GUIRegisterCardActionCard::setData(const Value& oData)
{
    _matchCall.drop();
    GUICardMaskRegisterCard::setData(oData);
    _dataMatch = oData.toObject<Data_match>();
    const qint64 nPlayed = _dataMatch ? _dataMatch->v_user_played_card : 0;
    // A card that was played stays on view when it is too late for another one.
    cardSlot()->bIsLocked(!isCardChangeable() && nPlayed == 0);
    // A bye has a date like a match, but no card can be played there.
    const bool bTakesCards = isCardChangeable() && _dataMatch->v_is_bye == 0;
    setCardByServerData(nPlayed, bTakesCards);
    updateEffectElements();
}

void GUIRegisterCardActionCard::updateFooter()
{
    const QString sIcon = u"icons/hourglass.swf"_s;
    if (isCardChangeable())
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, sIcon, u"label_actioncardcountdown"_s,
                            qint32(secondsLeft(UtilsMatches::getCardDeadline(*_dataMatch))));
    else
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_RED, sIcon, GLocale::getLang(u"text_countdownexpired"_s));
}

// Reads the match anew before the tab closes for cards. The match may have been put off while the phone slept.
void GUIRegisterCardActionCard::onTimerComplete()
{
    _matchCall.start(readAnew(MatchGateway::match(_dataMatch->match_id)), {this, &GUIRegisterCardActionCard::onMatch},
                     untold(this, &GUIRegisterCardActionCard::onNoMatch));
}

void GUIRegisterCardActionCard::onMatch(const Ref<DataVect>& rows)
{
    if (const Ref<Data_match> match = rows->getElement<Data_match>())
        setData(match);
    else
        onNoMatch();
}

void GUIRegisterCardActionCard::onCardChanged()
{
    GUICardMaskRegisterCard::onCardChanged();
    updateEffectElements();
}

void GUIRegisterCardActionCard::onCardAppliedOnServer(const Value& oPlay)
{
    _dataMatch->v_user_played_card = oPlay[u"cardId"_s].toUInt();
    setData(oData());
}

void GUIRegisterCardActionCard::updateEffectElements()
{
    const Ref<Data_card> card = cardData();
    const bool bIsEffort = card && card->name == u"urge_on";
    const Literal sEffect = card ? lookup(Effects, card->name, u"") : u"";
    _conEffortEffect->bIsVisible(bIsEffort);
    _txtStandardEffect->bIsVisible(!bIsEffort && card);
    if (!card)
        return;
    // The effect of a card that is not played yet is green.
    const auto highlight = [&](const QString& sText) {
        return nUnplayedCardId() > 0 ? HTML::color(sText, UtilsColor::COLOR_KQ_GREEN) : sText;
    };
    if (bIsEffort)
        _txtEffortEffect->setText(
            Language::capitals(UtilsLoca::getFormationEffort(int(_dataMatch->v_user_formation_engagement))) + u' ' +
            highlight(u">> "_s + Language::capitals(effortWith(*card))));
    else
        _txtStandardEffect->setText(
            highlight(GLocale::getLang(sEffect, Value::record({{u"0"_s, card->trigger_threshold}}))));
}

QString GUIRegisterCardActionCard::effortWith(const Data_card& card) const
{
    // These efforts can only be reached by a card. A line-up can't ask for so much.
    constexpr int MaxPlus = 125, MaxPlusPlus = 150;
    const int nEffort = int(_dataMatch->v_user_formation_engagement) + wrapInt(card.trigger_threshold);
    if (nEffort >= MaxPlusPlus)
        return GLocale::getLang(u"label_effortmaxplusplus"_s);
    if (nEffort >= MaxPlus)
        return GLocale::getLang(u"label_effortmaxplus"_s);
    return UtilsLoca::getFormationEffort(nEffort);
}
