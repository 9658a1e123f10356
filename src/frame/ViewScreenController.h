#pragma once

#include "game/rules/UtilsViewScreen.h"
#include "runtime/base/Single.h"

// Takes the player to other views and screens, and tells the server where he is.
class ViewScreenController : public Object {
public:
    static ViewScreenController* getInstance() { return single<ViewScreenController>(); }

    // Changes to a screen of a view; without a view, to another screen of the current one. Only views that have no
    // screens, such as the developers' tools, are opened without one. The screen gets the arguments, if there are any.
    // With bCreateHistory there is a way back, see reloadFromHistory().
    // With bForceViewBuild the view is built anew also when the player is there already.
    void changeTo(const ViewClass& newClassView, const ScreenClass& newClassScreen = {}, bool bCreateHistory = false,
                  bool bForceViewBuild = false, const ScreenArguments& arguments = {});
    // Opens a screen in a view that is built anew, without a way back.
    void openAnew(const ViewClass& view, const ScreenClass& screen, const ScreenArguments& arguments = {})
    {
        constexpr bool CreateHistory = true, ForceViewBuild = true;
        changeTo(view, screen, !CreateHistory, ForceViewBuild, arguments);
    }
    // Builds the current view and its screen anew, with other arguments if there are any.
    void reloadCurrent(const ScreenArguments& arguments = {});
    // Leads back to where the player came from.
    void reloadFromHistory();

private:
    // Closes what lies over the screen: the card deck and a card mask.
    void closeOverlays() const;
    // Tells the server where the player is.
    void report(const QString& sView, const QString& sScreen);
};
