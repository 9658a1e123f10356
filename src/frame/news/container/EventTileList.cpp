/*
 * Draws a scrollable column of white tiles for buildings, stadiums, themes, formations and factory
 * products. addRow() and addProduct() turn a record into a title, some lines and a picture;
 * makeTile() lays out the part that the tiles share and returns the sprite on which the picture is
 * then placed. _nTiles fixes where the next tile goes, so the tiles stand in the order of the
 * calls. build() makes the pane that holds them and must have run before a tile is added, and
 * showTiles() comes last to set the height.
 */
#include "frame/news/container/EventTileList.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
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

#include <numbers>

namespace {

// Step is the distance from one tile's top to the next: 100 for the tile and 8 for the gap, so
// 108.
constexpr double Margin = 8, TileHeight = 100, Step = TileHeight + Margin;
// The picture's place within a tile. It leaves 34 above it for the title and ends at x = 98 and y
// = 88.
constexpr QRectF PictureBox(Margin, 34, 90, 54);

LabelLook tileText(Rgb nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR) { return colorText(nColor).pixels(13); }

// Fills the place named "0" in a text, so the text can take one value.
QString text(const QString& sKey, const Value& o0 = {})
{
    return GLocale::getLang(sKey, Value::record({{u"0"_s, o0}}));
}

// Returns the name of the value that stands in a line as "$$label_NAME$$" or "$$label_NAME…"; an empty text if there is
// none. Some names begin like others, so the longest one counts.
QString mappedName(const QString& sRawLine, const Value& mapped)
{
    // Holds the longest name found so far that matches without closing marks.
    QString sFound;
    for (const QString& sName : mapped.keys()) {
        // The closing marks make the match exact, so no longer name can fit better and the search
        // ends.
        if (sRawLine.contains(u"$$label_"_s + sName + u"$$"_s))
            return sName;
        // With the names "cap" and "capacity", a line with "$$label_capacity…" contains both
        // openings; comparing the sizes makes "capacity" win in whichever order the keys come.
        if (sName.size() > sFound.size() && sRawLine.contains(u"$$label_"_s + sName))
            sFound = sName;
    }
    return sFound;
}

// Returns a line for each thing that the building is good for.
QStringList featuresOf(const Data_arena_building& building)
{
    // A missing text is skipped and does not end the search, so a building may have its first and
    // third text without a second.
    constexpr int Most = 3;
    QStringList lines;
    for (int i = 1; i <= Most; ++i) {
        const QString sKey = u"label_feature%1_"_s.arg(i) + building.name;
        // The text is first read with its markers in it, to find out which value it wants.
        const QString sRaw = GLocale::getLang(sKey, {}, !GLocale::ReplaceNested, !GLocale::ReplaceVars);
        // A text that is missing comes back as its key between two marks.
        if (sRaw == GLocale::SEPARATOR_NOT_FOUND + sKey + GLocale::SEPARATOR_NOT_FOUND)
            continue;
        const QString sMapped = mappedName(sRaw, building.feat_mapped);
        // If the text wants no value, sMapped is empty and oValue is not used. A youth bonus of
        // 1.5 goes into its text as 0.5; other values go in as they are.
        const Value oValue = building.feat_mapped[sMapped];
        // The youth bonus is a factor: what exceeds 1 is shown.
        lines.append(sMapped.isEmpty()               ? GLocale::getLang(sKey)
                     : sMapped == u"mod_youth_bonus" ? text(sKey, Conversion::numberDec(oValue.toNumber() - 1, 1))
                                                     : text(sKey, oValue));
    }
    return lines;
}

// Decides whether standFeatures() adds the line about colors: the stands of an arena get it, whole
// stadiums don't.
enum class Seats { Plain, InClubColors };

QStringList standFeatures(qint64 nCapacity, double nReputation, Seats seats)
{
    QStringList lines = {text(u"label_feature_stadium_visitor"_s, nCapacity)};
    if (seats == Seats::InClubColors)
        lines.append(text(u"label_feature_stadium_colors"_s));
    // A reputation of 0 gets no line, whereas the capacity is listed even if it is 0.
    if (nReputation > 0)
        lines.append(text(u"label_feature_stadium_reputation"_s, nReputation));
    return lines;
}

// The order of the tests counts: a stand is described by its capacity whatever else its category
// contains, and only what is neither stand nor decoration gets the texts of featuresOf(). An empty
// list leaves the tile with its title and picture.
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
    // Used in two ways: as the name of the slot in the title of an empty plot, and as the whole
    // title of a stand that is built.
    const QString sCategory = GLocale::getLang(u"label_buildingcategory_"_s + building.category);
    // Level 0 is an empty plot, except for the pitch.
    if (building.level == 0 && !building.category.contains(u"gras"))
        return GLocale::getLang(u"label_constructionslot_caps"_s, Value::record({{u"buildingslot"_s, sCategory}}));
    return bIsStand ? sCategory : GLocale::getLang(u"label_buildingname_"_s + building.name);
}

