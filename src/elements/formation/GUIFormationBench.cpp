#include "elements/formation/GUIFormationBench.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/util/GLocale.h"

void GUIFormationBench::init()
{
    GUI_KQ_Container::init();
    styleGUIContainer()->bHasTitleBar = false;
    styleGUIContainer()->rounding = Rounding(0, 0, 0, 0);
    styleGUI_KQ_Container()->nColorOutlineBG = 0xBEBEBE;
}

void GUIFormationBench::build()
{
    GUI_KQ_Container::build();
    Pen pen(getContainer());
    for (int nRow = 0; nRow < ROWS; ++nRow)
        drawRow(pen, nRow);
}

void GUIFormationBench::drawRow(Pen& pen, int nRow) const
{
    const QRectF row = this->row(nRow);
    if (nRow % 2)
        pen.drawRect(1, row.y(), row.width() - 2, row.height(), {0x000000, 0.05});
    // Draws a line between this row and the one below it. Row 0 is the lowest.
    if (nRow > 0)
        pen.drawRect(1, row.bottom(), row.width() - 2, 1, 0xC9C9C9);
}

QRectF GUIFormationBench::row(int nRow) const
{
    const double h = getContainerHeight() / ROWS;
    return {0, (ROWS - 1 - nRow) * h, _width, h};
}

static constexpr Rgb Dark = 0x828282, Light = 0xCECECE;

void GUIYouthFormationBench::init()
{
    GUIFormationBench::init();
    styleGUI_KQ_Container()->nColorOutlineBG = Dark;
}

void GUIYouthFormationBench::build()
{
    GUIFormationBench::build();
    const auto layer = make<GUIClickLayer>(getContainer());
    layer->name(u"youthBench"_s);
    layer->setSize(_width, getContainerHeight());
    layer->disable(GLocale::getLang(u"text_youth_no_bench"_s));
}

void GUIYouthFormationBench::drawRow(Pen& pen, int nRow) const
{
    constexpr double Seat = 20, SeatThickness = 3, Thickness = 1, Opaque = 1;
    const QRectF row = this->row(nRow);
    const double x = row.center().x() - Seat / 2, y = row.center().y();
    pen.drawEmbossLine(x, y, x + Seat, y, !Pen::Vertical, SeatThickness, Opaque, Opaque, Dark, Light);
    pen.drawEmbossLine(1, row.bottom(), row.right() - 1, row.bottom(), !Pen::Vertical, Thickness, Opaque, Opaque, Dark,
                       Light);
}
