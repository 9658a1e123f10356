#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUITorvel1on1Adhoc;

// The common part of the one-on-ones' screens. An introduction leads into one of the games, and the game leads back.
// The server is asked for news every ten seconds, since other managers may answer soon.
class GUIScreenOneOnOne : public GUI_KQ_Screen {
public:
    explicit GUIScreenOneOnOne(Sprite* spParent);

    // Leads one step back in a game, or takes an open question back. Unlike the button BACK it gives up no cup.
    bool stepBack() override;

protected:
    void build() override;

    virtual void openIntro() = 0;
    // Opens a game: "adhoc", a single match, or "cup".
    virtual Ref<GUITorvel1on1Adhoc> openGame(const QString& sType) = 0;

    // Opens a page in place of the one before it.
    template <class Page, class... Args>
    Ref<Page> openPage(const Args&... args)
    {
        closePage();
        Ref<Page> page = make<Page>(getContainer(), args...);
        _page = page;
        page->setSize(_width, _height);
        return page;
    }
    bool hasPage() const { return _page; }

private:
    void closePage();
    void onContinue(const ComponentMessageEvent& message);
    void onPreviousMatch(const ComponentMessageEvent& message);
    void onBack();

    // The introduction or the game that is open.
    Ref<GUIElement> _page;
};