void showThumb(Sprite* tile, const QString& sPath)
{
    const auto thumb = make<GUIBuildingPreviewThumb>(tile);
    thumb->styleGUIStyleBuildingPreviewThumb()->nColorBackground = {{UtilsColor::COLOR_GRAY_DARK}, {1}, {0}};
    thumb->setSize(PictureBox.width(), PictureBox.height());
    thumb->move(PictureBox.x(), PictureBox.y());
    thumb->loadMovie(sPath);
}

// The grey ground gets a shape of its own, made before the image so that it lies beneath it and
// shows wherever the centered image leaves room.
void showImage(Sprite* tile, const QString& sPath)
{
    Pen(ShapePool::getShape(tile))
        .drawRect(PictureBox.x(), PictureBox.y(), PictureBox.width(), PictureBox.height(), UtilsColor::COLOR_GRAY_DARK);
    const auto image = make<GUIImage>(tile);
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->nTimeFadeIn = 0;
    image->setSize(PictureBox.width(), PictureBox.height());
    image->move(PictureBox.x(), PictureBox.y());
    image->loadImage(sPath);
}

// Draws the frame around a picture that has no ground of its own.
void drawFrame(Sprite* tile, double nHeight, double nRadius, Rgb nLine, const Fill& ground)
{
    Pen pen(ShapePool::getShape(tile));
    // The line style must be set before the rectangle is drawn, or the frame has no outline.
    pen.lineStyle(1, nLine);
    pen.drawRoundRect(PictureBox.x(), PictureBox.y(), PictureBox.width(), nHeight,
                      Rounding(nRadius, nRadius, nRadius, nRadius), ground);
}

} // namespace

void EventTileList::build()
{
    _pane = make<GUIBlittedScrollPane>(this);
    // bIsBare is read here and again by yFirst() for each tile, so it has to be set before build()
    // runs and must not change afterwards.
    if (!bIsBare) {
        StyleGUIBlittedScrollPane& style = *_pane->styleGUIBlittedScrollPane();
        style.bDrawBackground = true;
        style.colorGradDescrBG = {{UtilsColor::COLOR_GRAY_LIGHT}, {1}, {0}};
        style.lineThickness = 1;
        style.lineColor = UtilsColor::COLOR_GRAY_MIDDLE;
        style.lineAlpha = 0.7;
        style.nMarginBottom = Margin;
    }
    // The height is that of one tile until showTiles() is called.
    _pane->setSize(_width, Step);
}

// The margin above the first tile is needed only where the list has an outline to keep away from.
double EventTileList::yFirst() const { return bIsBare ? 0 : Margin; }

void EventTileList::showTiles(int nShown)
{
    // Three tiles need 3 * 108 + 8 = 332, or 324 in a bare list. The gap below the last tile is
    // part of its step.
    _height = nShown * Step + yFirst();
    _pane->resize(_width, _height);
    _pane->update();
}

// The caller gets a plain pointer and does not own the tile, which stays in the pane's container.
// Pictures are added to it afterwards, in the tile's own coordinates.
KQSprite* EventTileList::makeTile(const QString& sTitle, const QStringList& lines)
{
    const Ref<KQSprite> tile = SpritePool::getSprite(_pane->getContainer());
    const double w = _pane->getContainerWidth() - 2 * Margin;
    tile->x(Margin);
    // The counter is raised after its use: the tiles start at 8, 116 and 224, or at 0, 108 and 216
    // in a bare list.
    tile->y(yFirst() + _nTiles++ * Step);
    Pen pen(tile);
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawRoundRect(0, 0, w, TileHeight, Rounding(5, 5, 5, 5), UtilsColor::COLOR_WHITE);
    const auto title = makeText(tile, {Margin, Margin, w - 2 * Margin}, tileText().bold());
    title->setText(sTitle);
    title->fitIntoLine();
    // The lines begin at 98 + 8 = 106, right of the picture, and level with its top.
    const double x = PictureBox.right() + Margin;
    const auto list = makeText(tile, {x, PictureBox.y(), w - x - Margin}, tileText().wrapped());
    // The join puts a bullet before each line but the first, which gets its own in front. Without
    // the test an empty list would show a lone bullet.
    list->setText(lines.isEmpty() ? QString() : u"\u2022 "_s + lines.join(u"\n\u2022 "_s));
    // The lines may take 100 - 34 - 4 = 62 in height, which keeps them inside the tile.
    list->fitInto(TileHeight - PictureBox.y() - Margin / 2);
    return tile;
}

