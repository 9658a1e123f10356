#include "elements/cardMask/GUIRegisterCardPlayerNickname.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"

void GUIRegisterCardPlayerNickname::build()
{
    constexpr double InputWidth = 182, InputHeight = 26, InputY = 12, PreviewY = InputY + InputHeight + 16;
    constexpr double PreviewHeight = 15, HintY = PreviewY + PreviewHeight + 10;
    constexpr int MaxChars = 10;
    GUIRegisterCardPlayer::build();
    setInfoText(u"text_nicknamecard"_s);
    const double w = dataContainer()->width();
    _inputNickname = make<GUIInputField>(dataContainer()->getContainer());
    _inputNickname->styleGUIInputField()->styleGUITextInput->nMaxChars = MaxChars;
    _inputNickname->styleGUIInputField()->styleGUITextInput->sMobileWindowTitle = GLocale::getLang(u"label_nickname"_s);
    _inputNickname->styleGUIInputField()->bCenterTextOnDisabled = true;
    _inputNickname->setSize(InputWidth, InputHeight);
    _inputNickname->move((w - InputWidth) / 2, InputY);
    _inputNickname->txtInput()->addEventListener(GUITextInputBase::FOCUS_IN, {this, [this] { _txtHint->hide(); }});
    _inputNickname->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIRegisterCardPlayerNickname::onTyped});

    _txtPreview = makeText<GUITextHtml>(dataContainer()->getContainer(), {0, PreviewY, w}, greyText().center());
    _txtHint = makeText(dataContainer()->getContainer(), {0, HintY, w},
                        colorText(UtilsColor::COLOR_TEXT_LIGHTGREY).size(StyleGUIText::STD_XS).center());
    _txtHint->setText(GLocale::getLang(u"label_nicknamedefault"_s, Value::record({{u"maxchar"_s, MaxChars}})));
}

void GUIRegisterCardPlayerNickname::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::PLAYER_NICKNAME));
}

Value GUIRegisterCardPlayerNickname::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"nickname"}});
}

Value GUIRegisterCardPlayerNickname::getDataToApplyCard() const
{
    Value oPlay = GUIRegisterCardPlayer::getDataToApplyCard();
    oPlay.set(u"requestData"_s, Value::record({{u"nickname"_s, _inputNickname->sText()}}));
    return oPlay;
}

bool GUIRegisterCardPlayerNickname::isNameEditable() const
{
    return nUnplayedCardId() > 0 && !cardSlot()->bIsDisabled();
}

void GUIRegisterCardPlayerNickname::setData(const Value& oData)
{
    const bool bWasEditable = dataPlayer() && isNameEditable();
    GUIRegisterCardPlayer::setData(oData);
    // The name that a card has just given stays on view.
    if (bShowsPlayed())
        return;
    cardSlot()->bIsLocked(!dataPlayer());
    if (!dataPlayer())
        return;
    makeRoomForCard();
    // If the card still lies in the slot, these are only news of the same footballer: for another one the card would be
    // back in the book. What the player has typed stays.
    if (bWasEditable && isNameEditable())
        return updatePreview();
    updateElementStates();
}

void GUIRegisterCardPlayerNickname::onTyped()
{
    _txtHint->show();
    updatePreview();
}

void GUIRegisterCardPlayerNickname::onCardChanged()
{
    GUIRegisterCardPlayer::onCardChanged();
    updateElementStates();
}

void GUIRegisterCardPlayerNickname::onCardApplied()
{
    _sSent = _inputNickname->sText();
    _nSentFor = dataPlayer()->player_id;
    GUIRegisterCardPlayer::onCardApplied();
    _inputNickname->disable();
}

// Shows the footballer's name as it is from now on. The news of him may come later.
void GUIRegisterCardPlayerNickname::onCardAppliedOnServer(const Value& oPlay)
{
    GUIRegisterCardPlayer::onCardAppliedOnServer(oPlay);
    _nSentFor = 0;
    const Ref<Data_player> renamed = as<Data_player>(dataPlayer()->clone());
    renamed->nickname = oPlay[u"requestData"_s][u"nickname"_s].toText();
    _inputNickname->setText(UtilsPlayer::getName(*renamed, UtilsPlayer::WithNickname));
    _txtPreview->hide();
    _txtHint->hide();
}

void GUIRegisterCardPlayerNickname::updateElementStates()
{
    _txtPreview->show();
    _txtHint->show();
    const bool bIsEditable = isNameEditable();
    const QString& sName = _nSentFor == dataPlayer()->player_id ? _sSent : dataPlayer()->nickname;
    _inputNickname->setText(bIsEditable ? sName : QString());
    if (bIsEditable)
        _inputNickname->enable();
    else
        _inputNickname->disable();
    updatePreview();
}

void GUIRegisterCardPlayerNickname::updatePreview()
{
    const Data_player& player = *dataPlayer();
    const bool bIsEditable = isNameEditable();
    const QString sOwn = player.nickname.isEmpty() ? GLocale::getLang(u"label_nickname"_s) : player.nickname;
    const QString sNickname = u" \""_s + literal(bIsEditable ? _inputNickname->sText() : sOwn) + u"\" "_s;
    _txtPreview->setText(literal(player.firstname) +
                         (bIsEditable ? HTML::color(sNickname, UtilsColor::COLOR_KQ_GREEN) : sNickname) +
                         literal(player.surname));
    constexpr double OneLine = 0;
    _txtPreview->fitInto(OneLine);
    updateApplyButton();
}

// Refuses the present nickname, which would waste the card. An empty one is allowed: it takes the present one away.
bool GUIRegisterCardPlayerNickname::bIsReadyToPlay() const { return _inputNickname->sText() != dataPlayer()->nickname; }
