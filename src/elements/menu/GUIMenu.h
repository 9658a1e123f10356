#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUIElement.h"
#include "elements/menu/GUIHomeButton.h"
#include "game/rules/UtilsViewScreen.h"
#include "runtime/display/Filter.h"

#include <numbers>

class GUIMenuBar;
class Shape;

class StyleGUIMenu : public Object {
public:
    StyleGUIMenu();

    double nHomeBtnTweenTime = 0.4;
    double nHomeBtnWidth = 116;
    // The distances between the ends of the bar and the strip on which the menu's points lie.
    double nXOffsetLeft = 70;
    double nXOffsetRight = 44;
    ColorGradientDescriptor colorGradDescrBG = {{0xEEEEEE, 0x909090}, {1, 1}, {140, 255}, std::numbers::pi / 2};
    // The two flaps: behind the home button, and behind the strip on which the menu's points lie.
    ColorGradientDescriptor colorGradDescrFlap = {{0xFFFFFF, 0xFFFFFF}, {1, 0}, {0, 250}, std::numbers::pi / 2};
    DropShadowFilter homeBtnDropShadowFilter = {
        .distance = 5, .angle = 90, .alpha = 0.7, .blurX = 10, .blurY = 4, .quality = 2};
    DropShadowFilter dropShadowFilter = {
        .distance = 6, .angle = 90, .alpha = 0.9, .blurX = 10, .blurY = 5, .quality = 2};
    // The strip on which the menu's points lie.
    ColorGradientDescriptor colorGradDescrMenu;
    ColorGradientDescriptor colorGradDescrMenuOutline = {{0xFFFFFF, 0xFFFFFF}, {0, 1}, {0, 255}, std::numbers::pi / 2};
};

// The bar at the bottom of the screen, with the home button at its left end. GUIUserMenu leads through the player's own
// views, GUIOpponentMenu through those of a club that he visits.
class GUIMenu : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Opens a screen from anywhere, with a way back.
    virtual void openByHotlink(const ScreenClass& screen, const Value& oScreenData = {}) = 0;
    // Opens a screen of a view. With bCreateHistory leadBack() leads back to where the player is now. With
    // bForceViewBuild the view is built anew, even if he is there already.
    virtual void jumpToMenuPoint(const ViewClass& view, const ScreenClass& screen, const Value& oScreenData,
                                 bool bCreateHistory = false, bool bForceViewBuild = false) = 0;
    // Marks the point of the screen on which the player is.
    virtual void updateMenuHighlighting() = 0;
    // Leads back or home, as a tap on the home button does, once the current screen may be left.
    void leadBack();
    // Whether leadBack() leads anywhere: not when the player is at home, with nothing open.
    virtual bool bLeadsBack() const { return true; }

protected:
    void build() override;

    // Makes the menu's points.
    virtual void createMenu() = 0;
    // Fades the home button in or out. After build() it is shown.
    void showHomeButton(bool bShow);
    // Hides the home button at once.
    void setHomeButtonInvisible();
    // Leads to where the player was before.
    virtual void onBack();

    const Ref<GUIHomeButton>& homeButton() const { return _homeButton; }
    // Returns the box of the dark strip on which the points lie.
    QRectF body() const;

    Ref<StyleGUIMenu> _styleGUIMenu = make<StyleGUIMenu>();

private:
    void createBG();
    void goToHomeView();

    Ref<Shape> _shBGHomeButton;
    Ref<GUIHomeButton> _homeButton;
};