// Tries the record types one after the other. A row of another type, or a formation's lack of
// lines, needs no special care: the former makes no tile and leaves _nTiles as it is, the latter
// just gives an empty list.
void EventTileList::addRow(const Ref<Data>& row)
{
    if (const auto* building = as<Data_arena_building>(row)) {
        // A stand is known by "platform" in its category; the flag is worked out once so that
        // title and lines agree.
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
        // Only a premium theme lists its reputation; the tile of any other theme has no lines.
        const QStringList lines = theme->is_premium
                                      ? QStringList(text(u"label_feature_stadium_reputation"_s, theme->reputation))
                                      : QStringList();
        showImage(makeTile(GLocale::getLang(u"label_theme_"_s + theme->name), lines),
                  u"arena/themes/arena_theme_"_s + theme->name + u".swf"_s);
    } else if (const auto* formation = as<Data_formation_type>(row)) {
        addFormation(*formation);
    }
}

// Adds the formation's dots on a small field in place of a picture, and below the lines how
// offensive or defensive it is. The frame is 60 high, not 54 like PictureBox, and ends at y = 94,
// still inside the tile.
void EventTileList::addFormation(const Data_formation_type& formation)
{
    constexpr double DotSize = 5, Icon = 14, BeforeIcon = 6, AfterIcon = 4, FrameHeight = 60, Radius = 5, Inset = 3;
    QStringList lines;
    if (formation.mode == Data_formation_type::FORMATION_MODE_SPECIAL)
        lines.append(text(u"label_feature_specialformation"_s));
    KQSprite* const tile =
        makeTile(GLocale::getLang(u"label_formation_"_s + numberText(formation.formation_type_id)), lines);
    drawFrame(tile, FrameHeight, Radius, UtilsColor::COLOR_GRAY_MIDDLE, UtilsColor::COLOR_WHITE);
    const auto field = make<GUIField>(tile);
    field->FORMATION_DOT_SIZE = DotSize;
    // The height is 60 - 2 * 3 = 54, and the width follows from it so that the field keeps its
    // proportions. The field is then centered on the middle of PictureBox, x = 53.
    const double nHeight = FrameHeight - 2 * Inset, nField = GUIField::getWidthByHeight(nHeight);
    field->setSize(nField, nHeight);
    field->move(PictureBox.center().x() - nField / 2, PictureBox.y() + Inset, Rounded);
    field->setFormationDots(&formation);

    // Zero counts as defensive. A value of -3 is shown as a blue 3 beside the icon for defense, a
    // value of 3 as a red 3 beside the one for offense.
    const bool bIsOffensive = formation.offensive_value > 0;
    const Rgb nColor = bIsOffensive ? UtilsColor::COLOR_RED_BALANCE_BAR1 : UtilsColor::COLOR_BLUE_BALANCE_BAR1;
    // The style stands in one line at the bottom: its label, an icon, and how far it goes.
    const double y = TileHeight - Margin - Icon;
    const auto label = makeText(tile, {PictureBox.right() + Margin, y, Unset, Icon}, tileText());
    label->setText(u"\u2022 "_s + text(u"label_lineup_style_colon"_s));
    // The label has no fixed width, so its text must be set before it is measured here; icon and
    // number are placed from its end.
    const double x = label->x() + label->textWidth() + BeforeIcon;
    const auto icon = make<GUIImage>(tile);
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(nColor);
    icon->styleGUIImage()->nTimeFadeIn = 0;
    icon->setSize(Icon, Icon);
    icon->move(x, y);
    icon->loadImage(bIsOffensive ? u"icons/line_up_style_offense.swf"_s : u"icons/line_up_style_defense.swf"_s);
    // The sign is dropped because color and icon already tell the direction.
    makeText(tile, {x + Icon + AfterIcon, y, Unset, Icon}, tileText(nColor).bold())
        ->setText(Conversion::number(std::abs(formation.offensive_value)));
}

// The record must have all three entries. The product's name serves as key for both the title and
// the picture.
void EventTileList::addProduct(const Value& product)
{
    constexpr double Radius = 4;
    const QString sName = product[u"product_name"_s].toText();
    KQSprite* const tile = makeTile(GLocale::getLang(u"label_article_"_s + sName),
                                    {text(u"label_product_line"_s, product[u"slot"_s]),
                                     text(u"label_production_amount"_s) + u": "_s + product[u"amount"_s].toText()});
    drawFrame(tile, PictureBox.height(), Radius, 0xB4B4B4,
              ColorGradientDescriptor{{0xFBFBFB, 0xD1D1D1}, {1, 1}, {0, 255}, std::numbers::pi / 2});
    const auto picture = make<GUIMdseProductImage>(tile);
    picture->setSize(PictureBox.width(), PictureBox.height());
    picture->move(PictureBox.x(), PictureBox.y());
    picture->loadImageByProductName(sName);
}
