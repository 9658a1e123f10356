#include "views/club/screens/employees/GUIEmployeeTrainingTabInfoBubble.h"

#include "core/ui/text/MakeText.h"

static constexpr double Margin = 8;

void GUIEmployeeTrainingTabInfoBubble::init()
{
    GUISimpleContextContainer::init();
    StyleGUISimpleContextContainer& style = *styleGUISimpleContextContainer();
    style.nContextOffsetX = 4;
    style.nContextOffsetY = 10;
    style.nPeakOffset = -10;
    style.lineStyleDescrOutline = {1, UtilsColor::COLOR_INFOCONTAINER_TITLEBAR, 1};
    style.bFilter = style.bPlaySound = false;
}

void GUIEmployeeTrainingTabInfoBubble::build()
{
    GUISimpleContextContainer::build();
    const double h = _height - 2 * Margin;
    _txtHint = makeText(getContainer(), {Margin, Margin, _width - 2 * Margin, h}, whiteText().small().wrapped());
}

void GUIEmployeeTrainingTabInfoBubble::setHint(const QString& sLocaId)
{
    _txtHint->setLocaText(sLocaId);
    _txtHint->fitInto(_height - 2 * Margin);
}
