#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class Data;
class ElementEvent;
class GUIDragManagerClick;
class GUIDragTargetSlotJersey;
class GUIField;
class GUIFormationBench;
class GUIStepper;
class GUIText;
class LineUpEditor;

// The pitch with the eleven of a line-up, and beside it what their jerseys tell, and the bench. Footballers are dragged
// or tapped from place to place.
class GUIFormationPitch : public GUIElement {
public:
    GUIFormationPitch(Sprite* spParent, const Ref<LineUpEditor>& editor, const Ref<GUIDragManagerClick>& dragManager);

    // Marks the places for a position; without one the marks are taken away.
    void highlightPositionSlots(const QString& sPosition = {});
    // Marks a footballer. Returns false if he does not play.
    bool highlightPlayer(qint64 nPlayerId);

    const Ref<GUIField>& field() const { return _field; }
    // Returns the slot of a place, counted from 1; nullptr where the bench has no places.
    GUIDragTargetSlotJersey* slotAt(int nPlace) const { return _slots.at(std::size_t(nPlace - 1)); }

protected:
    void build() override;
    void onDestroy() override;

    virtual void fillBench(GUIFormationBench& bench) = 0;
    void buildSlot(KQSprite* parent, int nPlace);
    // Updates the jersey in this place. With bStrength it has to turn from the number to the strength.
    virtual void showJersey(int nPlace, bool bStrength) = 0;
    virtual void onEditor();

    const Ref<GUIDragManagerClick> _dragManager;
    Ref<GUIField> _field;
    Ref<GUIText> _txtMode;
    Ref<GUIStepper> _mode;

private:
    void buildBench(double y, double nWidth);
    void placeSlots(const Data& layout);
    void widenSlots();
    void fillSlots();
    void onSlot(const ElementEvent& event);

    const Ref<LineUpEditor> _editor;
    // The slots by their places.
    std::array<Ref<GUIDragTargetSlotJersey>, 16> _slots;
    double _nJerseyHeight = 0;
    // The id of the formation for which the slots have been placed.
    qint64 _nLayoutId = 0;
    bool _bIsFilling = false;
};
