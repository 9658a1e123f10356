#pragma once

#include "game/rules/UtilsViewScreen.h"
#include "runtime/base/Single.h"

// Takes the player to other views and screens, and tells the server where he is.
class ViewScreenController : public Object {
public:
    static ViewScreenController* getInstance() { return single<ViewScreenController>(); }

    // Changes to a view and a screen. Without a view it is another screen of the current one. The screen is shown with
    // the arguments, if there are any. With a history there is a way back.
    void changeTo(const ViewClass& newClassView, const ScreenClass& newClassScreen = {}, bool bCreateHistory = false,
                  bool bForceViewBuild = false, const ScreenArguments& arguments = {});
    // Opens a screen in a view that is built anew, without a way back.
    void openAnew(const ViewClass& view, const ScreenClass& screen, const ScreenArguments& arguments = {})
    {
        changeTo(view, screen, false, true, arguments);
    }
    // Builds the current view and its screen anew, with other arguments if there are any.
    void reloadCurrent(const ScreenArguments& arguments = {});
    void reloadFromHistory();

private:
    void closeOverlays() const;
    void report(const QString& sView, const QString& sScreen);
};
