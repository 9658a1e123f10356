#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUICheckBox;
class GUIStarsButton;
class GUIText;

// Asks whether the player wants to spend stars, and answers once by a DecisionEvent. He can switch the question off for good.
// It is the GUISpendStarsButton that opens it.
class GUIStarsConfirmationPopUp : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

    void setCurrStarsValue(qint64 nStars);
    void close() override;

protected:
    void constructed() override;
    void init() override;
    void build() override;
    // The cross.
    void onClick(const ElementMouseEvent& event) override;

private:
    double buildExplanation();
    void buildAnswers(double y);
    void onCancel() { answer(false); }
    void onConfirm() { answer(true); }
    void answer(bool bYes);

    Ref<GUIText> _txtRequest;
    Ref<GUIStarsButton> _btnStars;
    Ref<GUICheckBox> _cbVisibility;
    bool _bIsAnswered = false;
};
