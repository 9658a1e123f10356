#pragma once

#include "runtime/base/Event.h"

class Data;
class DragManagerEvent;
class FormationEditor;
class GUIDragManagerClick;
class GUIDragTargetSlot;
class GUIElement;
class GUIFormationField;
class GUIFormationSettings;
class GameDataEvent;

// By which rules players change their places: on the pitch, the bench and in the list. It also marks where one could go.
class FormationDragging : public EventDispatcher {
public:
    explicit FormationDragging(const Ref<FormationEditor>& editor);

    const Ref<GUIDragManagerClick>& manager() const { return _manager; }
    // The pitch with the bench is on the panel, whose edge is the border of the line-up.
    void connect(GUIFormationSettings* settings, GUIFormationField* field, GUIElement* panel);
    void destroy();

protected:
    void constructed() override;

private:
    GUIDragTargetSlot* defaultSlot(const Data* data) const;
    void onStartDrag();
    void onStopDrag();
    void onSlotSelected(const DragManagerEvent& event);
    void onPlayerSelected(const GameDataEvent& event);
    void mark(GUIDragTargetSlot* slot);
    void onArrival();
    void onView();

    const Ref<FormationEditor> _editor;
    const Ref<GUIDragManagerClick> _manager;
    Weak<GUIFormationSettings> _settings;
    Weak<GUIFormationField> _field;
    Weak<GUIElement> _panel;
};
