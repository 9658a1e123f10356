#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_v_press_release;
class ElementMouseEvent;
class GUIInputField;
class GUIText;

// A press release in the league's blog. A tap opens and closes it, and sends CHANGE_EVENT. Its author has buttons to
// edit and delete it, which only send UPDATE_EVENT and DESTROY_EVENT: the owner does the rest. RESET_EVENT tells that
// its height may have changed.
class GUICollapsableNewsContainer : public GUI_KQ_Content {
public:
    GUICollapsableNewsContainer(Sprite* spParent, const Ref<Data_v_press_release>& release, bool bIsOwn);

    const Ref<Data_v_press_release>& release() const { return _release; }
    bool bIsOpen() const { return _bIsOpen; }
    void open(bool bOpen);

    // Shows two inputs in place of the texts, filled with these.
    void startEdit();
    // Removes the inputs, and shows the release as its record has it.
    void endEdit();
    // Fills the inputs. Must follow startEdit().
    void setTexts(const QString& sHeader, const QString& sBody);
    // Disables the inputs while their texts are being saved, and enables them again.
    void enableInputs(bool bEnable);
    bool bIsEditing() const { return bool(_inputHeader); }
    // Returns what is typed, or else what the record has.
    QString sHeader() const;
    QString sBody() const;

    // Hides the author's buttons while another release is edited, and shows them again.
    void enableEditing(bool bEnable);
    // Shows the release anew. Must follow a change of the record.
    void update();

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIText> buildText(double y, double w, bool bBold, Rgb nColor);
    Ref<GUIInputField> buildInput(double y, double h, const QString& sText, const QString& sLocaHint, int nMaxChars);
    void buildTools();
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
    bool _bCanEdit = true;
};
