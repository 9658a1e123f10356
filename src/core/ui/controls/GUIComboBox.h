#pragma once

#include "core/ui/controls/AGUIItemControl.h"
#include "core/ui/controls/comboBox/GUIComboBoxButton.h"

class ElementEvent;

class StyleGUIComboBox : public StyleGUIComboList {
public:
    Ref<StyleGUIComboBoxButton> styleButton = make<StyleGUIComboBoxButton>();
};

// A drop-down list. While it is closed, it is as high as one row and shows the selected option:
//
//     _cbSubject = make<GUIComboBox>(getContainer());
//     _cbSubject->setSize(200, 30);
//     _cbSubject->addItem(make<ItemData>(Value::record({{u"displayingData"_s, sSubject}})));
//     _cbSubject->selectItemAt(0, !GUIComboBox::TellChange);
//     _cbSubject->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIContact::onSubject});
//
// Other options than texts need a class of rows, see GUIComboBoxElement.
class GUIComboBox : public AGUIItemControl {
public:
    using AGUIItemControl::AGUIItemControl;

    // Returns the row of the selected option.
    GUIComboBoxElement* getSelectedElement() const;

    // Sets the index of the combo box among its siblings. Its open list covers only siblings with a lower index. So a
    // combo box must have a higher index than those below it on the screen.
    void bringToFront(int nIndex) { parent()->childIndex(this, nIndex); }

    void enable();
    void disable();

    const Ref<StyleGUIComboBox>& styleGUIComboBox() const { return _styleGUIComboBox; }

protected:
    void build() override;

    void doSelectItemAt(int nIndex) override;
    void doAddItem(const Ref<ItemData>& item, bool bUpdate) override;
    void doDeleteItemAt(int nIndex) override;
    void doReplaceItemAt(int nIndex, const Ref<ItemData>& item) override;

private:
    // Opens or closes the list.
    void slide();
    void onSelect(const ElementEvent& event);

    Ref<StyleGUIComboBox> _styleGUIComboBox = make<StyleGUIComboBox>();
    Ref<GUIComboBoxButton> _btnExpand;
    Ref<GUIComboList> _list;
};
