#pragma once

#include "look/panels/GUI_KQ_Content.h"

class Data_v_press_release;
class ElementMouseEvent;
class GUIInputField;
class GUIText;

// A press release in the league's blog. A tap opens and closes it. Its author can edit and delete it, which its owner
// does on UPDATE_EVENT and DESTROY_EVENT.
class GUICollapsableNewsContainer : public GUI_KQ_Content {
public:
    GUICollapsableNewsContainer(Sprite* spParent, const Ref<Data_v_press_release>& release, bool bIsOwn);

    const Ref<Data_v_press_release>& release() const { return _release; }
    bool bIsOpen() const { return _bIsOpen; }
    void open(bool bOpen);

    // Opens the release for editing. The typed texts take the place of the shown ones, and are kept whatever the server
    // says.
    void startEdit();
    void endEdit();
    void setTexts(const QString& sHeader, const QString& sBody);
    // Opens the inputs, or closes them while they are being saved.
    void enableInputs(bool bEnable);
    bool bIsEditing() const { return bool(_inputHeader); }
    QString sHeader() const;
    QString sBody() const;

    // Closes the way to write while another release is written.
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
    // The buttons to edit and to delete.
    QList<Ref<GUIElement>> _tools;
    bool _bIsOpen = false;
    bool _bCanEdit = true;
};
