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

// The pitch with the eleven of a line-up. Beside it are the bench, and a stepper for what the jerseys show: numbers or
// strengths. The player moves footballers from place to place by dragging or by two taps.
class GUIFormationPitch : public GUIElement {
public:
    GUIFormationPitch(Sprite* spParent, const Ref<LineUpEditor>& editor, const Ref<GUIDragManagerClick>& dragManager);

    // Marks the places where footballers of that position play, and only those.
    void highlightPositionSlots(const QString& sPosition);
    void removeHighlights();
    // Marks the place of a footballer, if he has one in the line-up.
    void highlightPlayer(qint64 nPlayerId);

    const Ref<GUIField>& field() const { return _field; }
    // Returns the slot of a place, counted from 1. The youth team has no places on the bench: there it is nullptr.
    GUIDragTargetSlotJersey* slotAt(int nPlace) const { return _slots.at(std::size_t(nPlace - 1)); }

protected:
    void build() override;
    void onDestroy() override;

    // How the parts share the room. A derived class sets this in init().
    struct Layout {
        // The width of what stands beside the pitch, which then takes the rest. With 0 the pitch has the usual shape.
        double nBesidePitch = 0;
        // The gap between the stepper and its caption, and the stepper's height.
        double nBelowCaption = 4;
        double nModeHeight = 20;
        // The width of the places on the pitch, and their edge around the jersey. With 0 they are as high as the rows
        // of the bench allow.
        double nPlace = 0;
        double nPlaceEdge = 2;
    };
    Layout _layout;
    virtual Ref<GUIFormationBench> makeBench();
    // Builds the places on the bench, if it has any.
    virtual void fillBench(GUIFormationBench& /*bench*/) {}
    void buildSlot(KQSprite* parent, int nPlace);
    // Updates the jersey in this place, which shows the footballer's strength or else his number.
    virtual void showJersey(int nPlace, bool bStrength) = 0;
    // Shows the editor's line-up as it is now.
    virtual void showLineUp();

    const Ref<GUIDragManagerClick> _dragManager;
    Ref<GUIField> _field;
    // The stepper that chooses what the jerseys show, and the label above it.
    Ref<GUIText> _txtMode;
    Ref<GUIStepper> _mode;

private:
    void buildMode(double nWidth);
    void buildBench(double y, double nWidth);
    void placeSlots(const Data& layout);
    void widenSlots();
    void fillSlots();
    void onSlot(const ElementEvent& event);

    const Ref<LineUpEditor> _editor;
    // The slots, in the order of the places.
    std::array<Ref<GUIDragTargetSlotJersey>, 16> _slots;
    double _nJerseyHeight = 0;
    // The id of the formation for which the slots have been placed.
    qint64 _nLayoutId = 0;
    // Whether the slots are changing because they show the line-up, and not because the player moves footballers.
    bool _bIsFilling = false;
};
