#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_v_press_release;
class ElementMouseEvent;
class GUIInputField;
class GUIText;

// A press release in the league's blog. A tap opens or closes it, and sends CHANGE_EVENT. Its author also has a button
// that edits it, which sends UPDATE_EVENT, and one that deletes it, which sends DESTROY_EVENT. The blog does the rest.
// RESET_EVENT tells that the height may have changed.
class GUICollapsableNewsContainer : public GUI_KQ_Content {
public:
    // bIsOwn says whether the release is of the player's own club.
    GUICollapsableNewsContainer(Sprite* spParent, const Ref<Data_v_press_release>& release, bool bIsOwn);

    const Ref<Data_v_press_release>& release() const { return _release; }
    bool bIsOpen() const { return _bIsOpen; }
    void open(bool bOpen);

    // Shows the two texts in input fields.
    void startEdit();
    // Removes the input fields, and shows the release as its record has it.
    void endEdit();
    // Sets what the input fields hold. Must follow startEdit().
    void setTexts(const QString& sHeader, const QString& sBody);
    // Hides the input fields while their texts are being saved, and shows the texts in their place; or shows the fields
    // again.
    void showInputs(bool bShow);
    bool bIsEditing() const { return bool(_inputHeader); }
    // Returns what is typed, or else what the record has.
    QString sHeader() const;
    QString sBody() const;

    // Sets whether the author's buttons may be shown. While another release is edited they are hidden.
    void allowTools(bool bAllow);
    // Shows the release anew. Must follow a change of the record.
    void update();

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIText> buildText(double y, double w, bool bBold, Rgb nColor);
    Ref<GUIInputField> buildInput(double y, double h, const QString& sText, const QString& sLocaHint, int nMaxChars);
    void buildTools();
    bool bShowsInputs() const;
    void layOut();
    void onClick();
    void onEdit();
    void onDelete();

    const Ref<Data_v_press_release> _release;
    const bool _bIsOwn;
    Ref<GUIText> _txtHeader;
    Ref<GUIText> _txtAuthor;
    Ref<GUIText> _txtBody;
    Ref<GUIInputField> _inputHeader;
    Ref<GUIInputField> _inputBody;
    // The author's buttons to edit and to delete.
    QList<Ref<GUIElement>> _tools;
    bool _bIsOpen = false;
    bool _bToolsAllowed = true;
};
