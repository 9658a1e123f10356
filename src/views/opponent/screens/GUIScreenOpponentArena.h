#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class ElementEvent;
class GUIBuilding;
class GUIOpponentBuildingPopup;
class GUIStadiumPanel;

// The stadium of the club that is visited. A tap on a building, or on the arena, opens a bubble that tells about it.
class GUIScreenOpponentArena : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void arrive(const Value& args) override;
    void build() override;

private:
    void onTap(const ElementEvent& event);
    void onClosed();
    void openBubble(const QPointF& place, const QString& sSide);

    Ref<GUIStadiumPanel> _panel;
    // The invisible element at which the bubble points.
    Ref<GUIElement> _anchor;
    Ref<GUIOpponentBuildingPopup> _bubble;
    // The element that the bubble explains; nullptr for the arena.
    Ref<GUIElement> _explained;
    // Whether the present tap has closed the bubble. Then it must not open the same one again.
    bool _bTapHasClosed = false;
};
