#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GameDataEvent;
class GUIMailsContextContainer;
class GUIMailsList;
class GUIMailsNewMail;
class GUI_KQ_TabSheet;

// The player's mails, on three tabs: received ones, sent ones, and the one that he writes. The mail that he reads
// stands beside them.
class GUIScreenMails : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

    // Keep the open tab when the screen is built anew.
    Ref<Object> unsaved() const override;
    void takeUnsaved(const Ref<Object>& unsaved) override;

protected:
    // Opens the screen. With a record whose sType is "mail_write" the player writes a mail: to its dataBuddy or
    // dataAccount, if it has one.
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
    // Whether the player has come back to write while his last mail was still on its way.
    bool _bHasLeftMail = false;
    Ref<GUIMailsContextContainer> _mail;
};
