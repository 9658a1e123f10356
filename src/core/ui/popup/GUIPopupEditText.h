#pragma once

#include "core/ui/popup/GUIPopUp.h"

class GUIFormField;
class GUIText;

// Lets developers check the game's texts in place: shows a text beside a field for another one, which appears at once
// where the text is. If they say yes, it stays there and is printed with its key. While Config::TEXT_EDITING_ON(), a
// tap on a text opens it.
class GUIPopupEditText : public GUIPopUp {
public:
    explicit GUIPopupEditText(GUIText* txtChange);

protected:
    void constructed() override;
    void init() override;
    void build() override;
    void onDestroy() override;

    void onClick() override;

private:
    void placeBesideText();
    void onChange();

    Ref<GUIText> _txtChange;
    QString _sText;
    Ref<GUIFormField> _ffNewText;
    bool _bIsKept = false;
};
