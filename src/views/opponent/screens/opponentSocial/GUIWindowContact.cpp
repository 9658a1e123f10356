#include "views/opponent/screens/opponentSocial/GUIWindowContact.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/GUITextInput.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/gateway/FriendsGateway.h"
#include "game/records/DataClub.h"
#include "look/controls/DraftOf.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIDarkContent.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/base/Single.h"
#include "runtime/time/Tween.h"

#include <map>

static constexpr double Edge = 16;

// Both windows

void GUIWindowContact::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
}

void GUIWindowContact::build()
{
    GUI_KQ_Window::build();
    constexpr double FromMiddle = 8;
    const double xMiddle = getContainerWidth() / 2,
                 y = getContainerHeight() - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - Edge;
    _btnYes = makeButton<GUIOrderButton<>>(getContainer(), {xMiddle - FromMiddle - Style::BUTTON_WIDTH(), y},
                                           sLocaYes(), {this, &GUIWindowContact::onYes});
    _btnNo = makeButton(getContainer(), {xMiddle + FromMiddle, y}, sLocaNo(), {this, &GUIWindowContact::close});
    _btnNo->bRedColored(true);
}

double GUIWindowContact::nRoom() const { return _btnYes->y(); }

void GUIWindowContact::onYes()
{
    _btnYes->disable();
    _btnNo->disable();
    _bHasSent = true;
    send();
}

void GUIWindowContact::onSent()
{
    constexpr double ReadFor = 1;
    tellDone();
    delayedCall(ReadFor, {this, &GUIWindowContact::close});
}

// Lets the player try again, with the text that he has typed.
void GUIWindowContact::onNotSent()
{
    _btnYes->enable();
    _btnNo->enable();
}

void GUIWindowContact::tell(const QString& sLocaTitle, const QString& sLocaText)
{
    const auto note = make<GUITooltip>(_btnYes, GUI_Enum_Alignment::TOP, BuildLater);
    note->styleGUIContextContainer()->bTitleBar = true;
    note->setSize();
    note->setLocaTitle(sLocaTitle, Value::record({{u"manager"_s, _manager->alias}}));
    note->setLocaText(sLocaText);
    note->open();
}

// The request for friendship

namespace {

// Returns the key of the draft that keeps the words to a manager until they are sent.
QString draftTo(qint64 nManager) { return u"friend request "_s + QString::number(nManager); }

// Sends the requests, and removes the draft of each that is done. It outlives the windows, which the player may close
// before the answer.
class FriendRequests : public Object {
public:
    void send(qint64 nManager, const QString& sText, const Callback<>& onDone, const OnRefusal& onRefusal);

private:
    // The requests by the managers to whom they go.
    std::map<qint64, PendingWrite> _calls;
};

void FriendRequests::send(qint64 nManager, const QString& sText, const Callback<>& onDone, const OnRefusal& onRefusal)
{
    const auto onSent = [=] {
        // The player may have begun another request to the same manager meanwhile.
        if (Drafts::read(draftTo(nManager)).toText() == sText)
            Drafts::write(draftTo(nManager), {});
        onDone();
    };
    PendingWrite& call = _calls[nManager];
    // The same request may still be on its way, from a window that the player has closed. Once it is let go here,
    // start() takes it up again, and does not send it twice.
    call = {};
    call.start(FriendsGateway::requestFriendship(nManager, sText), {this, onSent}, onRefusal,
               u"send_friendship_request"_s);
}

} // namespace

void GUIWindowFriendRequest::constructed()
{
    GUIWindowContact::constructed();
    setSize(440, 424);
}

void GUIWindowFriendRequest::build()
{
    constexpr int MaxChars = 250, MaxLines = 7;
    constexpr double Inset = 12;
    GUIWindowContact::build();
    setTitle(GLocale::getLang(u"label_friend_request_value"_s, Value::record({{u"0"_s, manager().alias}})));
    const auto frame = make<GUIInfoContainer>(getContainer());
    frame->styleGUIContainer()->bHasTitleBar = false;
    frame->setSize(getContainerWidth() - 2 * Edge, nRoom() - Edge - Inset);
    frame->move(Edge, Edge);
    KQSprite* const box = frame->getContainer();
    const double w = frame->getContainerWidth() - 2 * Inset, h = frame->getContainerHeight() - 2 * Inset;
    _darkPanel = make<GUIDarkContent>(box);
    _brightPanel = make<GUI_KQ_Content>(box);
    _brightPanel->styleGUI_KQ_Content()->lineStyleDescrOutline = {1, UtilsColor::COLOR_CONTAINER_LINE};
    for (const Ref<GUI_KQ_Content>& panel : {_darkPanel, _brightPanel}) {
        panel->styleGUIContent()->rounding.setAll(0);
        panel->setSize(w, h);
        panel->move(Inset, Inset);
    }

    _input = GUITextInput::createInstance(box);
    _input->name(u"requestText"_s);
    StyleGUITextInput& style = *_input->styleGUITextInput();
    style.nMaxChars = MaxChars;
    style.nMaxLines = MaxLines;
    style.styleGUIText->bIsMultiline = true;
    style.styleGUIText->nLineSpacing = 3;
    _input->setSize(w - 2 * Edge, h - 2 * Edge);
    _input->move(Inset + Edge, 2 * Inset);
    _input->suggest(GLocale::getLang(u"text_friend_request_default"_s));
    keepDraftOf(_input, draftTo(manager().account_id));
    // The window in which the player types has given the letters its own colour.
    _input->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowFriendRequest::showPanel});

    // Lets him tap also beside the words.
    const auto layer = make<GUIClickLayer>(box);
    layer->setSize(w, h);
    layer->move(Inset, Inset);
    layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIWindowFriendRequest::edit});
    showPanel();
}

void GUIWindowFriendRequest::showPanel()
{
    constexpr Rgb Grey = 0x70777C;
    _brightPanel->bIsVisible(!_bIsEditing);
    _darkPanel->bIsVisible(_bIsEditing);
    _input->setColor(_bIsEditing ? UtilsColor::COLOR_WHITE : Grey);
}

void GUIWindowFriendRequest::edit()
{
    _bIsEditing = true;
    showPanel();
    _input->setFocus();
}

void GUIWindowFriendRequest::send()
{
    _bIsEditing = false;
    showPanel();
    perLogin<FriendRequests>()->send(manager().account_id, _input->sText(), {this, &GUIWindowFriendRequest::onSent},
                                     {this, &GUIWindowFriendRequest::onNotSent});
}

void GUIWindowFriendRequest::tellDone() { tell(u"label_outgoing_caps"_s, u"text_message_sent"_s); }

// Ignoring a manager

void GUIWindowFriendIgnore::constructed()
{
    GUIWindowContact::constructed();
    setSize(350, 200);
}

void GUIWindowFriendIgnore::build()
{
    GUIWindowContact::build();
    setLocaTitle(u"label_ignore_caps"_s);
    makeText(getContainer(), {Edge, Edge, getContainerWidth() - 2 * Edge}, greyText().wrapped().lineSpacing(4),
             u"text_ignore_request"_s, Value::record({{u"0"_s, manager().alias}}))
        ->fitInto(nRoom() - 2 * Edge);
}

void GUIWindowFriendIgnore::send()
{
    _call.start(FriendsGateway::ignore(manager().account_id), {this, &GUIWindowFriendIgnore::onSent},
                {this, &GUIWindowFriendIgnore::onNotSent}, u"send_ignore_request"_s);
}

void GUIWindowFriendIgnore::tellDone() { tell(u"label_ignored_caps"_s, u"text_ignored_info"_s); }
