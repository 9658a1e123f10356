#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUIElement.h"

#include <optional>

class Data_club_building;
class ElementMouseEvent;
class GUIBuildingControlBarButton;

// A row of buttons for what can be done with a building on the stadium's map. The bar opens nothing itself: it tells
// the screen by a StadiumMessage, whose hearer may well destroy it.
//
//     _bar = make<GUIBuildingControlBar>(_spContent);
//     _bar->setData(building);
//     _bar->move(pBar.x() - _bar->width() / 2, pBar.y(), true);
class GUIBuildingControlBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the bar of a building. This and the next function fill the bar anew, and its width changes.
    void setData(const Ref<Data_club_building>& building);
    // Shows the bar of one of the ArenaParts, under its name. It is hidden where the club lacks that part.
    void setData(int nArenaPart);

    // Returns the middle of the bar's upper edge, on the map without its scale; std::nullopt for a place without a
    // building.
    static std::optional<QPointF> getPosition(const Data_club_building& building);

protected:
    void init() override;

private:
    void clear();
    void addButton(const QString& sIcon, const QString& sMessage, bool bEnabled = true);
    void addTitle(const QString& sText);
    void onClick(const ElementMouseEvent& event);

    const ScreenBus _bus;
    // The building's id. Its record is another one after each change.
    qint64 _nBuildingId = 0;
    struct Button {
        Ref<GUIBuildingControlBarButton> button;
        QString sMessage;
    };
    std::vector<Button> _buttons;
    Ref<KQSprite> _spHeadline;
};
