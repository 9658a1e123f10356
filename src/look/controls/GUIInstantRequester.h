#pragma once

#include "core/ui/elements/GUIElement.h"

class GUI_KQ_Button;

// A red button for what can't be undone. After its tap the player confirms it with a tick, or takes it back with a
// cross. ElementEvent::ACTION_EVENT tells that he has confirmed it; then no tap counts until reset().
class GUIInstantRequester : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setLocaLabel(const QString& sLocaId);
    void setIcon(const QString& sIcon);
    void reset();
    void disable();

protected:
    void build() override;

private:
    Ref<GUI_KQ_Button> makeAnswer(double x, const QString& sName, const QString& sIcon,
                                  void (GUIInstantRequester::*onClick)());
    void ask(bool bAsk);
    void onAction() { ask(true); }
    void onTick();

    Ref<GUI_KQ_Button> _btnAction;
    Ref<GUI_KQ_Button> _btnAccept;
    Ref<GUI_KQ_Button> _btnCancel;
};
