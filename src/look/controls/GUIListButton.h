#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "look/controls/GUI_KQ_Button.h"

class GUIDataGrid;

class StyleGUIListButton : public Object {
public:
    ColorGradientDescriptor colorGradDescrBGLight = {{0xF0F0F0}, {1}, {0}};
    ColorGradientDescriptor colorGradDescrBGDark = {{0xE1E1E1}, {1}, {0}};
    LineStyleDescriptor lineStyleDescrLight = {1, 0xBEBEBE};
    LineStyleDescriptor lineStyleDescrDark = {1, 0xBEBEBE};
    Rgb nColorSelected = 0x4289B0;
    Rgb nColorSelectedText = 0xFFFFFF;
};

// A button that is a row of a list. Its label has columns. Two more texts can stand where its owner wants them.
//
//     const bool bIsEven = i % 2 == 0;
//     const auto row = make<GUIListButton>(getContainer(), GUIListButton::BuildLater, bIsEven);
//     row->setSize(300, 30);
//     row->addLabelColumn(u"date"_s, 0.2);
//     row->addLabelColumn(u"name"_s, 0.8);
//     row->addLabelValues(Value::record({{u"date"_s, sDate}, {u"name"_s, sName}}));
class GUIListButton : public GUI_KQ_Button {
public:
    // Even rows have the light background, odd ones the dark one.
    explicit GUIListButton(Sprite* spParent, bool bBuild = BuildLater, bool bIsEven = true)
        : GUI_KQ_Button(spParent, bBuild),
          _bIsEven(bIsEven)
    {}

    // Adds a column to the label. A width up to 1 is a share of the button, a larger one is in points.
    void addLabelColumn(const QString& sName, double nWidth,
                        const ClassCell& classCell = classOf<GUIDataGridCell_TextBold>());
    // Adds a line to the label, with a value for each column.
    void addLabelValues(const Value& oRow = {});
    // Changes the values of a line.
    void updateLabelValues(int nIndex = 0, const Value& oRow = {});
    const Ref<GUIDataGrid>& dgLabel() const { return _dgLabel; }

    // Makes each of the optional texts half as wide as the button. After this the owner places and fills them.
    void initOptionalTextfield();
    const Ref<GUIText>& txtOptional1() const { return _txtOptional1; }
    const Ref<GUIText>& txtOptional2() const { return _txtOptional2; }

    // Marks the row as chosen.
    void setClicked(bool bClicked);
    bool bIsClicked() const { return _bIsClicked; }
    // Disables the button and makes it red, since it is too late to choose it.
    void disableTimeout();

    const Ref<StyleGUIListButton>& styleGUIListButton() const { return _styleGUIListButton; }
    void styleGUIListButton(const Ref<StyleGUIListButton>& style) { _styleGUIListButton = style; }

protected:
    void init() override;
    void build() override;

private:
    // Returns the texts of the label's columns and the optional ones.
    std::vector<Ref<GUIText>> texts() const;

    const bool _bIsEven;
    bool _bIsClicked = false;
    Ref<GUIDataGrid> _dgLabel;
    Ref<GUIText> _txtOptional1;
    Ref<GUIText> _txtOptional2;
    Ref<StyleGUIListButton> _styleGUIListButton = make<StyleGUIListButton>();
};
