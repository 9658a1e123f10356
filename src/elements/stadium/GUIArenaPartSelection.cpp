#include "elements/stadium/GUIArenaPartSelection.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/AssetTable.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "elements/stadium/PinHop.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataStadium.h"
#include "game/rules/BuildingJob.h"

namespace {

using Look = StyleGUIArenaPartSelection::Look;

// Each part is drawn as a block: its upper side, and a wall below each front edge of that. An edge is given from left
// to right. A wall below a falling edge lies in the shade.
struct Edge {
    QPointF left;
    QPointF right;
    // Whether the upper side covers a part of the wall, as it does inside a notch.
    bool bHasCoveredWall = false;
};
constexpr bool CoveredWall = true;

// The shape of a part in cells, of which the whole arena has 6.5 in each direction. Corners and edges are counted from
// the corner of the part's area.
struct PartShape {
    QPointF area;
    QSizeF size;
    std::vector<QPointF> corners;
    std::vector<Edge> edges;
    // By how many points the level and the pin stand beside the part's middle.
    QPointF offset;
};

// Returns the shapes in the order of the ArenaParts.
const std::array<PartShape, ArenaParts::NAMES.size()>& shapes()
{
    static const std::array<PartShape, ArenaParts::NAMES.size()> shapes = {{
        {{2.5, 0},
         {2, 2},
         {{0.075, 0.925}, {1, 0}, {1.925, 0.925}, {1.25, 1.6}, {1, 1.35}, {0.75, 1.6}},
         {{{0.075, 0.925}, {0.75, 1.6}},
          {{1, 1.35}, {1.25, 1.6}},
          {{0.75, 1.6}, {1, 1.35}},
          {{1.25, 1.6}, {1.925, 0.925}}},
         {-4, -12}},
        {{1, 1},
         {2.5, 2.5},
         {{0.075, 1.425}, {1.425, 0.075}, {2.1, 0.75}, {0.75, 2.1}},
         {{{0.075, 1.425}, {0.75, 2.1}}, {{0.75, 2.1}, {2.1, 0.75}}},
         {-10, -10}},
        {{3.5, 1},
         {2, 2},
         {{0.4, 0.75}, {1.075, 0.075}, {1.925, 0.925}, {1.25, 1.6}},
         {{{0.4, 0.75}, {1.25, 1.6}}, {{1.25, 1.6}, {1.925, 0.925}}},
         {1, -11}},
        {{2, 2},
         {2.5, 2.5},
         {{-0.25, 1.5}, {1.5, -0.25}, {2.75, 1}, {1, 2.75}},
         {{{-0.25, 1.5}, {1, 2.75}}, {{1, 2.75}, {2.75, 1}}},
         {-4, -8}},
        {{4.5, 2},
         {2, 2},
         {{0.4, 0.75}, {1.075, 0.075}, {2, 1}, {1.075, 1.925}, {0.4, 1.25}, {0.65, 1}},
         {{{0.4, 0.75}, {0.65, 1}, CoveredWall}, {{0.4, 1.25}, {1.075, 1.925}}, {{1.075, 1.925}, {2, 1}}},
         {1, -8}},
        {{0, 2.5},
         {2, 2},
         {{0, 1}, {0.925, 0.075}, {1.6, 0.75}, {1.35, 1}, {1.6, 1.25}, {0.925, 1.925}},
         {{{0, 1}, {0.925, 1.925}}, {{1.35, 1}, {1.6, 0.75}, CoveredWall}, {{0.925, 1.925}, {1.6, 1.25}}},
         {-10, -8}},
        {{3, 3},
         {2.5, 2.5},
         {{0.4, 1.75}, {1.75, 0.4}, {2.425, 1.075}, {1.075, 2.425}},
         {{{0.4, 1.75}, {1.075, 2.425}}, {{1.075, 2.425}, {2.425, 1.075}}},
         {0, -5}},
        {{1, 3.5},
         {2, 2},
         {{0.075, 1.075}, {0.75, 0.4}, {1.6, 1.25}, {0.925, 1.925}},
         {{{0.075, 1.075}, {0.925, 1.925}}, {{0.925, 1.925}, {1.6, 1.25}}},
         {-11, -5}},
        {{2, 4.5},
         {2, 2},
         {{0.075, 1.075}, {0.75, 0.4}, {1, 0.65}, {1.25, 0.4}, {1.925, 1.075}, {1, 2}},
         {{{0.075, 1.075}, {1, 2}}, {{1, 2}, {1.925, 1.075}}},
         {-5, -5}},
    }};
    return shapes;
}

void drawPolygon(Pen& pen, const std::vector<QPointF>& corners, Rgb nColor)
{
    pen.beginFill(nColor);
    pen.moveTo(corners.front().x(), corners.front().y());
    for (const QPointF& corner : corners)
        pen.lineTo(corner.x(), corner.y());
    pen.endFill();
}

// Returns the pin's picture, or a null string for a part that needs none.
QString pinOf(const Data_club_building& building)
{
    // The condition, in percent. While there is a job here, v_queued is 1 and v_finished is 0.
    constexpr int Good = 80, Poor = 50;
    if (building.condition >= Good && building.v_finished)
        return {};
    if (building.v_queued)
        return building.build_repair ? u"icons/pointer_repair.swf"_s : u"icons/pointer_construct.swf"_s;
    return building.condition <= Poor ? u"icons/pointer_condition.swf"_s : QString();
}

} // namespace

