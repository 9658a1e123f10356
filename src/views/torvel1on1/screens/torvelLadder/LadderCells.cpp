#include "views/torvel1on1/screens/torvelLadder/LadderCells.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "runtime/display/Shape.h"

static constexpr int Tiers = 4;

void GUIDataGridCell_1on1LadderPosition::build()
{
    constexpr double Left = 4, Right = 28, Top = 4, Mark = 16, MarkScale = 0.85;
    GUIDataGridCell_LeaguePosition::build();
    // Puts the two places that the base has made below each other, and its arrow beside them.
    const double h = _height / 2 - Top;
    for (const auto& [text, y] : {std::pair(_txtPosition, Top), std::pair(_txtPositionPrevious, Top + h)}) {
        text->setSize(_width - Right, h);
        text->move(Left, y);
    }
    _shTendency->x(_width - Mark);
    _shTendency->scaleX(MarkScale);
    _shTendency->scaleY(MarkScale);
}

void GUIDataGridCell_1on1LadderPosition::setValue(const Value& oValue)
{
    GUIDataGridCell_LeaguePosition::setValue(oValue);
    if (oValue[u"nPos"_s].isText())
        _txtPosition->setText(oValue[u"nPos"_s].toText());
    if (oValue[u"nPrePos"_s].isText())
        _txtPositionPrevious->setText(u"(%1)"_s.arg(oValue[u"nPrePos"_s].toText()));
}

void GUIDataGridCell_1on1LadderCups::build()
{
    static constexpr Literal Pictures[Tiers] = {
        u"trophies/torvel1on1/trophy_torvel_bronze.swf", u"trophies/torvel1on1/trophy_torvel_silver.swf",
        u"trophies/torvel1on1/trophy_torvel_gold.swf", u"trophies/torvel1on1/trophy_torvel_platin.swf"};
    constexpr double Margin = 2;
    for (int i = 0; i < Tiers; ++i) {
        const auto trophy = make<GUIImage>(this);
        trophy->styleGUIImage()->bImageCentered = true;
        trophy->styleGUIImage()->nTimeFadeIn = 0;
        trophy->setSize(_width / Tiers, _height - 2 * Margin);
        trophy->move(i * _width / Tiers, Margin);
        trophy->loadImage(Pictures[i]);
    }
}

void GUIDataGridCell_1on1LadderCups::setValue(const Value& oValue)
{
    constexpr double Right = 8, Bottom = 6, Padding = 2;
    if (const Ref<GUIElement> old = std::exchange(_badges, nullptr))
        old->destroy();
    _badges = make<GUIElement>(this);
    const DropShadowFilter shadow{.distance = 1, .angle = 90, .color = 0, .alpha = 0.5, .blurX = 2, .blurY = 2};
    for (int i = 0; i < Tiers; ++i) {
        const int nCups = oValue.values().value(i).toInt();
        if (nCups <= 0)
            continue;
        const auto badge = make<GUIElement>(_badges);
        const auto text = makeText(badge, {Padding, Padding}, whiteText().size(StyleGUIText::STD_XS).bold());
        text->setText(QString::number(nCups));
        text->filters({shadow});
        const double w = text->textWidth() + 2 * Padding, h = text->nSize() + 2 * Padding;
        Pen(badge).drawRoundRect(0, 0, w, h, Rounding(2, 2, 2, 2), 0x4289B0);
        badge->filters({shadow});
        badge->move((i + 1) * _width / Tiers - Right - w, _height - Bottom - h, Rounded);
    }
}
