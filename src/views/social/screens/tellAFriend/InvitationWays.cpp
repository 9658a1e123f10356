#include "views/social/screens/tellAFriend/InvitationWays.h"

#include "core/config/BuildSettings.h"
#include "core/config/WireNames.h"
#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsAccount.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "runtime/window/Device.h"
#include "views/social/screens/tellAFriend/InvitationDraft.h"

// Both ways

void GUIInvitationWay::buildWay(const QString& sLocaText, const QString& sLocaAction, const QString& sLocaOther)
{
    GUI_KQ_Content::build();
    const auto text =
        makeText(getContainer(), {Edge, Edge, _width - 2 * Edge}, greyText().wrapped().lineSpacing(4), sLocaText);
    _yContent = text->textHeight() + 2 * Edge;
    const auto button = [&](const QString& sLocaLabel, bool bLeft, void (GUIInvitationWay::*onClick)()) {
        Ref<GUI_KQ_Button> button = makeButton<GUIOrderButton<>>(getContainer(), {}, sLocaLabel, {this, onClick});
        button->move(bLeft ? Edge : _width - Edge - button->width(), _height - Edge - button->height());
        return button;
    };
    constexpr bool Left = true;
    const Ref<GUI_KQ_Button> other = button(sLocaOther, Left, &GUIInvitationWay::askForOtherWay);
    other->bGreyColored(true);
    other->redraw();
    _btnAction = button(sLocaAction, !Left, &GUIInvitationWay::onAction);
}

void GUIInvitationWay::askForOtherWay() { dispatchEvent(ElementEvent(ElementEvent::RETURN_EVENT, this)); }

// E-mail

void GUITellAFriendNewInvitationEmailContent::build()
{
    constexpr double LineHeight = 64, Gap = 8;
    buildWay(u"text_taf_email_info"_s, u"label_send_caps"_s, u"label_taf_web_caps"_s);
    btnAction()->name(u"sendInvitation"_s);
    _name = addInput(u"friendName"_s, u"label_taf_friend_name"_s, yContent() + Gap);
    _address = addInput(u"friendAddress"_s, u"label_taf_friend_address"_s, yContent() + Gap + LineHeight);
    _address->setKeyboard(u"email"_s);
    InvitationDraft* const draft = InvitationDraft::getInstance();
    draft->addEventListener(InvitationDraft::SENT, {this, &GUITellAFriendNewInvitationEmailContent::onSent});
    draft->addEventListener(InvitationDraft::REFUSED, {this, &GUITellAFriendNewInvitationEmailContent::updateButton});
    showDraft();
}

Ref<GUIUserInputField> GUITellAFriendNewInvitationEmailContent::addInput(const QString& sName,
                                                                         const QString& sLocaLabel, double y)
{
    constexpr int Longest = 100;
    Ref<GUIUserInputField> input = make<GUIUserInputField>(getContainer());
    input->name(sName);
    input->styleGUIUserInputField()->bShowStateText = input->styleGUIUserInputField()->bClearStateOnChange = true;
    input->styleGUIUserInputField()->styleGUITextInput->nMaxChars = Longest;
    input->setSize(_width - 2 * Edge);
    input->move(Edge, y);
    input->initData({.sLabel = GLocale::getLang(sLocaLabel)});
    input->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITellAFriendNewInvitationEmailContent::onTyped});
    return input;
}

void GUITellAFriendNewInvitationEmailContent::onTyped()
{
    InvitationDraft::getInstance()->keep(_name->getInput(), _address->getInput());
    updateButton();
}

void GUITellAFriendNewInvitationEmailContent::showDraft()
{
    const InvitationDraft& draft = *InvitationDraft::getInstance();
    // A field in which the player is typing has the same text already, and is left alone.
    for (const auto& [input, sText] : {std::pair(_name, draft.sName()), std::pair(_address, draft.sAddress())})
        if (input->getInput() != sText)
            input->setInput(sText);
    updateButton();
}

void GUITellAFriendNewInvitationEmailContent::updateButton()
{
    const QString sMissing = _name->getInput().isEmpty()      ? u"label_taf_friend_name"_s
                             : _address->getInput().isEmpty() ? u"label_taf_friend_address"_s
                                                              : QString();
    if (InvitationDraft::getInstance()->bIsSending())
        btnAction()->disable();
    else if (sMissing.isNull())
        btnAction()->enable();
    else
        btnAction()->disable(
            GLocale::getLang(u"label_fillfields"_s, Value::record({{u"various"_s, GLocale::getLang(sMissing)}})));
}

void GUITellAFriendNewInvitationEmailContent::onAction()
{
    if (!UtilsAccount::evaluateEMail(_address->getInput(), {_address.get(), &GUIUserInputField::showError}))
        return;
    InvitationDraft::getInstance()->send();
    updateButton();
}

void GUITellAFriendNewInvitationEmailContent::onSent()
{
    showDraft();
    _address->showSuccess(GLocale::getLang(u"text_taf_sent"_s));
}

// Link

// Returns the player's link to the game. It ends with his account's id, which tells who has invited the friend.
static QString ownLink()
{
    return u"https://%1/%2%3"_s.arg(BuildSettings::current().webDomain, wire::INVITATION_PAGE.text())
        .arg(DataStorage::dataAccount()->account_id);
}

void GUITellAFriendNewInvitationWeblinkContent::build()
{
    constexpr double BoxHeight = 34;
    buildWay(u"text_taf_web_info"_s, u"label_copy_caps"_s, u"label_email_caps"_s);
    const auto box = make<GUI_KQ_Content>(getContainer());
    box->setSize(_width - 2 * Edge, BoxHeight);
    box->move(Edge, yContent());
    const auto link = makeText(box->getContainer(), {Edge, 0, box->width() - 2 * Edge, BoxHeight}, greyText());
    link->setText(ownLink());
    link->fitIntoLine();
}

void GUITellAFriendNewInvitationWeblinkContent::onAction()
{
    copyText(ownLink());
    btnAction()->showToolTip(GLocale::getLang(u"text_taf_copied"_s));
}
