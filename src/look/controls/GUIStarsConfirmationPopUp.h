#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUICheckBox;
class GUIStarsButton;
class GUIText;

// Asks whether the player wants to spend stars, and answers once by a DecisionEvent. He can switch the question off for
// good. It is the GUISpendStarsButton that opens it.
class GUIStarsConfirmationPopUp : public GUI_KQ_Window {
public:
    // Asks about the deal of that name.
    explicit GUIStarsConfirmationPopUp(const QString& sWhat);

    const QString& sWhat() const { return _sWhat; }
    // Shows the price, and asks about it, also a player who has just said yes to another one.
    void setCurrStarsValue(qint64 nStars);

    // Called when the button has gone. The question ends in a moment, unless news have only built the button anew.
    void leave();
    // Returns the question that the button of such a deal has left open, for the button that takes its place; nullptr
    // if there is none.
    static GUIStarsConfirmationPopUp* leftOpen(const QString& sWhat);

    void close() override;

protected:
    void constructed() override;
    void init() override;
    void build() override;
    // Answers no: the player has tapped the cross.
    void onClick(const ElementMouseEvent& event) override;

private:
    double buildExplanation();
    void buildAnswers(double y);
    void onCancel() { answer(false); }
    void onConfirm() { answer(true); }
    void answer(bool bYes);
    void endIfLeft();

    const QString _sWhat;
    qint64 _nStars = -1;
    bool _bIsLeft = false;
    Ref<GUIText> _txtRequest;
    Ref<GUIStarsButton> _btnStars;
    Ref<GUICheckBox> _cbVisibility;
    bool _bIsAnswered = false;
};
