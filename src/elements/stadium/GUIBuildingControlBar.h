#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUIElement.h"

#include <optional>

class Data_club_building;
class ElementMouseEvent;
class GUIBuildingControlBarButton;

// A row of buttons for what can be done with a building on the stadium's map. The bar does nothing itself: each button
// sends the screen a StadiumMessage.
//
//     _bar = make<GUIBuildingControlBar>(_spContent);
//     _bar->setData(building);
//     _bar->move(pBar.x() - _bar->width() / 2, pBar.y(), GUIElement::Rounded);
class GUIBuildingControlBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Fills the bar anew, for a building. Its width follows.
    void setData(const Ref<Data_club_building>& building);
    // Does the same for one of the ArenaParts, whose name stands above the buttons. The bar is hidden if the club lacks
    // that part.
    void setData(int nArenaPart);

    // Returns where in the GUITileMap the middle of the bar belongs, whatever the scale of the map's
    // content; std::nullopt if no place is known for the building's position.
    static std::optional<QPointF> getPosition(const Data_club_building& building);

protected:
    void init() override;

private:
    void clear();
    // With sWhyNot the button is disabled, and a tap on it shows this text.
    void addButton(const QString& sIcon, const QString& sMessage, const QString& sWhyNot = {});
    void addTitle(const QString& sText);
    void onClick(const ElementMouseEvent& event);

    const ScreenBus _bus;
    // The building is known by its id, since each change brings another record.
    qint64 _nBuildingId = 0;
    struct Button {
        Ref<GUIBuildingControlBarButton> button;
        QString sMessage;
    };
    std::vector<Button> _buttons;
    Ref<KQSprite> _spHeadline;
};
