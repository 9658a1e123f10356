#pragma once

#include "core/ui/controls/AGUIItemControl.h"

class GUIIconButton;
class GUIText;

class StyleGUIStepper : public Object {
public:
    // Whether a step leads from the last item to the first and back.
    bool bCycling = true;
    bool bBoldLabel = false;
    // How far each arrow is moved outwards.
    int nArrowOffset = 0;
};

// Shows one of its items between two arrows, which lead to the previous and the next one. Items are ItemDataLabels.
// Every tap on an arrow is followed by ElementEvent::CHANGE_EVENT, even if there is no other item. So are enable() and
// an item that is added with an update. The ComponentFactory makes a stepper with the game's look.
class GUIStepper : public AGUIItemControl {
public:
    using AGUIItemControl::AGUIItemControl;

    // Makes the style that steppers get from the StyleFactory.
    static Ref<StyleGUIStepper> createStyle() { return make<StyleGUIStepper>(); }

    // Enables the arrows and shows the current item. Needed after items were added without an update.
    void enable();
    void disable(const QString& sTooltipDisabled = {});
    bool bEnabled() const { return _bEnabled; }
    void enableLeft(bool bEnable = true, const QString& sTooltipDisabled = {});
    void enableRight(bool bEnable = true, const QString& sTooltipDisabled = {});

    const Ref<GUIText>& txtLabel() const { return _txtLabel; }
    int nBtnWidth() const { return _nBtnWidth; }

    const Ref<StyleGUIStepper>& styleGUIStepper() const { return _styleGUIStepper; }
    void styleGUIStepper(const Ref<StyleGUIStepper>& style) { _styleGUIStepper = style; }

protected:
    void init() override;
    void build() override;

    void doSelectItemAt(int nIndex) override;
    void doAddItem(const Ref<ItemData>& item, bool bUpdate) override;
    // Changes nothing yet: the label keeps a deleted item until another one is shown.
    void doDeleteItemAt(int) override {}
    // Writes the current item into the label.
    virtual void showValue();

    Ref<GUIIconButton> _btnLeft;
    Ref<GUIIconButton> _btnRight;
    Ref<GUIText> _txtLabel;
    int _nBtnWidth = 20;
    int _nBtnHeight = 20;

private:
    Ref<GUIIconButton> makeArrow(const QString& sIcon, double x);
    void onLeft() { step(-1); }
    void onRight() { step(1); }
    // Goes that many items on, shows the item there, and tells the owner. step(0) shows the current item anew, or
    // another one if the list has become too short for its index.
    void step(int nOffset);
    void updateArrows();

    Ref<StyleGUIStepper> _styleGUIStepper;
    bool _bEnabled = true;
};
