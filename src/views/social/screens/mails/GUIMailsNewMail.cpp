#include "views/social/screens/mails/GUIMailsNewMail.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/elements/OnView.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/search/GUIComboSearchClub.h"
#include "game/gateway/FriendsGateway.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/Letters.h"
#include "views/social/screens/mails/GUIContextMailFriends.h"
#include "views/social/screens/mails/MailDraft.h"

static constexpr double Edge = 12, Gap = 8, LabelWidth = 84, FieldHeight = 26;
// The fewest letters of a subject and of a mail.
static constexpr int MIN_CHAR = 3;

static bool isShort(const QString& sText) { return Letters::count(sText) < MIN_CHAR; }

static void mark(GUIElement& input, bool bMark)
{
    constexpr double Blur = 10;
    const GlowFilter glow{
        .color = UtilsColor::COLOR_ERROR_RED_GLOW, .alpha = 1, .blurX = Blur, .blurY = Blur, .strength = 1};
    input.filters(bMark ? std::vector<Filter>{glow} : std::vector<Filter>());
}

// Returns the text that an empty field shows.
static QString hint() { return GLocale::getLang(u"label_notenoughchars"_s, Value::record({{u"min"_s, MIN_CHAR}})); }

void GUIMailsNewMail::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->nHeightTitleBar = 22;
}

void GUIMailsNewMail::build()
{
    GUIInfoContainer::build();
    setLocaTitle(u"label_write_mail_caps"_s);
    const double w = getContainerWidth() - 2 * Edge - LabelWidth, wField = w - FieldHeight - Gap;
    const double yHeader = Edge + FieldHeight + Gap, yBody = yHeader + FieldHeight + Gap;
    _btnSend = makeButton<GUIOrderButton<>>(getContainer(), {}, u"label_send_caps"_s, {this, &GUIMailsNewMail::onSend},
                                            u"sendMail"_s);
    _btnSend->move((getContainerWidth() - _btnSend->width()) / 2, getContainerHeight() - _btnSend->height() - Edge,
                   Rounded);

    makeText(getContainer(), {Edge, yHeader, LabelWidth - Gap, FieldHeight}, greyBoldText(), u"label_subject"_s);
    constexpr bool Multiline = true;
    _header = addInput(u"mailHeader"_s, {Edge + LabelWidth, yHeader, wField, FieldHeight}, !Multiline);
    _body = addInput(u"mailBody"_s, {Edge, yBody, w + LabelWidth, _btnSend->y() - yBody - Gap}, Multiline);
    // The search for a recipient is built last, so that its results cover the other fields.
    buildRecipient(Edge, w);

    MailDraft& draft = *MailDraft::getInstance();
    // A mail that has arrived is no draft any more. FOUND tells the same of a mail that was sent before the last
    // logout.
    draft.addEventListener(MailDraft::SENT, {this, &GUIMailsNewMail::showDraft});
    draft.addEventListener(MailDraft::FOUND, {this, &GUIMailsNewMail::showDraft});
    draft.addEventListener(MailDraft::REFUSED, {this, &GUIMailsNewMail::onRefused});
    showDraft();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventGetDataBuddyList::TYPE,
                                                        {this, &GUIMailsNewMail::loadFriends});
    loadFriends();
}

Ref<GUIInputField> GUIMailsNewMail::addInput(const QString& sName, const QRectF& place, bool bMultiline)
{
    Ref<GUIInputField> input = make<GUIInputField>(getContainer());
    input->name(sName);
    StyleGUITextInput& style = *input->styleGUIInputField()->styleGUITextInput;
    style.styleGUIText->bIsMultiline = bMultiline;
    style.sMobileWindowTitle = GLocale::getLang(bMultiline ? u"label_message"_s : u"label_subject"_s);
    if (bMultiline) {
        style.styleGUIText->nLineSpacing = 4;
        input->styleGUIInputField()->nTextSpace = Edge;
    }
    input->setSize(place.width(), place.height());
    input->move(place.x(), place.y());
    input->setHintText(hint());
    input->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMailsNewMail::onTyped});
    input->addEventListener(PointerEvent::CLICK, {this, [input = input.get()] { mark(*input, false); }});
    markIfShort(input);
    return input;
}

void GUIMailsNewMail::markIfShort(GUIInputField* input)
{
    input->txtInput()->addEventListener(ElementEvent::COMPLETE_EVENT,
                                        {this, [input] { mark(*input, isShort(input->sText())); }});
}

void GUIMailsNewMail::buildRecipient(double y, double w)
{
    makeText(getContainer(), {Edge, y, LabelWidth - Gap, FieldHeight}, greyBoldText(), u"label_recipient"_s);
    _btnFriends = makeButton(getContainer(), {Edge + LabelWidth + w - FieldHeight, y, FieldHeight, FieldHeight}, {},
                             {this, &GUIMailsNewMail::onFriendsButton}, u"mailFriends"_s);
    _btnFriends->addIcon(u"menu/ab_friend_list.swf"_s, GUI_Enum_Alignment::CENTER);
    _btnFriends->disable();
    _recipient = make<GUIComboSearchAccount>(getContainer());
    _recipient->setSize(w - FieldHeight - Gap, FieldHeight);
    _recipient->move(Edge + LabelWidth, y);
    _recipient->inputField()->setHintText(GLocale::getLang(u"label_managername"_s));
    _recipient->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMailsNewMail::onRecipientFound});
    markIfShort(_recipient->inputField());
    // The search tells that the player has removed the recipient by a message of the one-on-ones, since it also serves
    // there to find an opponent.
    _bus.addEventListener(Torvel1on1Message::OPPONENT_DESELECTED, {this, &GUIMailsNewMail::onRecipientRemoved});
}

