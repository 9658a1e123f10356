#pragma once

#include "core/ui/elements/GUIElement.h"

class ArenaAnswerEvent;
class Data_club;
class GUICheckButton;
class GUIInputField;
class GUIText;
class GUIXButton;
class GUI_KQ_Button;

// The form in which the player gives his stadium another name, for money. First the server says whether the name is
// free, then the player confirms.
class GUIStadiumDetailsName : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the stadium's name, also in the field for the new one, which is hidden until then.
    void setData(const Ref<Data_club>& club);

protected:
    void build() override;

private:
    enum class Step { Editing, Checking, Confirming, Saving };
    // Shows the fields and buttons of that step.
    void setStep(Step step);
    void showName();

    // Adds a line of text, and moves y below it.
    Ref<GUIText> addText(const QString& sLocaId, double& y, const QString& sAlign = {});

    // Returns the key of what is wrong with the typed name; a null string for a good one.
    QString findError() const;
    void showError(const QString& sLocaId);
    void showCost();

    void onChange();
    void onChecked(const ArenaAnswerEvent& event);
    void onConfirm();
    void onCancel();
    void onSaved();
    void onRefused();

    Ref<KQSprite> _spPanel;
    Ref<GUIText> _txtName;
    Ref<GUIInputField> _inputName;
    Ref<GUIText> _txtError;
    Ref<GUI_KQ_Button> _btnChange;
    Ref<GUICheckButton> _btnConfirm;
    Ref<GUIText> _txtCost;
    Ref<GUIXButton> _btnCancel;
    Step _step = Step::Editing;
};
