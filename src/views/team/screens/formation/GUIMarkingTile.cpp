#include "views/team/screens/formation/GUIMarkingTile.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/MakeText.h"
#include "game/rules/UtilsFormation.h"
#include "look/controls/GUIField.h"

static constexpr double FieldWidth = 66, FieldHeight = 90, Left = 16, Gap = 12;

void GUIMarkingTile::init()
{
    GUIImageLabelTile::init();
    StyleGUIText& style = *styleGUIImageLabelTile()->styleGUIText;
    style.sAlign = GUI_Enum_Alignment::LEFT;
    style.nColor = 0x707070;
    style.nIdFormat = StyleGUIText::STD_L;
}

void GUIMarkingTile::build()
{
    GUIImageLabelTile::build();
    _field = make<GUIField>(getImageContainer());
    _field->setSize(FieldWidth, FieldHeight);
    _txtDescription = makeText(getContent(), {}, noteText());

    const double nText = txtLabel()->textHeight(), xBeside = Left + FieldWidth + Gap;
    KQSprite* const picture = getImageContainer();
    picture->x(Left);
    if (sHeadlinePosition == GUI_Enum_Alignment::RIGHT) {
        picture->y((_height - FieldHeight) / 2);
        const double y = picture->y() + 8;
        layOut(xBeside, y, y + nText + 8, Gap);
        _txtDescription->setSize(_width - xBeside - Gap, _height - y - nText - 16);
        _txtDescription->move(xBeside, y + nText + 16);
    } else if (sHeadlinePosition == GUI_Enum_Alignment::TOP) {
        constexpr double Top = 20;
        layOut(Left, Top, Top + nText + 12, Left);
        picture->y(Top + nText + 16);
        _txtDescription->setSize(_width - xBeside - Gap, _height - picture->y());
        _txtDescription->move(xBeside, picture->y());
    } else {
        GameError::error(u"headline placement for marking tile not defined: "_s + sHeadlinePosition);
    }
}

void GUIMarkingTile::layOut(double x, double y, double nRule, double nRightMargin)
{
    constexpr double RuleToEdge = 24;
    txtLabel()->setSize(_width - x - nRightMargin);
    txtLabel()->move(x, y);
    Pen pen(SpritePool::getSprite(getContent()).get());
    pen.lineStyle(1, 0x000000, 1, LineCaps::None, LineJoints::Round, Pen::PixelHinting);
    pen.drawDottedLine(x, nRule, _width - RuleToEdge, nRule);
}

void GUIMarkingTile::setMarkingData(const QString& sMarking)
{
    const bool bMan = sMarking == MARKING_MAN;
    if (!bMan && sMarking != MARKING_ZONE)
        return;
    txtLabel()->setLocaText(bMan ? u"label_manmarking"_s : u"label_zonalmarking"_s);
    txtLabel()->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_L));
    _txtDescription->setLocaText(bMan ? u"text_manmarking"_s : u"text_zonalmarking"_s);
    _txtDescription->fitInto(_height - _txtDescription->y() - 4);
    _field->setTacticsMarking(UtilsFormation::getDrawing(sMarking));
}