void GUIMailsNewMail::showDraft()
{
    const MailDraft& draft = *MailDraft::getInstance();
    if (draft.nRecipient != 0)
        _recipient->setResult(draft.sRecipient);
    // A name stays that the player has typed, but not chosen from the results yet.
    else if (!_recipient->bHasOpenText())
        _recipient->resetSelection();
    showTexts();
}

bool GUIMailsNewMail::bIsEmpty() const { return MailDraft::getInstance()->bIsEmpty() && !_recipient->bHasOpenText(); }

void GUIMailsNewMail::showTexts()
{
    const MailDraft& draft = *MailDraft::getInstance();
    for (const auto& [input, sText] : {std::pair(_header, draft.sHeader), std::pair(_body, draft.sBody)}) {
        // A mark is about what the player has typed, and goes with it.
        if (input->sText() != sText)
            mark(*input, false);
        input->setText(sText);
    }
    if (draft.nRecipient != 0)
        mark(*_recipient->inputField(), false);
    updateControls();
}

// The recipient

void GUIMailsNewMail::loadFriends()
{
    _friendsRead.start(FriendsGateway::contacts(Contacts::Friends), {this, &GUIMailsNewMail::onFriendsRead}, {},
                       u"load_mail_friends"_s);
}

void GUIMailsNewMail::onFriendsRead(const Ref<DataVect>& rows)
{
    _friends = rows->getElements<Data_buddylist>();
    enableIf(_btnFriends, !_friends.isEmpty(), GLocale::getLang(u"text_no_friends"_s));
}

void GUIMailsNewMail::onFriendsButton()
{
    if (_friendsBubble && !_friendsBubble->bIsDestroyed())
        return;
    _friendsBubble = make<GUIContextMailFriends>(_btnFriends, _friends);
    _friendsBubble->addEventListener(ElementEvent::SELECT_EVENT, {this, &GUIMailsNewMail::onFriendChosen});
}

void GUIMailsNewMail::onFriendChosen()
{
    const Data_buddylist& chosen = *_friendsBubble->selectedFriend();
    MailDraft::getInstance()->changeRecipient(chosen.buddy_account_id, chosen.buddy_alias);
    _friendsBubble->close();
    showDraft();
}

void GUIMailsNewMail::onRecipientFound()
{
    if (const Data_search_result* hit = _recipient->chosen())
        MailDraft::getInstance()->changeRecipient(hit->account_id, hit->account_alias);
    // The search shows the recipient itself.
    showTexts();
}

void GUIMailsNewMail::onRecipientRemoved()
{
    constexpr qint64 Nobody = 0;
    MailDraft::getInstance()->changeRecipient(Nobody, {});
    showTexts();
}

// Writing

void GUIMailsNewMail::onTyped()
{
    MailDraft& draft = *MailDraft::getInstance();
    draft.sHeader = _header->sText();
    draft.sBody = _body->sText();
    draft.keep();
    updateControls();
}

static QString askFor(const QString& sLocaId)
{
    return GLocale::getLang(u"label_fillfields"_s, Value::record({{u"various"_s, GLocale::getLang(sLocaId)}}));
}

void GUIMailsNewMail::updateControls()
{
    const MailDraft& draft = *MailDraft::getInstance();
    for (const Ref<GUIInputField>& input : {_header, _body}) {
        if (draft.bIsOnItsWay())
            input->disable();
        else if (!input->bEnabled())
            input->enable();
    }
    if (draft.bIsSending())
        _btnSend->disable();
    // A recipient may still be missing: onSend() asks for him then.
    else if (!isShort(draft.sHeader) && !isShort(draft.sBody))
        _btnSend->enable();
    else if (draft.nRecipient == 0)
        _btnSend->disable(askFor(u"label_recipient"_s));
    else
        _btnSend->disable(askFor(isShort(draft.sHeader) ? u"label_subject"_s : u"label_message"_s));
}

void GUIMailsNewMail::onSend()
{
    MailDraft& draft = *MailDraft::getInstance();
    if (draft.nRecipient == 0) {
        _btnSend->disable(askFor(u"label_recipient"_s));
        return mark(*_recipient->inputField(), true);
    }
    draft.send();
    updateControls();
}

void GUIMailsNewMail::onRefused()
{
    constexpr double Width = 150;
    constexpr int ShownFor = 4000;
    updateControls();
    // While the player looks elsewhere, a popup tells him of the failure.
    if (!isOnView(this) || !MailDraft::getInstance()->takeFailure())
        return;
    if (!_error) {
        _error = make<GUITooltip>(_btnSend, GUI_Enum_Alignment::TOP, BuildLater);
        StyleGUIContextContainer& style = *_error->styleGUIContextContainer();
        style.bTitleBar = style.bEnableCloseButton = true;
        style.nMillisecondsToClose = ShownFor;
        _error->setSize(Width);
        _error->setLocaTitle(u"label_error_caps"_s);
        _error->setLocaText(u"text_error_general"_s);
    }
    // A bubble that is still open from an earlier refusal opens anew.
    _error->closeAtOnce();
    _error->open();
}
