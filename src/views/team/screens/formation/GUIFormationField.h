#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/ui/elements/GUIElement.h"

#include <array>

class DataVect;
class Data_v_match_influence;
class ElementEvent;
class FormationEditor;
class GUIDarkContent;
class GUIDragManagerClick;
class GUIDragTargetSlotJersey;
class GUIField;
class GUIStepper;
class GUIText;

// The pitch with the eleven, and beside it the bench. Players are dragged or tapped from place to place.
class GUIFormationField : public GUIElement {
public:
    GUIFormationField(Sprite* spParent, const Ref<FormationEditor>& editor,
                      const Ref<GUIDragManagerClick>& dragManager);

    // The places for a position; without one the marks are taken away.
    void highlightPositionSlots(const QString& sPosition = {});
    void highlightPlayer(qint64 nPlayerId);

    const Ref<GUIField>& field() const { return _field; }
    GUIDragTargetSlotJersey* slotAt(int nPlace) const { return _slots.at(std::size_t(nPlace - 1)); }

protected:
    void build() override;
    void onDestroy() override;

private:
    void buildBench(double y, double nWidth);
    void buildPreview(double nWidth, double nHeight);
    void buildSlot(KQSprite* parent, int nPlace, double nHeight);
    void loadInfluences();

    void onEditor();
    void placeSlots();
    void widenSlots();
    void fillSlots();
    void showJerseys();
    void onView();
    void showInfluences();

    void onSlot(const ElementEvent& event);
    void onClick();
    void onInfluences(const Ref<DataVect>& rows);
    void onNoInfluences() {}

    const Ref<FormationEditor> _editor;
    const Ref<GUIDragManagerClick> _dragManager;
    Ref<GUIField> _field;
    Ref<GUIText> _txtMode;
    Ref<GUIStepper> _mode;
    Ref<GUIDarkContent> _preview;
    // By place.
    std::array<Ref<GUIDragTargetSlotJersey>, 16> _slots;
    // Its slots are where they belong.
    qint64 _nFormationTypeId = 0;
    bool _bIsFilling = false;
    PendingRead _influenceCall;
    Ref<Data_v_match_influence> _influences;
};
