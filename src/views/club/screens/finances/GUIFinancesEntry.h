#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIText;

// An entry of the lists at the left of the finances, of which one is selected. ElementEvent::CHANGE_EVENT tells of a
// tap.
class GUIFinancesEntry : public GUI_KQ_Content {
public:
    GUIFinancesEntry(Sprite* spParent, int nId) : GUI_KQ_Content(spParent), _nId(nId) {}

    int nId() const { return _nId; }
    void select(bool bSelect);

protected:
    void build() override;
    // Adds a text on the entry's ground: a caption at the left, or what belongs to it at the right.
    Ref<GUIText> addText(double y, const QString& sText, bool bBold = false, bool bIsRight = false);

private:
    void onTap();

    const int _nId;
};
