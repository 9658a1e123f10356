#pragma once

#include "core/ui/elements/GUIElement.h"

class ElementMouseEvent;
class GUICheckBox;
class GUIContent;

// Changes of this style count only before setSize().
class StyleGUICheckBoxList : public Object {
public:
    int nNumChildCheckBoxes = 4;
    double widthCheckBox = 16;
    double heightCheckBox = 16;
};

// Several check boxes on a panel, and a main one above them that ticks all of them or none. The list sends no events:
// its owner calls getSelection() when he needs it.
class GUICheckBoxList : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setMainChbLabel(const QString& sLabel);
    // Sets the labels from the top. If there are fewer labels than boxes, the other boxes keep theirs.
    void setChildChbLabels(const QStringList& aLabels);

    // Ticks all boxes, or none.
    void setChecked(bool bSelected);
    // Ticks a box, or takes its tick away. With bCheckMainSelection the main box is ticked too once all others are. An
    // index beyond the list does nothing.
    void setCheckedByIndex(int nIndex, bool bSelected, bool bCheckMainSelection = false);
    // Returns for each box whether it is ticked. The main box is left out.
    std::vector<bool> getSelection() const;

    const Ref<StyleGUICheckBoxList>& styleGUICheckBoxList() const { return _styleGUICheckBoxList; }

protected:
    void init() override;
    void build() override;

private:
    Ref<GUICheckBox> makeCheckBox(double x, double y);
    void label(const Ref<GUICheckBox>& box, const QString& sLabel) const;
    void onMainClicked();
    void onChildClicked(const ElementMouseEvent& event);

    Ref<StyleGUICheckBoxList> _styleGUICheckBoxList = make<StyleGUICheckBoxList>();
    Ref<GUIContent> _contBg;
    Ref<GUICheckBox> _chbMain;
    std::vector<Ref<GUICheckBox>> _vCheckBoxes;
};
