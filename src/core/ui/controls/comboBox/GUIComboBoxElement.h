#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "runtime/value/Value.h"

// A row of a drop-down list, and what the closed list shows. Classes of rows draw what the option's record has under
// "displayingData": in build(), and anew after setDisplayingData(). "bDrawSeparator" asks for a line above the row,
// "style" is for the class itself.
class GUIComboBoxElement : public GUIButtonBehavior {
public:
    static constexpr Rgb DEFAULT_COLOR = 0xFFFFFF;
    static constexpr Rgb HIGHLIGHT_COLOR = 0xE4E4E4;

    explicit GUIComboBoxElement(Sprite* spParent = nullptr, const Value& oData = {});

    const Value& oData() const { return _oData; }
    Value getDisplayingData() const { return _oData[u"displayingData"_s]; }
    virtual void setDisplayingData(const Value& oDisplayingData);

    // Sets the background's colours, at rest and under the finger; -1 is the default.
    void setCustomColors(int nColorBG = -1, int nColorHighlight = -1);

protected:
    void build() override;
    void onMouseDown() override;
    void onMouseUp() override;
    void rollOut(bool bAnimated = true) override;

private:
    void drawBackground(bool bHighlight);

    Value _oData;
    Rgb _nColorBG = DEFAULT_COLOR;
    Rgb _nColorHighlight = HIGHLIGHT_COLOR;
};
