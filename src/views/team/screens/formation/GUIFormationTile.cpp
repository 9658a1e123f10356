#include "views/team/screens/formation/GUIFormationTile.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/ColorUtils.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataFormation.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIField.h"
#include "views/team/screens/formation/GUIPlaystyleLabel.h"

void GUIFormationTile::build()
{
    GUILayoutTile::build();
    constexpr double RibbonWidth = 20, RibbonHeight = 25;
    _spRibbon = SpritePool::getSprite(getContent());
    _spRibbon->x(_width - 29);
    _spRibbon->y(0.5);
    _spRibbon->visible(false);
    Pen pen(_spRibbon);
    pen.lineStyle(1, 0x426E8B);
    pen.beginFill({0x5B8BAE});
    pen.moveTo(0, 0);
    pen.lineTo(RibbonWidth, 0);
    pen.lineTo(RibbonWidth, RibbonHeight);
    pen.lineTo(RibbonWidth / 2, RibbonHeight - 5);
    pen.lineTo(0, RibbonHeight);
    pen.lineTo(0, 0);
    pen.endFill();

    _playstyle = make<GUIPlaystyleLabel>(getContent());
    _playstyle->rounding = Rounding(styleGUITile()->rounding.nTL, 0, 0, 0);
    _playstyle->setSize(GUIPlaystyleLabel::Width, GUIPlaystyleLabel::Height);
    _playstyle->move(1, 1);
}

void GUIFormationTile::setFormationData(Data_formation_type& type)
{
    setLayout(&type, type.label);
    _spRibbon->visible(type.mode == Data_formation_type::FORMATION_MODE_SPECIAL);
    const bool bTooHigh = type.career_level > DataStorage::dataClub()->v_career_level;
    const bool bIsLabelColored = !bTooHigh;
    _playstyle->setValue(type.offensive_value, bIsLabelColored);
    if (bTooHigh)
        setLocked(true,
                  GLocale::getLang(u"label_levelneeded"_s, Value::record({{u"level"_s, qint64(type.career_level)}})));
}

void GUIFormationTile::setLocked(bool bLock, const QString& sLockText)
{
    _bIsLocked = bLock;
    _sLockText = sLockText;
    const std::vector<Filter> grey =
        bLock ? std::vector<Filter>{ColorUtils::getBlackAndWhiteFilter()} : std::vector<Filter>();
    _field->imgGround()->filters(grey);
    _field->imgQuadrantLines()->filters(grey);
    _field->spPositions()->filters(grey);
    _spRibbon->filters(grey);
    _playstyle->filters(grey);
    if (bLock)
        disable(sLockText);
    else
        enable();
}

void GUIFormationTile::setState(const QString& sState)
{
    GUILayoutTile::setState(sState);
    // The line-up may have a locked formation from before. Once that is deselected, it can't be chosen again.
    if (_bIsLocked && sState == SELECTABLE)
        disable(_sLockText);
}

void GUIFormationDetailsTile::init()
{
    GUIFormationTile::init();
    StyleGUIText& style = *styleGUIImageLabelTile()->styleGUIText;
    style.sAlign = GUI_Enum_Alignment::LEFT;
    style.nColor = 0x707070;
    style.nIdFormat = StyleGUIText::STD_XL;
}

void GUIFormationDetailsTile::build()
{
    GUIFormationTile::build();
    const double x = _field->x() + _field->width() + 12;
    _txtDescription = makeText(getContent(), {x, _field->y(), _width - x - 12}, noteText());
}

void GUIFormationDetailsTile::placeField()
{
    constexpr double Left = 16, Top = 20, ToEdge = 24;
    txtLabel()->setSize(_width - 2 * Left);
    txtLabel()->move(Left, Top);
    const double nText = txtLabel()->textHeight();
    _field->move(Left, Top + nText + 24);
    const auto line = SpritePool::getSprite(getContent());
    Pen pen(line);
    pen.lineStyle(1, 0x000000, 1, LineCaps::None, LineJoints::Round, Pen::PixelHinting);
    pen.drawDottedLine(Left, Top + nText + 16, _width - ToEdge, Top + nText + 16);
}

void GUIFormationDetailsTile::setFormationData(Data_formation_type& type)
{
    GUIFormationTile::setFormationData(type);
    _txtDescription->setLocaText(u"text_formations_"_s + QString::number(int(type.formation_type_id)));
}
