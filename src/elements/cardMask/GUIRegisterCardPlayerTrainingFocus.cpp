#include "elements/cardMask/GUIRegisterCardPlayerTrainingFocus.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataPlayer.h"

void GUIRegisterCardPlayerTrainingFocus::build()
{
    constexpr double Margin = 10, Y = 32;
    GUIRegisterCardPlayer::build();
    setInfoText(u"text_changetrainingcard"_s);
    _txtPenalty =
        makeText<GUITextHtml>(dataContainer()->getContainer(), {Margin, Y, dataContainer()->width() - 2 * Margin},
                              whiteText().wrapped().center());
}

void GUIRegisterCardPlayerTrainingFocus::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::PLAYER_TRAINING_FOCUS));
}

Value GUIRegisterCardPlayerTrainingFocus::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"change_type"}});
}

void GUIRegisterCardPlayerTrainingFocus::setData(const Value& oData)
{
    GUIRegisterCardPlayer::setData(oData);
    if (bShowsPlayed())
        return;
    // v_type_changed_days are the days for which the penalty still lasts.
    cardSlot()->bIsLocked(!dataPlayer() || dataPlayer()->v_type_changed_days == 0);
    makeRoomForCard();
    updatePenaltyText();
}

void GUIRegisterCardPlayerTrainingFocus::onCardChanged()
{
    GUIRegisterCardPlayer::onCardChanged();
    updatePenaltyText();
}

void GUIRegisterCardPlayerTrainingFocus::onCardAppliedOnServer(const Value& oPlay)
{
    GUIRegisterCardPlayer::onCardAppliedOnServer(oPlay);
    updatePenaltyText();
}

void GUIRegisterCardPlayerTrainingFocus::updatePenaltyText()
{
    constexpr int Large = 14;
    if (!dataPlayer())
        return;
    // If an unplayed card lies in the slot, the text shows in green what it would do.
    const bool bIsPreview = nUnplayedCardId() > 0;
    if (dataPlayer()->v_type_changed_days == 0 || bIsPreview || bShowsPlayed()) {
        const Rgb nColor = bIsPreview ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
        const QString sNone = HTML::size(GLocale::getLang(u"label_nopenalty"_s), Large);
        return _txtPenalty->setText(HTML::strong(HTML::color(sNone, nColor)));
    }
    const QString sDays =
        GLocale::getLang(u"label_daysduration"_s, Value::record({{u"days"_s, dataPlayer()->v_type_changed_days}}));
    _txtPenalty->setText(
        HTML::color(GLocale::getLang(u"label_malustrainingplural"_s), UtilsColor::COLOR_TEXT_DARKGREY_REGULAR) +
        HTML::color(sDays, UtilsColor::COLOR_RED));
}
