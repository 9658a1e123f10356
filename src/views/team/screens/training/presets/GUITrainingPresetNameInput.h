#pragma once

#include "core/ui/context/GUIContextContainer.h"

class GUIInputField;

// Asks for the name of a plan that is about to be saved. ElementEvent::COMPLETE_EVENT tells that the player accepts it.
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
