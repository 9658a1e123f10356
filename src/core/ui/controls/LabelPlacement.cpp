#include "core/ui/controls/LabelPlacement.h"

#include "core/ui/text/GUIText.h"

bool placeLabelBeside(const QSizeF& box, GUIText* label, const QString& sPlacement, double nGap)
{
    const double nWidth = label->textWidth(), nHeight = label->textHeight();
    const double xCentered = (box.width() - nWidth) / 2, yCentered = std::floor((box.height() - nHeight) / 2);
    if (sPlacement == GUI_Enum_Alignment::LEFT)
        label->move(-nWidth - nGap, yCentered);
    else if (sPlacement == GUI_Enum_Alignment::RIGHT)
        label->move(box.width() + nGap, yCentered);
    else if (sPlacement == GUI_Enum_Alignment::TOP)
        label->move(xCentered, -nHeight - nGap / 2);
    else if (sPlacement == GUI_Enum_Alignment::BOTTOM)
        label->move(xCentered, box.height() + nGap / 2);
    else
        return false;
    return true;
}
