#pragma once

#include "core/message/ComponentMessageEvent.h"
#include "look/panels/GUI_KQ_Screen.h"

class GUITorvel1on1Adhoc;

// What the screens of the one-on-one mode share: an introduction that leads into one of its games and back, and news every ten
// seconds, since other managers answer soon.
class GUIScreenOneOnOne : public GUI_KQ_Screen {
public:
    explicit GUIScreenOneOnOne(Sprite* spParent);

protected:
    void build() override;

    virtual void openIntro() = 0;
    // "adhoc" or "cup".
    virtual Ref<GUITorvel1on1Adhoc> openGame(const QString& sType) = 0;

    // In place of the page before it.
    template <class Page, class... Args>
    Ref<Page> openPage(const Args&... args)
    {
        closePage();
        Ref<Page> page = make<Page>(getContainer(), args...);
        _page = page;
        showPage();
        return page;
    }
    bool hasPage() const { return _page; }

private:
    void closePage();
    void showPage();
    void onContinue(const ComponentMessageEvent& message);
    void onPreviousMatch(const ComponentMessageEvent& message);
    void onBack();

    Ref<GUIElement> _page;
};
