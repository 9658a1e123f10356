#pragma once

#include "look/controls/GUI_KQ_CheckBox.h"

class StyleGUICheckBoxStatistic : public Object {
public:
    // The colour of the series.
    ColorGradientDescriptor colorGradHighlight = {{0x4289B0}, {1}, {0}};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0xBEBEBE};

    // The colours of a footballer's skills, in the chart and in its boxes.
    static constexpr Rgb colorKeeper = 0x7A5AA8;
    static constexpr Rgb colorTackling = 0xC8402F;
    static constexpr Rgb colorPlaymaking = 0x2F7FC4;
    static constexpr Rgb colorScoring = 0x6E9E1F;
    static constexpr Rgb colorWingplay = 0xE08A12;
    static constexpr Rgb colorExperience = 0x1F9C98;
};

// A check box for a series of a chart. While it is ticked it is filled with the colour of that series.
class GUICheckBoxStatistic : public GUI_KQ_CheckBox {
public:
    using GUI_KQ_CheckBox::GUI_KQ_CheckBox;

    const Ref<StyleGUICheckBoxStatistic>& styleGUICheckBoxStatistic() const { return _styleGUICheckBoxStatistic; }
    void styleGUICheckBoxStatistic(const Ref<StyleGUICheckBoxStatistic>& style) { _styleGUICheckBoxStatistic = style; }

protected:
    void build() override;
    void showSelection(bool bSelect) override;

private:
    Ref<StyleGUICheckBoxStatistic> _styleGUICheckBoxStatistic = make<StyleGUICheckBoxStatistic>();
    Ref<GUI_KQ_Content> _highlightBG;
};