static constexpr double Width = 224, Height = 106;

void GUIArenaPartSelection::init()
{
    _width = Width;
    _height = Height;
}

void GUIArenaPartSelection::build()
{
    // An invisible box takes the taps between the parts, so that they don't reach the map below.
    Pen(getContent()).drawRect(0, 0, Width, Height, {0x000000, 0});
    mouseEnabled(true);
    if (_styleGUIArenaPartSelection->bAddFilter)
        filters({_styleGUIArenaPartSelection->filterDropShadow});
    for (int i = 0; i < int(_parts.size()); ++i) {
        const PartShape& shape = shapes()[i];
        Ref<GUIClickLayer>& area = _parts[i].area = make<GUIClickLayer>(getContent());
        area->setSize(shape.size.width() * cellWidth(), shape.size.height() * cellHeight());
        area->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIArenaPartSelection::onClick});
        drawPart(i);
    }
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubBuilding::TYPE,
                                                        {this, &GUIArenaPartSelection::setCurrentCondition});
    setCurrentCondition();
}

static constexpr double Cells = 6.5;

double GUIArenaPartSelection::cellWidth() const { return _width / Cells; }

double GUIArenaPartSelection::cellHeight() const
{
    return (_height - _styleGUIArenaPartSelection->unselected.nHeight) / Cells;
}

// The parts

void GUIArenaPartSelection::drawPart(int nPart)
{
    const PartShape& shape = shapes()[nPart];
    const StyleGUIArenaPartSelection& style = *_styleGUIArenaPartSelection;
    const Look& look = nPart == _nCurrentSelectedPart ? style.selected : style.unselected;
    GUIClickLayer& area = *_parts[nPart].area;
    // A selected part is higher, while its foot stays where it is.
    area.move(shape.area.x() * cellWidth(), shape.area.y() * cellHeight() - (look.nHeight - style.unselected.nHeight));

    const auto scaled = [&](const QPointF& p) { return QPointF(p.x() * cellWidth(), p.y() * cellHeight()); };
    Pen pen(area.getContent());
    pen.clear();
    const auto drawWalls = [&](bool bCovered) {
        for (const Edge& edge : shape.edges) {
            if (edge.bHasCoveredWall != bCovered)
                continue;
            const QPointF left = scaled(edge.left), right = scaled(edge.right), down(0, look.nHeight);
            drawPolygon(pen, {left, right, right + down, left + down},
                        left.y() < right.y() ? look.nColorWallDark : look.nColorWallLight);
        }
    };
    drawWalls(CoveredWall);
    std::vector<QPointF> corners;
    std::ranges::transform(shape.corners, std::back_inserter(corners), scaled);
    drawPolygon(pen, corners, look.nColorTop);
    drawWalls(!CoveredWall);
}

