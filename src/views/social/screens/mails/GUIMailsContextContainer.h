#pragma once

#include "look/panels/GUI_KQ_Container.h"

class Data_private_message;
class GUIBlittedScrollPane;
class GUI_KQ_Button;

// The mail that was opened last. The player can report a received one, or answer it: ElementEvent::ACTION_EVENT.
class GUIMailsContextContainer : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

    void setData(const Ref<Data_private_message>& mail, bool bIsReceived);
    const Ref<Data_private_message>& mail() const { return _mail; }

protected:
    void build() override;

private:
    // Adds a caption with a box below it, and returns the text in the box. y moves on to the next line.
    Ref<GUIText> addLine(const QString& sLocaId, double& y, Ref<GUIText>& label);
    void onReply();
    void onReport();

    Ref<Data_private_message> _mail;
    Ref<GUIText> _txtDate;
    Ref<GUIText> _txtOtherLabel;
    Ref<GUIText> _txtOther;
    Ref<GUIText> _txtHeader;
    Ref<GUIBlittedScrollPane> _pane;
    Ref<GUIText> _txtBody;
    Ref<GUI_KQ_Button> _btnReply;
    Ref<GUI_KQ_Button> _btnReport;
};
