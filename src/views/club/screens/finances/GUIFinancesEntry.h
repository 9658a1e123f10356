#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIText;
struct LabelLook;
struct TextBox;

// An entry of a list at the left of the finances. One entry of each list is selected. ElementEvent::CHANGE_EVENT tells
// of a tap.
class GUIFinancesEntry : public GUI_KQ_Content {
public:
    GUIFinancesEntry(Sprite* spParent, int nId) : GUI_KQ_Content(spParent), _nId(nId) {}

    int nId() const { return _nId; }
    void select(bool bSelect);

protected:
    void build() override;
    // Add a text: a headline or a caption at the left, a value at the right.
    void addHeadline(double y, const QString& sText);
    void addCaption(double y, const QString& sText);
    Ref<GUIText> addValue(double y, const QString& sText = {});

private:
    Ref<GUIText> addText(const TextBox& place, const LabelLook& look, const QString& sText);
    // Returns the width of the texts at the left; what remains is for the values.
    double nLeftWidth() const;
    void onTap();

    const int _nId;
};
