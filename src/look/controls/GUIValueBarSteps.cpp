#include "look/controls/GUIValueBarSteps.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"

#include <numbers>

void GUIValueBarSteps::init()
{
    constexpr double Width = 75;
    GUI_KQ_ValueBar::init();
    _width = Width;
    styleGUI_KQ_ValueBar()->bAdjustColorByValue = false;
    styleGUI_KQ_ValueBar()->colorGradDesrValue = {{0xB1C956, 0xA8B73C}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    styleGUIValueBar()->bShowPercentLabel = true;
    StyleGUIText& label = *styleGUIValueBar()->styleGUITextLabel;
    label.bBold = false;
    label.nIdFormat = StyleGUIText::STD_S;
    label.nColor = 0x888888;
}

void GUIValueBarSteps::build()
{
    GUI_KQ_ValueBar::build();
    _shSteps = ShapePool::getShape(getContent());
}

void GUIValueBarSteps::setProgressValue(int nValue, int nTotalSteps)
{
    // A step is a whole number of percents, for the bar as for its marks: so it always ends at one of them, and three
    // steps of three are 99 percent.
    const int nStep = nTotalSteps > 0 ? 100 / nTotalSteps : 0;
    setValue(nValue * nStep);
    Pen pen(_shSteps);
    pen.clear();
    pen.lineStyle(styleGUIValueBar()->lineStyleDescrOutline, LineCaps::None);
    for (int i = 1; i < nTotalSteps; ++i) {
        const double x = std::floor(_width * i * nStep / 100);
        pen.drawLine(x, 0.5, x, _height);
    }
}