void GUIArenaPartSelection::selectArenaPart(int nPart)
{
    const int nBefore = std::exchange(_nCurrentSelectedPart, nPart);
    if (nBefore == nPart)
        return;
    for (const int nChanged : {nBefore, nPart}) {
        if (nChanged < 0)
            continue;
        drawPart(nChanged);
        colorLevel(nChanged);
    }
}

void GUIArenaPartSelection::onClick(const ElementMouseEvent& event)
{
    const auto tapped = std::ranges::find(_parts, event.element(), &PartView::area);
    selectArenaPart(int(tapped - _parts.begin()));
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

// What stands on them

void GUIArenaPartSelection::setCurrentCondition()
{
    for (int i = 0; i < int(_parts.size()); ++i) {
        for (Ref<GUIImage>* image : {&_parts[i].level, &_parts[i].pin}) {
            if (*image)
                (*image)->destroy();
            *image = nullptr;
        }
        if (const Ref<Data_club_building> building = ArenaParts::building(i)) {
            showLevel(i, *building);
            showPin(i, *building);
        }
    }
}

void GUIArenaPartSelection::showLevel(int nPart, const Data_club_building& building)
{
    constexpr QSizeF Size(20, 12);
    constexpr QPointF FromMiddle(-5, -3);
    const QString sPath = AssetsArena.path(u"LEVEL_NUM__NUMBER_"_s + QString::number(building.level));
    if (sPath.isNull())
        return;
    Ref<GUIImage>& image = _parts[nPart].level = makeImage(nPart, FromMiddle, Size);
    image->styleGUIImage()->bImageTinted = true;
    colorLevel(nPart);
    image->loadImage(sPath);
}

void GUIArenaPartSelection::colorLevel(int nPart)
{
    const Ref<GUIImage>& image = _parts[nPart].level;
    if (!image)
        return;
    image->styleGUIImage()->nTintColor =
        nPart == _nCurrentSelectedPart ? UtilsColor::COLOR_WHITE : UtilsColor::COLOR_GRAY_MIDDLE;
    image->tintImage();
}

void GUIArenaPartSelection::showPin(int nPart, const Data_club_building& building)
{
    constexpr double Size = 32, Hop = 10;
    // The pin stands a third of its size higher, so that its tip points at the part.
    constexpr QPointF FromMiddle(5 - Size / 2, 2 - Size / 2 - Size / 3);
    const QString sPath = pinOf(building);
    if (sPath.isNull())
        return;
    Ref<GUIImage>& image = _parts[nPart].pin = makeImage(nPart, FromMiddle, {Size, Size});
    image->styleGUIImage()->bEnableDropShadow = true;
    image->styleGUIImage()->dropShadow = _styleGUIArenaPartSelection->fShadow;
    image->loadImage(sPath);
    if (_styleGUIArenaPartSelection->bAnimateIndicators && BuildingJob(building).isRunning())
        hopNowAndThen(image, Hop);
}

Ref<GUIImage> GUIArenaPartSelection::makeImage(int nPart, const QPointF& fromMiddle, const QSizeF& size) const
{
    GUIClickLayer& area = *_parts[nPart].area;
    const QPointF place = QPointF(area.width(), area.height()) / 2 + shapes()[nPart].offset + fromMiddle;
    const auto image = make<GUIImage>(area.getContent());
    image->styleGUIImage()->bUseSimpleLoader = image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->nTimeFadeIn = 0;
    image->setSize(size.width(), size.height());
    image->move(place.x(), place.y(), Rounded);
    return image;
}
