#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUICheckBox;
class GUIStarsButton;
class GUIText;

// The question of a GUISpendStarsButton, whether the player wants to spend stars. His answer comes as a DecisionEvent.
// With a yes he can also switch such questions off for good.
class GUIStarsConfirmationPopUp : public GUI_KQ_Window {
public:
    // The name is that of the deal. The player does not see it: it tells the questions of several deals apart.
    explicit GUIStarsConfirmationPopUp(const QString& sWhat);

    const QString& sWhat() const { return _sWhat; }
    // Asks about this price. If the player has just answered the question about another price, it is open again.
    void setCurrStarsValue(qint64 nStars);

    // Called when the button is destroyed. The question closes in a moment, unless a new button takes it over until
    // then.
    void onButtonGone();
    // Returns the open question about that deal whose button has gone, and keeps it open for a new button; nullptr if
    // there is none.
    static GUIStarsConfirmationPopUp* takeOver(const QString& sWhat);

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
    void endWithoutButton();

    const QString _sWhat;
    qint64 _nStars = -1;
    bool _bHasButton = true;
    Ref<GUIText> _txtRequest;
    Ref<GUIStarsButton> _btnStars;
    Ref<GUICheckBox> _cbDontAskAgain;
    bool _bIsAnswered = false;
};
