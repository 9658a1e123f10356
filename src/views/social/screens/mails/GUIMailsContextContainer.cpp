#include "views/social/screens/mails/GUIMailsContextContainer.h"

#include "core/events/ElementEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/records/DataNews.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "look/popups/GUIMultiInfringementPopUp.h"
#include "views/social/screens/mails/MailFolder.h"

static constexpr double Edge = 16, BoxHeight = 26, TextEdge = 10, BodyEdge = 24;

static Ref<GUI_KQ_Content> makeBox(KQSprite* parent, double y, double w, double h)
{
    Ref<GUI_KQ_Content> box = make<GUI_KQ_Content>(parent);
    box->styleGUIContent()->rounding.setAll(0);
    box->setSize(w, h);
    box->move(Edge, y);
    return box;
}

void GUIMailsContextContainer::build()
{
    constexpr double Buttons = 64, DateWidth = 90;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_message_caps"_s);
    _txtDate = makeText(getTitleBar(), {_width - DateWidth - Edge, 0, DateWidth, styleGUIContainer()->nHeightTitleBar},
                        greyText().small().right());
    double y = Edge;
    _other = addLine(u"label_sender"_s, y);
    _txtHeader = addLine(u"label_subject"_s, y).txtValue;

    const double w = getContainerWidth() - 2 * Edge;
    const auto box = makeBox(getContainer(), y, w, getContainerHeight() - y - Buttons);
    // A long mail scrolls.
    _pane = make<GUIBlittedScrollPane>(box->getContainer());
    _pane->styleGUIBlittedScrollPane()->nMarginBottom = BodyEdge;
    _pane->setSize(w, box->height());
    _txtBody = makeText(_pane->getContainer(), {BodyEdge, BodyEdge, _pane->getContainerWidth() - 2 * BodyEdge},
                        greyText().wrapped().lineSpacing(3));
    const double yButtons = getContainerHeight() - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - Edge;
    _btnReport = makeButton(getContainer(), {Edge, yButtons}, u"label_doasperse_caps"_s,
                            {this, &GUIMailsContextContainer::onReport});
    _btnReply = makeButton(getContainer(), {getContainerWidth() - Edge - Style::BUTTON_WIDTH(), yButtons},
                           u"label_reply_caps"_s, {this, &GUIMailsContextContainer::onReply});
    empty();
}

GUIMailsContextContainer::Line GUIMailsContextContainer::addLine(const QString& sLocaId, double& y)
{
    constexpr double LabelHeight = 18, Gap = 10;
    const double w = getContainerWidth() - 2 * Edge;
    const auto caption = makeText(getContainer(), {Edge, y, w}, greyBoldText().small(), sLocaId);
    const auto box = makeBox(getContainer(), y + LabelHeight, w, BoxHeight);
    y += LabelHeight + BoxHeight + Gap;
    return {caption, makeText(box->getContainer(), {TextEdge, 0, w - 2 * TextEdge, BoxHeight}, greyText())};
}

void GUIMailsContextContainer::setData(const Ref<Data_private_message>& mail, bool bIsReceived)
{
    _mail = mail;
    const MailFolder& folder = bIsReceived ? MailFolder::Received : MailFolder::Sent;
    _txtDate->setText(Conversion::stampToDateString(mail->stamp));
    _other.txtCaption->setLocaText(folder.sLocaOther);
    _other.txtValue->setText(folder.otherAlias(*mail));
    _txtHeader->setText(mail->header);
    for (const Ref<GUIText>& text : {_other.txtValue, _txtHeader})
        text->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    _txtBody->setText(mail->body);
    _pane->update();
    _pane->scrollVertically(0);
    _btnReport->bIsVisible(bIsReceived);
    _btnReply->bIsVisible(bIsReceived);
    _btnReport->enable();
    _btnReply->enable();
}

void GUIMailsContextContainer::empty()
{
    _mail = nullptr;
    for (const Ref<GUIText>& text : {_txtDate, _other.txtValue, _txtHeader})
        text->setText({});
    _txtBody->setLocaText(u"text_choose_mail"_s);
    _pane->update();
    _btnReport->hide();
    _btnReply->hide();
}

void GUIMailsContextContainer::rest()
{
    _btnReport->disable();
    _btnReply->disable();
}

void GUIMailsContextContainer::onReply() { dispatchEvent(ElementEvent(ElementEvent::ACTION_EVENT, this)); }

void GUIMailsContextContainer::onReport() { make<GUIMultiInfringementPopUp>()->setData(_mail); }
