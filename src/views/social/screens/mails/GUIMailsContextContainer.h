#pragma once

#include "look/panels/GUI_KQ_Container.h"

class Data_private_message;
class GUIBlittedScrollPane;
class GUI_KQ_Button;

// The panel with the mail that was opened last. It is no bubble, as other context containers are. The player can report
// a received mail or answer it. ElementEvent::ACTION_EVENT tells that he wants to answer.
class GUIMailsContextContainer : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

    void setData(const Ref<Data_private_message>& mail, bool bIsReceived);
    // Shows no mail any more.
    void empty();
    // Disables the buttons until the next setData(). Called when another mail is marked already, but has not come yet.
    void rest();
    const Ref<Data_private_message>& mail() const { return _mail; }

protected:
    void build() override;

private:
    // A caption, and the text in the box below it.
    struct Line {
        Ref<GUIText> txtCaption;
        Ref<GUIText> txtValue;
    };

    // Adds a line, and moves y on to the next one.
    Line addLine(const QString& sLocaId, double& y);
    void onReply();
    void onReport();

    Ref<Data_private_message> _mail;
    Ref<GUIText> _txtDate;
    // The manager who has sent the mail or, for the player's own mails, who has got it.
    Line _other;
    // The mail's subject.
    Ref<GUIText> _txtHeader;
    Ref<GUIBlittedScrollPane> _pane;
    Ref<GUIText> _txtBody;
    Ref<GUI_KQ_Button> _btnReply;
    Ref<GUI_KQ_Button> _btnReport;
};
