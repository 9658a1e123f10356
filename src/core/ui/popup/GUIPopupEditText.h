#pragma once

#include "core/ui/popup/GUIPopUp.h"

class GUIFormField;
class GUIText;

// Lets developers try another wording for a text of the game. While Config::TEXT_EDITING_ON() a tap on a text opens
// this popup beside it. What they type shows at once in place of the text. If they say yes, it stays there, and is
// printed with the text's key.
class GUIPopupEditText : public GUIPopUp {
public:
    explicit GUIPopupEditText(GUIText* txtEdited);

protected:
    void constructed() override;
    void init() override;
    void build() override;
    void onDestroy() override;

    void onClick() override;

private:
    void placeBesideText();
    void onChange();

    Ref<GUIText> _txtEdited;
    QString _sOldText;
    Ref<GUIFormField> _ffNewText;
    bool _bIsKept = false;
};
