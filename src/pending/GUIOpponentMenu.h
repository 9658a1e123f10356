#pragma once

#include "controller/ViewScreenController.h"
#include "pending/GUIMenu.h"

// The screens of a club that the player visits.
class GUIOpponentMenu : public GUIMenu {
public:
    GUIOpponentMenu(KQSprite* spParent, const Value& /*oData*/) : GUIMenu(spParent) {}

    void rememberUserMenuState() { leadBack(true); }
    void jumpToMenuPoint(const ViewClass& view, const ScreenClass& screen, const Value& oScreenData,
                         bool bCreateHistory, bool bForceViewBuild)
    {
        ViewScreenController::getInstance()->changeTo(view, screen, bCreateHistory, bForceViewBuild,
                                                      Value::list({oScreenData}));
    }
};
