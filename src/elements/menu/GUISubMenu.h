#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/rules/UtilsViewScreen.h"

class ElementMouseEvent;
class GUIMenuBar;
class GUIMenuPoint;
class Timeline;

// The menu with the screens of one view. It slides over the main menu. The entries of a menu are called points. At the
// left end is the point of the view itself, which leads back to the main menu.
class GUISubMenu : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Where the menu lies while it is open, and from where it slides in. After it has slid out, it waits hidden in its
    // open place. To be set before setSize().
    double xTargetOpen = 0;
    double xTargetClosed = 0;
    // Where the view's point lies in the main menu. When the sub-menu has slid as far as that, its own point for the
    // view appears.
    double xViewToggle = 0;

    // Sets the view, and a point for each of its screens. The context of the same index, such as "team_transfers",
    // gives that point its picture and label.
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
    // Returns the part of the slide's way that lies left of xViewToggle. It is a little too large, since it is measured
    // from the main menu's edge and not from xTargetOpen, but nobody can see that.
    double nShareLeftOfView() const;
    void onView();
    void onScreen();
    void showViewPoint();
    void hideViewPoint();
    void onOpened();
    void onClosed();

    ViewClass _classView;
    Ref<KQSprite> _spViewPoint;
    Ref<GUIMenuPoint> _menuPointView;
    Ref<GUIMenuBar> _menuBar;
    // The slide in or out. It ends when it is dropped.
    Ref<Timeline> _slide;
};
