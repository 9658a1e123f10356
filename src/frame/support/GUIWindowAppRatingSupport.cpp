#include "frame/support/GUIWindowAppRatingSupport.h"

#include "core/config/Config.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/util/GLocale.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "frame/support/SupportParts.h"
#include "frame/support/SupportPost.h"
#include "look/controls/GUIContextLoadingFeedback.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"

void GUIWindowAppRatingSupport::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(450, 300);
}

void GUIWindowAppRatingSupport::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
}

void GUIWindowAppRatingSupport::build()
{
    constexpr double Margin = 10, Top = 16, Width = 430, MailHeight = 44, Gap = 20;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_feedback2_caps"_s);
    _inputMail = makeMailField(getContainer(), Margin, Top, Width, CheckIcon::Hidden);
    _inputMessage =
        makeMessageField(getContainer(), Margin, Top + MailHeight + Gap, Width, SupportPost::DRAFT_OF_RATING);
    _inputMessage->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowAppRatingSupport::update});
    _btnSend = makeButton<GUIOrderButton<>>(getContainer(), {}, u"label_send_caps"_s,
                                            {this, &GUIWindowAppRatingSupport::onSend}, u"sendToSupport"_s);
    _btnSend->move(Margin + Width - _btnSend->width(), _inputMessage->y() + _inputMessage->height() + Gap, Rounded);
    SupportPost* const post = SupportPost::getInstance();
    post->addEventListener(SupportPost::STARTED, {this, &GUIWindowAppRatingSupport::update});
    post->addEventListener(SupportPost::SENT, {this, &GUIWindowAppRatingSupport::onSent});
    post->addEventListener(SupportPost::FAILED, {this, &GUIWindowAppRatingSupport::onFailed});
    update();
}

void GUIWindowAppRatingSupport::update()
{
    const QString sMissing = whyTooShort(*_inputMessage);
    enableIf(_btnSend, sMissing.isNull() && !SupportPost::getInstance()->isRunning(), sMissing);
}

void GUIWindowAppRatingSupport::onSend()
{
    constexpr int UsualSeconds = 3;
    if (!checkMail(*_inputMail))
        return;
    SupportPost::getInstance()->send(this, Value::record({{u"email"_s, _inputMail->getInput()},
                                                          {u"category"_s, u"apprating_"_s + Config::DEVICE.text()},
                                                          {u"subject"_s, u"App rating support"},
                                                          {u"message"_s, _inputMessage->sText()}}));
    _feedback = make<GUIContextLoadingFeedback>(_btnSend, getContainer());
    _feedback->startProgress(GLocale::getLang(u"label_sending"_s), UsualSeconds);
    update();
}

void GUIWindowAppRatingSupport::onSent()
{
    if (_feedback)
        return close();
    // A form that shows no progress has not sent this letter: another one has. If the same text stands
    // here, it is taken away, so that it isn't sent twice. Any other text can be sent now.
    emptyIfSent(*_inputMessage, SupportPost::DRAFT_OF_RATING);
    update();
}

void GUIWindowAppRatingSupport::onFailed()
{
    if (const auto feedback = std::exchange(_feedback, nullptr))
        feedback->forceFinish();
    update();
}
