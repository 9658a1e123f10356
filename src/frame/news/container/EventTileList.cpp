#include "frame/news/container/EventTileList.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "elements/merchandising/GUIMdseProductImage.h"
#include "game/records/DataFormation.h"
#include "game/records/DataStadium.h"
#include "look/controls/GUIField.h"

namespace {

constexpr double Margin = 8, TileHeight = 100, Step = TileHeight + Margin;
constexpr QRectF PictureBox(Margin, 34, 90, 56);

QString text(const QString& sKey, const Value& o0 = {})
{
    return GLocale::getLang(sKey, Value::record({{u"0"_s, o0}}));
}

// Returns the name of the value that stands in a line as "$$label_NAME$$" or "$$label_NAME…"; an empty text if there is
// none. Some names begin like others, so the longest one counts.
QString mappedName(const QString& sRawLine, const Value& mapped)
{
    QString sFound;
    for (const QString& sName : mapped.keys()) {
        if (sRawLine.contains(u"$$label_"_s + sName + u"$$"_s))
            return sName;
        if (sName.size() > sFound.size() && sRawLine.contains(u"$$label_"_s + sName))
            sFound = sName;
    }
    return sFound;
}

// Returns a line for each thing that the building is good for.
QStringList featuresOf(const Data_arena_building& building)
{
    constexpr int Most = 3;
    constexpr bool ReplacesNested = true, ReplacesVariables = true;
    QStringList lines;
    for (int i = 1; i <= Most; ++i) {
        const QString sKey = u"label_feature%1_"_s.arg(i) + building.name;
        // The text is first read with its markers in it, to find out which value it wants.
        const QString sRaw = GLocale::getLang(sKey, {}, !ReplacesNested, !ReplacesVariables);
        // A text that is missing comes back as its key between two marks.
        if (sRaw == GLocale::SEPARATOR_NOT_FOUND + sKey + GLocale::SEPARATOR_NOT_FOUND)
            continue;
        const QString sMapped = mappedName(sRaw, building.feat_mapped);
        const Value oValue = building.feat_mapped[sMapped];
        // The youth bonus is a factor: what exceeds 1 is shown.
        lines.append(sMapped.isEmpty()               ? GLocale::getLang(sKey)
                     : sMapped == u"mod_youth_bonus" ? text(sKey, Conversion::numberDec(oValue.toNumber() - 1, 1))
                                                     : text(sKey, oValue));
    }
    return lines;
}

enum class Seats { Plain, InClubColors };

QStringList standFeatures(qint64 nCapacity, double nReputation, Seats seats)
{
    QStringList lines = {text(u"label_feature_stadium_visitor"_s, nCapacity)};
    if (seats == Seats::InClubColors)
        lines.append(text(u"label_feature_stadium_colors"_s));
    if (nReputation > 0)
        lines.append(text(u"label_feature_stadium_reputation"_s, nReputation));
    return lines;
}

QStringList linesFor(const Data_arena_building& building, bool bIsStand)
{
    // A stand of level 0 is an empty plot.
    if (bIsStand && building.level == 0)
        return {};
    if (bIsStand)
        return standFeatures(building.capacity, building.reputation_key, Seats::InClubColors);
    if (building.category.contains(u"decoration"))
        return {text(u"label_feature_stadium_reputation"_s, building.reputation_key)};
    return featuresOf(building);
}

QString buildingTitle(const Data_arena_building& building, bool bIsStand)
{
    const QString sCategory = GLocale::getLang(u"label_buildingcategory_"_s + building.category);
    // Level 0 is an empty plot, except for the pitch.
    if (building.level == 0 && !building.category.contains(u"gras"))
        return GLocale::getLang(u"label_constructionslot_caps"_s, Value::record({{u"buildingslot"_s, sCategory}}));
    return bIsStand ? sCategory : GLocale::getLang(u"label_buildingname_"_s + building.name);
}

void showThumb(Sprite* tile, const QString& sPath)
{
    const auto thumb = make<GUIBuildingPreviewThumb>(tile);
    thumb->setSize(PictureBox.width(), PictureBox.height());
    thumb->move(PictureBox.x(), PictureBox.y());
    thumb->loadMovie(sPath);
}

void showImage(Sprite* tile, const QString& sPath)
{
    const auto image = make<GUIImage>(tile);
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->nTimeFadeIn = 0;
    image->setSize(PictureBox.width(), PictureBox.height());
    image->move(PictureBox.x(), PictureBox.y());
    image->loadImage(sPath);
}

} // namespace

void EventTileList::build()
{
    _pane = make<GUIBlittedScrollPane>(this);
    StyleGUIBlittedScrollPane& style = *_pane->styleGUIBlittedScrollPane();
    style.bDrawBackground = true;
    style.colorGradDescrBG = {{UtilsColor::COLOR_GRAY_LIGHT}, {1}, {0}};
    style.lineThickness = 1;
    style.lineColor = UtilsColor::COLOR_GRAY_MIDDLE;
    style.lineAlpha = 0.7;
    style.nMarginBottom = Margin;
    // The height is that of one tile until fitHeight() is called.
    _pane->setSize(_width, Step);
}

