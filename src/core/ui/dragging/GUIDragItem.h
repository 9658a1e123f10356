#pragma once

#include "core/datas/Data.h"
#include "core/style/Style.h"
#include "core/ui/elements/GUINestedElement.h"

class StyleGUIDragItem : public Object {
public:
    // How bright a pressed item is. Only the blue factor counts, and is taken for all colours.
    ColorTransform colorTransformPressed = Style::COLORTRANSFORM_PRESSED();
};

// The picture of the record in a slot. The player sees it moving from slot to slot. A class of items makes the picture
// in build(), and shows the record in update(). The slot, or whoever moves the item, gives it its size and takes the
// taps for it.
class GUIDragItem : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    // Makes another item of this class.
    virtual Ref<GUIDragItem> createItem(Sprite* spParent) const = 0;

    // Sets the record that the item shows. Without one the picture stays as it is; an empty slot hides the item.
    void setData(const Ref<Data>& data = nullptr);
    const Ref<Data>& data() const { return _data; }

    void bIsPressed(bool bIsPressed);
    // Sets whether the item is disabled. A disabled one does not show that it is pressed.
    void bIsDisabled(bool bIsDisabled) { _bIsDisabled = bIsDisabled; }

    const Ref<StyleGUIDragItem>& styleGUIDragItem() const { return _styleGUIDragItem; }

protected:
    void build() override;
    virtual void update() = 0;

private:
    Ref<Data> _data;
    Ref<StyleGUIDragItem> _styleGUIDragItem = make<StyleGUIDragItem>();
    bool _bIsDisabled = false;
};
