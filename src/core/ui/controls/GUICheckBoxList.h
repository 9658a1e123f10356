#pragma once

#include "core/ui/elements/GUIElement.h"

class ElementMouseEvent;
class GUICheckBox;
class GUIContent;

// The parts of the list. Changes count only before setSize().
class StyleGUICheckBoxList : public Object {
public:
    int nNumChildCheckBoxes = 4;
    double widthCheckBox = 16;
    double heightCheckBox = 16;
};

// A check box for all and, below it, one for each of several things, on a panel. It tells nobody of taps: its owner
// reads the selection when it is needed.
class GUICheckBoxList : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setMainChbLabel(const QString& sLabel);
    // Sets the texts from the top; boxes without a text keep theirs.
    void setChildChbLabels(const QStringList& aLabels);

    void setChecked(bool bSelected);
    // Checks a box or not. With bCheckMainSelection the main box follows when this was the last one missing. An index
    // beyond the list does nothing.
    void setCheckedByIndex(int nIndex, bool bSelected, bool bCheckMainSelection = false);
    // Tells which boxes are checked, without the main box.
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
