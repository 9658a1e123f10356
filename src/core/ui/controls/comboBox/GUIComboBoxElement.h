#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"
#include "runtime/value/Value.h"

// A row of a drop-down list. The closed list shows the selected option by a row, too. The option's record can have:
//
//     "displayingData"   what the row shows. Derived classes draw it in build(), and anew in setDisplayingData()
//     "bDrawSeparator"   whether there is a line above the row
//     "style"            the style of the derived class
class GUIComboBoxElement : public GUIButtonBehavior {
public:
    static constexpr Rgb DEFAULT_COLOR = 0xFFFFFF;
    static constexpr Rgb HIGHLIGHT_COLOR = 0xE4E4E4;

    explicit GUIComboBoxElement(Sprite* spParent = nullptr, const Value& oData = {});

    const Value& oData() const { return _oData; }
    Value getDisplayingData() const { return _oData[u"displayingData"_s]; }
    virtual void setDisplayingData(const Value& oDisplayingData);

    static constexpr int UsualColor = -1;
    // Sets the colours of the background, at rest and under the finger.
    void setCustomColors(int nColorBG = UsualColor, int nColorHighlight = UsualColor);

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