void EventTileList::fitHeight(int nMostShown)
{
    _height = std::min(_nTiles, nMostShown) * Step + Margin;
    _pane->resize(_width, _height);
    _pane->update();
}

KQSprite* EventTileList::makeTile(const QString& sTitle, const QStringList& lines)
{
    const Ref<KQSprite> tile = SpritePool::getSprite(_pane->getContainer());
    const double w = _pane->getContainerWidth() - 2 * Margin;
    tile->x(Margin);
    tile->y(Margin + _nTiles++ * Step);
    Pen pen(tile);
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawRoundRect(0, 0, w, TileHeight, Rounding(5, 5, 5, 5), UtilsColor::COLOR_WHITE);
    const auto title = makeText(tile, {Margin, Margin, w - 2 * Margin}, greyText().bold());
    title->setText(sTitle);
    title->fitIntoLine();
    const double x = PictureBox.right() + Margin;
    const auto list = makeText(tile, {x, PictureBox.y(), w - x - Margin}, greyText().wrapped());
    list->setText(lines.isEmpty() ? QString() : u"\u2022 "_s + lines.join(u"\n\u2022 "_s));
    list->fitInto(TileHeight - PictureBox.y() - Margin / 2);
    return tile;
}

void EventTileList::addRow(const Ref<Data>& row)
{
    if (const auto* building = as<Data_arena_building>(row)) {
        const bool bIsStand = building->category.contains(u"platform");
        showThumb(makeTile(buildingTitle(*building, bIsStand), linesFor(*building, bIsStand)),
                  buildingThumb(*building, ThumbSize::Small));
    } else if (const auto* stadium = as<Data_v_arena_building_stadium>(row)) {
        QString sTitle = GLocale::getLang(u"label_buildingname_stadium%1"_s.arg(stadium->level));
        if (stadium->price_stars > 0)
            sTitle += u' ' + GLocale::getLang(u"label_luxury"_s);
        showThumb(makeTile(sTitle, standFeatures(stadium->capacity, double(stadium->reputation), Seats::Plain)),
                  u"arenaThumbs/stadiums/thumb_small_"_s + stadium->image);
    } else if (const auto* theme = as<Data_arena_theme>(row)) {
        const QStringList lines = theme->is_premium
                                      ? QStringList(text(u"label_feature_stadium_reputation"_s, theme->reputation))
                                      : QStringList();
        showImage(makeTile(GLocale::getLang(u"label_theme_"_s + theme->name), lines),
                  u"arena/themes/arena_theme_"_s + theme->name + u".swf"_s);
    } else if (const auto* formation = as<Data_formation_type>(row)) {
        addFormation(*formation);
    }
}

void EventTileList::addFormation(const Data_formation_type& formation)
{
    constexpr double DotSize = 5, Icon = 14, Gap = 4;
    QStringList lines;
    if (formation.mode == Data_formation_type::FORMATION_MODE_SPECIAL)
        lines.append(text(u"label_feature_specialformation"_s));
    lines.append(text(u"label_lineup_style_colon"_s));
    KQSprite* const tile =
        makeTile(GLocale::getLang(u"label_formation_"_s + numberText(formation.formation_type_id)), lines);
    const auto field = make<GUIField>(tile);
    field->FORMATION_DOT_SIZE = DotSize;
    const double nField = GUIField::getWidthByHeight(PictureBox.height());
    field->setSize(nField, PictureBox.height());
    field->move(PictureBox.center().x() - nField / 2, PictureBox.y(), Rounded);
    field->setFormationDots(&formation);

    const bool bIsOffensive = formation.offensive_value > 0;
    const Rgb nColor = bIsOffensive ? UtilsColor::COLOR_RED_BALANCE_BAR1 : UtilsColor::COLOR_BLUE_BALANCE_BAR1;
    // The style stands below the last line, which announces it.
    const double x = PictureBox.right() + 2 * Margin, y = TileHeight - Margin - Icon;
    const auto icon = make<GUIImage>(tile);
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(nColor);
    icon->styleGUIImage()->nTimeFadeIn = 0;
    icon->setSize(Icon, Icon);
    icon->move(x, y);
    icon->loadImage(bIsOffensive ? u"icons/line_up_style_offense.swf"_s : u"icons/line_up_style_defense.swf"_s);
    makeText(tile, {x + Icon + Gap, y, Unset, Icon}, colorText(nColor).bold())
        ->setText(Conversion::number(std::abs(formation.offensive_value)));
}

void EventTileList::addProduct(const Value& product)
{
    const QString sName = product[u"product_name"_s].toText();
    const auto picture = make<GUIMdseProductImage>(
        makeTile(GLocale::getLang(u"label_article_"_s + sName),
                 {text(u"label_product_line"_s, product[u"slot"_s]),
                  text(u"label_production_amount"_s) + u": "_s + product[u"amount"_s].toText()}));
    picture->setSize(PictureBox.width(), PictureBox.height());
    picture->move(PictureBox.x(), PictureBox.y());
    picture->loadImageByProductName(sName);
}
