#pragma once

#include "core/ui/context/GUIContextContainer.h"

// The bubble with the two employees (EmpCont) who see to factory and shop while the player is away.
class GUIMdseEmpContBubble : public GUIContextContainer {
public:
    explicit GUIMdseEmpContBubble(GUIElement* alignElement) : GUIContextContainer(alignElement, nullptr, BuildLater) {}

protected:
    void init() override;
    void build() override;

private:
    void onStaff();
};
