#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/types/Rounding.h"
#include "core/ui/elements/GUINestedElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "core/util/UtilsColor.h"
#include "runtime/value/Value.h"

#include <numbers>

class GUIClickLayer;
class GUIText;
class Shape;
class StyleGUIButtonBehavior;

class StyleGUICheckBox : public Object {
public:
    // The side of the label: "right", "bottom", "left", "top" or "topRight".
    QString sLabelPlacement = GUI_Enum_Alignment::RIGHT;
    // Whether the label can be tapped like the box, at the right and at the bottom of it.
    bool bTakesTapsOnLabel = true;
    double nMarginLabel = Style::MARGIN_S();
    Ref<StyleGUIText> styleGUITextLabel = make<StyleGUIText>();

    // Whether the box shows a dot instead of the tick.
    bool bRadioButtonStyle = false;
    double nMarginIcon = 2;
    // The alpha of the mark while the box is not ticked.
    double nAlphaUnchecked = 0;
    // The alpha of the whole box while it is disabled.
    double nAlphaDisabled = 0.8;

    Rounding rounding = Rounding(3, 3, 3, 3);
    ColorGradientDescriptor colorGradDescrBG = flat(UtilsColor::COLOR_DATAGRID_BG_GRAY_LIGHT);
    ColorGradientDescriptor colorGradDescrBGDisable = flat(UtilsColor::COLOR_GRAY_LIGHT);
    ColorGradientDescriptor colorGradDescrCheckMark = {{0xFFFFFF, 0xAAAAAA}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleCheckMark = {1, 0x555555};

    // The points by which a finger may miss the box to the left and right, and half of them above and below.
    double nMobileHitareaExtra = 12;

private:
    static ColorGradientDescriptor flat(Rgb nColor) { return {{nColor}, {1}, {0}}; }
};

// A box with a tick. Each tap changes it and tells the owner, by ElementMouseEvent::CLICK_EVENT. The box in the
// game's look is GUI_KQ_CheckBox.
class GUICheckBox : public GUINestedElement {
public:
    using GUINestedElement::GUINestedElement;

    void setLabel(const QString& sLabel);
    void setLocaLabel(const QString& sLocaId, const Value& oReplace = {});
    const Ref<GUIText>& txtLabel() const { return _txtLabel; }
    // Makes the letters of the label smaller, until box and label together have room in this width.
    void fitLabel(double nWidth);

    // Lets taps count in another area, such as the row in which the box stands. Its place is given from the box's corner.
    void takeTapsIn(const QRectF& area);

    // Ticks the box or takes the tick away. bDispatch sends CLICK_EVENT, as a tap does.
    void select(bool bSelect = true, bool bDispatch = false);
    bool bIsSelected() const { return _bIsSelected; }

    void enable();
    // Disables the box. With a text it still answers taps, by saying why.
    void disable(const QString& sTooltipDisabled = {});
    bool bEnabled() const { return _bEnabled; }

    const Ref<GUIClickLayer>& clickLayer() const { return _clickLayer; }
    const Ref<StyleGUIButtonBehavior>& styleClickLayer() const { return _styleClickLayer; }

    const Ref<StyleGUICheckBox>& styleGUICheckBox() const { return _styleGUICheckBox; }
    void styleGUICheckBox(const Ref<StyleGUICheckBox>& style) { _styleGUICheckBox = style; }

protected:
    void init() override;
    void build() override;

    // Draws into getContent(), which has been emptied before.
    virtual void drawBackground();
    // Shows by the tick whether the box is selected.
    virtual void showSelection(bool bSelect);

private:
    void drawSurface();
    void drawCheckMark();
    void drawRadioButtonMark();
    void placeLabel();
    void onClick();

    Ref<StyleGUICheckBox> _styleGUICheckBox = make<StyleGUICheckBox>();
    Ref<StyleGUIButtonBehavior> _styleClickLayer;
    Ref<GUIClickLayer> _clickLayer;
    Ref<GUIText> _txtLabel;
    Ref<Shape> _shCheckMark;
    bool _bIsSelected = false;
    bool _bEnabled = true;
};
