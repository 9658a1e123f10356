#pragma once

#include "runtime/base/ClassId.h"
#include "runtime/value/Value.h"

class GUIScreen;
class GUIView;
class KQSprite;

using ViewClass = Class<GUIView(KQSprite*)>;
using ScreenClass = Class<GUIScreen(KQSprite*)>;

// The arguments with which a screen is opened.
using ScreenArguments = QList<Value>;

// Views and screens by the names that the server's menus and links use: GUIViewTeam is "team", and its screen
// GUIScreenYouthFormation would be "youthFormation".
class UtilsViewScreen {
public:
    struct Entry {
        ViewClass view;
        QList<ScreenClass> screens;
    };
    // Sets all views of the game with their screens. The layer that has them does so once, at start-up.
    static void setViews(const QList<Entry>& views);
    static const QList<Entry>& getViews();

    static QString getViewIdentifier(const ClassId& classView);
    static QString getScreenIdentifier(const ClassId& classScreen);
    // Returns the name under which the server has pictures, names and switches for a screen: "team_formation".
    static QString getContext(const ClassId& classScreen);
    // Returns the view of that name; unset where there is none.
    static ViewClass getViewClass(const QString& sView);
    static ScreenClass getScreenClass(const QString& sView, const QString& sScreenName);
    // Returns the one argument of screens that are opened from a menu or a link; an empty list without data.
    static ScreenArguments argumentsOf(const Value& oScreenData);
    // Returns the first view of the menu that offers the screen.
    static ViewClass getViewByScreenClass(const ClassId& classScreen, const Value& oMenuStructure);

    struct MenuClasses {
        ViewClass classView;
        ScreenClass classScreen;
    };
    // Returns std::nullopt for a view that the player's menu does not have.
    static std::optional<MenuClasses> getMenuClasses(const QString& sView, const QString& sScreen);
    static bool isView(const QString& sContext);

    // Returns which entry of Data_v_disabled_views switches the context off in this way, or -1. The context is a view
    // ("team"), or a screen or function of a view ("team_transfers").
    static int isDisabled(const QString& sContext, const QString& sAction);
    // Returns what the server says about a function that it has switched off, which may be empty; a null string while
    // the function is on.
    static QString whyDisabled(const QString& sContext);
};
