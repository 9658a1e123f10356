#pragma once

#include "core/ui/context/GUISimpleContextContainer.h"

class GUIText;

// The hint beside the slot of the training.
class GUIEmployeeTrainingTabInfoBubble : public GUISimpleContextContainer {
public:
    GUIEmployeeTrainingTabInfoBubble(GUIElement* alignElement, Sprite* spParent)
        : GUISimpleContextContainer(alignElement, spParent, BuildLater)
    {}

    void setHint(const QString& sLocaId);

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIText> _txtHint;
};
