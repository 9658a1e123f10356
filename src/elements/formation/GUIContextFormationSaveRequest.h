#pragma once

#include "core/ui/context/GUIContextContainer.h"

// Asks a player who leaves whether his line-up is to be saved. DecisionEvent::EVENT tells his answer, ABORT_EVENT that
// he gave none.
class GUIContextFormationSaveRequest : public GUIContextContainer {
public:
    GUIContextFormationSaveRequest(GUIElement* anchor, Sprite* spParent);

protected:
    void init() override;
    void build() override;

private:
    void buildButton(double x, const QString& sLabel, bool bSave);
    void onYes() { decide(true); }
    void onNo() { decide(false); }
    void decide(bool bSave);
};
