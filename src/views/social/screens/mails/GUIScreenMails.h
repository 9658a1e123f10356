#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GameDataEvent;
class GUIMailsContextContainer;
class GUIMailsList;
class GUIMailsNewMail;
class GUI_KQ_TabSheet;

// The player's mails, with the one that he reads beside them, and the one that he writes.
class GUIScreenMails : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    // Opens the screen. {sType: "mail_write", and to whom: dataBuddy or dataAccount} begins a mail.
    void arrive(const Value& args) override;
    void build() override;

private:
    enum Tab { INCOMING, OUTGOING, WRITE };

    void onTab();
    void showList(int nTab);
    void showNewMail();
    void onMail(const GameDataEvent& event);
    void onReply();
    void onSent();

    Ref<GUI_KQ_TabSheet> _tabs;
    // The lists, each made when it is first seen.
    std::array<Ref<GUIMailsList>, 2> _lists;
    Ref<GUIMailsNewMail> _newMail;
    Ref<GUIMailsContextContainer> _mail;
};
