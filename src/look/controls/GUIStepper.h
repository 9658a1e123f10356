#pragma once

#include "core/ui/controls/AGUIItemControl.h"

class GUIIconButton;
class GUIText;

class StyleGUIStepper : public Object {
public:
    // Whether a step leads from the last item to the first and back.
    bool bCycling = true;
    bool bBoldLabel = false;
    // The distance by which the arrows stand further apart.
    int nArrowOffset = 0;
};

// Shows one of its items, which are ItemDataLabels, between two arrows that lead to the previous and the next one.
// Every step tells the owner, also one that leads nowhere. The game has steppers of its own look: ask the
// ComponentFactory.
class GUIStepper : public AGUIItemControl {
public:
    using AGUIItemControl::AGUIItemControl;

    // Returns the style that the StyleFactory hands out unless the game has a style of its own.
    static Ref<StyleGUIStepper> createStyle() { return make<StyleGUIStepper>(); }

    // Enables the arrows, and brings the current index back into the list after items were added without an update.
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
    void doDeleteItemAt(int) override {}
    // Shows the current item.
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
    void step(int nOffset);
    void updateArrows();

    Ref<StyleGUIStepper> _styleGUIStepper;
    bool _bEnabled = true;
};
