#pragma once

#include "core/types/ColorDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "core/ui/text/StyleGUIText.h"

class GUIText;

class StyleGUIButton : public Object {
public:
    // Whether the button is as wide as its label needs.
    bool bIsAutoSized = false;
    bool bBoldLabel = true;
    double nTextMargin = 4;
    Ref<StyleGUIText> styleGUITextLabel = make<StyleGUIText>();

    bool bDrawBG = true;
    ColorDescriptor colorDescrBG = {0x000000, 1};
    Rounding rounding = Rounding(1, 1, 1, 1);
    ColorTransform colorTransformHighlightBG = {1.3, 1.6, 2};

    // The distance of the icon from the button's left or right edge. The icon is smaller than the button by as much.
    double nIconMargin = Style::MARGIN_S();
    Ref<StyleGUIImage> styleGUIImage = make<StyleGUIImage>();

    // The points by which a finger may miss the button to the left and right, and half of them above and below. Below 0
    // the finger must hit the button itself.
    double nMobileHitareaExtra = 12;
};

// A button with a label, an icon, or both:
//
//     _btnSave = make<GUIButton>(getContainer());
//     _btnSave->setSize();
//     _btnSave->setLocaLabel(u"label_save"_s);
//     _btnSave->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFormation::onSave});
class GUIButton : public GUIButtonBehavior {
public:
    using GUIButtonBehavior::GUIButtonBehavior;

    virtual void setLabel(const QString& sLabel);
    void setLocaLabel(const QString& sLocaId, const Value& oReplace = {});
    // Moves the label. Values that are left out stay as they are. Without a width it reaches from x to the button's
    // edge.
    void setLabelPosition(double x = Unset, double y = Unset, const QString& sAlign = {}, double w = Unset);
    const Ref<GUIText>& txtLabel() const { return _txtLabel; }

    // Adds an icon, for which the label makes room. With bHideBG the button has no background from then on. Further
    // calls only change the picture.
    virtual void addIcon(const QString& sIcon, const QString& sAlign = GUI_Enum_Alignment::RIGHT, bool bHideBG = false);
    const Ref<GUIImage>& imgIcon() const { return _imgIcon; }

    // Tints the background.
    void highlight(bool bHighlight = true) override;
    // Tints the background with a colour of your own; without bSelect it has no tint.
    void setSelectionState(bool bSelect, double nAlpha = 0.2, Rgb nColor = 0x000000);

    // Colours the button red from the next redraw() on, to warn of something that can't be undone.
    virtual void bRedColored(bool bRed);

    // Draws the button anew; call it after a change of the style.
    void redraw();

    KQSprite* getBackground() const { return _spBG; }
    const Ref<StyleGUIButton>& styleGUIButton() const { return _styleGUIButton; }
    void styleGUIButton(const Ref<StyleGUIButton>& style) { _styleGUIButton = style; }

protected:
    void init() override;
    void build() override;
    // Draws into getBackground(), from scratch.
    virtual void drawBackground();
    // Draws the background, and the area that takes the finger.
    void drawSurface();
    // Called after a change of the label, to make room for the new text.
    virtual void onLabelChanged();

    Ref<GUIImage> _imgIcon;

private:
    void fitLabel();

    Ref<StyleGUIButton> _styleGUIButton = make<StyleGUIButton>();
    Ref<KQSprite> _spBG;
    Ref<GUIText> _txtLabel;
};
