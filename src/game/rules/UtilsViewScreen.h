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

// Views and screens by the names that the server's menus and links use. GUIViewYouth is "youth", and its screen
// GUIScreenYouthFormation is "youthFormation".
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
    // Returns the arguments for a screen that a menu or a link opens: the data alone, or nothing if there is none.
    static ScreenArguments argumentsOf(const Value& oScreenData);
    // Returns the first view of the menu that offers the screen.
    static ViewClass getViewByScreenClass(const ClassId& classScreen, const Value& oMenuStructure);

    struct MenuClasses {
        ViewClass classView;
        ScreenClass classScreen;
    };
    // Returns the classes of a view and its screen; std::nullopt if the player's menu does not have the view.
    static std::optional<MenuClasses> getMenuClasses(const QString& sView, const QString& sScreen);
    // Whether the context is a view of the player's menu.
    static bool isView(const QString& sContext);

    // Returns the index of the entry in Data_v_disabled_views::vectDisabled by which the server has switched off a
    // context; -1 if there is none. A context is a view ("team"), or a screen or function of a view ("team_transfers").
    // The action is one of that record's, such as ACTION_HIDE.
    static int isDisabled(const QString& sContext, const QString& sAction);
    // Returns the server's reason for switching off a function. It may be empty. While the function is on, it is a null
    // string.
    static QString whyDisabled(const QString& sContext);
};
