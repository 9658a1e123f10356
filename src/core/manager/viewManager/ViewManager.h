#pragma once

#include "core/ui/view/GUIView.h"
#include "runtime/base/Event.h"
#include "runtime/base/Role.h"

#include <optional>

// The view to which the player is to go.
struct ViewData : Object {
    using ViewClass = Class<GUIView(KQSprite*)>;

    ViewData(const ViewClass& classView, const QString& sIdentifier, bool bForceBuild = false)
        : classView(classView),
          sIdentifier(sIdentifier),
          bForceBuild(bForceBuild)
    {}

    const ViewClass classView;
    const QString sIdentifier;
    // Whether the view is built anew also when the player is there already.
    const bool bForceBuild;
};

// The screen to which the player is to go within the view.
struct ScreenData : Object {
    ScreenData(const GUIView::ScreenClass& classScreen, int nIndex, const QString& sIdentifier,
               const Value& arguments = {})
        : classScreen(classScreen),
          nIndex(nIndex),
          sIdentifier(sIdentifier),
          arguments(arguments)
    {}

    const GUIView::ScreenClass classScreen;
    // The screen's slot in its view.
    const int nIndex;
    const QString sIdentifier;
    // The arguments that the screen is shown with. The screen holds the same list: if it is emptied here, the screen
    // forgets them too.
    Value arguments;
};

// What the views need to know of the game around them.
class ViewOwner : public Role<ViewOwner> {
public:
    // Whether the player is at home, and not on a visit to another club.
    virtual bool bUserMenu() const { return true; }
    virtual void goToHome() {}
    // Names the player's own club, since unsaved input for one club must not reach another.
    virtual QString sOwnClub() const { return {}; }
    // Returns the arguments with which the tutorial opens a screen; undefined if it leaves them to the caller.
    virtual Value checkScreenParams(const QString& /*sView*/, const QString& /*sScreen*/) { return {}; }
};

// Holds the view that the player sees, takes him to others, and remembers the way back for one step. A ViewEvent tells
// where he has come to, or that he is back.
class ViewManager : public EventDispatcher {
public:
    // Another view was opened.
    static constexpr Literal CHANGE = u"change";

    static ViewManager* getInstance();

    // Shows another view, or another screen of the current one if viewData is nullptr. With bCreateHistory what the
    // player leaves, the view or only its screen, stays as it is, hidden, until he comes back.
    void change(const Ref<ViewData>& viewData, const Ref<ScreenData>& screenData, bool bCreateHistory = false);
    // Leads the player back to what he has left.
    void reloadFromHistory();
    bool bHasHistory() const { return _history.has_value(); }
    void forgetHistory();
    // Builds the view anew, and opens its screen with other arguments if there are any.
    void reloadCurrentView(const Value& arguments = {});
    void destroyCurrentView();

    // Ends a visit, and lets the screens forget their arguments. Called when the server has reset the client.
    void reset();
    // Forgets where the player was and where he wanted to go. The view stays.
    void clear();
    // Ends all views, with the session.
    void destroy();

    GUIView* currentView() const { return _currentView; }
    // Returns the names of the view and its screen: "games_liveticker".
    QString currentView_Screen() const;

private:
    // Where the way back leads. view or screen waits hidden, whichever the player has left, and the other is nullptr.
    // Both are nullptr if they were destroyed meanwhile: then they are built anew from viewData and screenData.
    struct History {
        Ref<GUIView> view;
        Ref<GUIScreen> screen;
        Ref<ViewData> viewData;
        Ref<ScreenData> screenData;
    };

    void forgetHistoryAtHome();
    // Ends the hidden view or screen. The way back stays, and leads to a new one.
    void destroyKept();
    void showTargetView();
    // Shows the screen of _screenData. With bKeepLast the one before stays hidden for the way back.
    void showTargetScreen(bool bKeepLast = false);
    void tellOfScreen(const QString& sType);

    Ref<GUIView> _currentView;
    // The club for which _currentView was built.
    QString _sClub;
    Ref<ViewData> _viewData;
    Ref<ScreenData> _screenData;
    std::optional<History> _history;
};
