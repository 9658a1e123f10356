#pragma once

#include "core/ui/context/GUIContextContainer.h"

class GUIInputField;

// Asks for the name under which a plan is saved. ElementEvent::COMPLETE_EVENT tells that the player has agreed.
class GUITrainingPresetNameInput : public GUIContextContainer {
public:
    GUITrainingPresetNameInput(GUIElement* anchor, Sprite* spParent);

    void setName(const QString& sName);
    QString sName() const;

protected:
    void init() override;
    void build() override;

private:
    void onAccept();
    void onDiscard();

    Ref<GUIInputField> _field;
};
