#pragma once

#include "core/ui/elements/GUIElement.h"

class GUI_KQ_Button;

// A button that asks back, red for what can't be undone. After a tap a tick and a cross take its place, to confirm the
// action or to give it up. ElementEvent::OPEN_EVENT tells that they have come, and ACTION_EVENT that the player has
// confirmed the action. From then on no tap counts until reset().
class GUIInstantRequester : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Whether the button fills the cell of a table. Then it is grey, and the tick and the cross keep away from the
    // cell's edges. Must be set before setSize().
    bool bFillsCell = false;

    void setLocaLabel(const QString& sLocaId);
    void setIcon(const QString& sIcon);
    // Without red the button looks like any other, for what takes nothing away.
    void bRedColored(bool bRed);
    // Shows the button again, instead of the tick and the cross.
    void reset();
    void enable();
    // Also takes the tick and the cross away. If there is a text, a tap on the disabled button shows it.
    void disable(const QString& sWhyNot = {});

protected:
    void build() override;

private:
    Ref<GUI_KQ_Button> makeAnswer(int nIndex, const QString& sName, const QString& sIcon,
                                  void (GUIInstantRequester::*onClick)());
    // Shows the tick and the cross, or else the button.
    void showAnswers(bool bShow);
    void onAction();
    void onConfirm();

    Ref<GUI_KQ_Button> _btnAction;
    Ref<GUI_KQ_Button> _btnAccept;
    Ref<GUI_KQ_Button> _btnCancel;
};
