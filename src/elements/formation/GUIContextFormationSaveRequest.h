#pragma once

#include "core/ui/context/GUIContextContainer.h"

class GUI_KQ_Button;

// Asks a player who is leaving whether to save his line-up. DecisionEvent::EVENT tells his answer. ABORT_EVENT comes if
// he closes the bubble without one.
class GUIContextFormationSaveRequest : public GUIContextContainer {
public:
    GUIContextFormationSaveRequest(GUIElement* anchor, Sprite* spParent);

protected:
    void init() override;
    void build() override;

private:
    Ref<GUI_KQ_Button> buildButton(double x, const QString& sLabel, const Listener& onClick);
    void onYes() { decide(true); }
    void onNo() { decide(false); }
    void decide(bool bSave);
};
