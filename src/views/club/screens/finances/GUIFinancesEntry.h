#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIText;
struct LabelLook;
struct TextBox;

// An entry of a list at the left of the finances, such as a week. A derived class adds its texts.
// ElementEvent::CHANGE_EVENT tells the list of a tap: it then selects this entry, and no other.
class GUIFinancesEntry : public GUI_KQ_Content {
public:
    GUIFinancesEntry(Sprite* spParent, int nId) : GUI_KQ_Content(spParent), _nId(nId) {}

    // Returns the number by which the list knows what the entry stands for.
    int nId() const { return _nId; }
    void select(bool bSelect);

protected:
    void build() override;
    // The distance of the texts from the left and the right edge.
    double nMargin = 14;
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
