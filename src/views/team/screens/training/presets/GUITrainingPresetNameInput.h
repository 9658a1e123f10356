#pragma once

#include "core/ui/context/GUIContextContainer.h"

class GUIInputField;
class KeyEvent;

// The bubble that asks for the name of a training plan before it is saved. ElementEvent::COMPLETE_EVENT tells that the
// player accepts the name, by the tick or by the return key; the owner saves the plan then, and closes the bubble.
class GUITrainingPresetNameInput : public GUIContextContainer {
public:
    GUITrainingPresetNameInput(GUIElement* anchor, Sprite* spParent);

    // Offers the plan's present name, or the one that the player has typed for the plan and not saved. sDraft is the
    // key of the draft that keeps an unsaved name.
    void offerName(const QString& sName, const QString& sDraft);
    QString sName() const;
    void forgetDraft();

protected:
    void init() override;
    void build() override;

private:
    void onAccept();
    void onKey(const KeyEvent& event);
    void onDiscard();

    Ref<GUIInputField> _field;
    QString _sDraft;
};
