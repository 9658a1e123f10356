#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/rules/UtilsViewScreen.h"

class ElementMouseEvent;
class GUIMenuBar;
class GUIMenuPoint;
class Timeline;

// The screens of one view. It slides over the main menu, with the view's own point at its left end, which leads back
// there.
class GUISubMenu : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The menu's place while it is open, and the one from which it slides in. Changes count only before setSize().
    double xTargetOpen = 0;
    double xTargetClosed = 0;
    // The place of the view's point in the main menu. As the menu slides over it, its own point for the view appears.
    double xViewToggle = 0;

    void setMenuPoints(const QString& sView, const ViewClass& classView, const QStringList& aContexts,
                       const QList<ScreenClass>& vectScreens);

    // Slide the menu in and out. Each ends with a COMPLETE_EVENT, which may come inside the call.
    void open();
    void close();

    const Ref<GUIMenuBar>& menuBar() const { return _menuBar; }
    const Ref<GUIMenuPoint>& menuPointView() const { return _menuPointView; }
    const ViewClass& classView() const { return _classView; }

protected:
    void build() override;
    void onDestroy() override;

private:
    void onView();
    void onScreen();
    void showView();
    void hideView();
    void onOpened();
    void onClosed();

    ViewClass _classView;
    Ref<KQSprite> _spView;
    Ref<GUIMenuPoint> _menuPointView;
    Ref<GUIMenuBar> _menuBar;
    Ref<Timeline> _slide;
};
