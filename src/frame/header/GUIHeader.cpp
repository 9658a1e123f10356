#include "frame/header/GUIHeader.h"

#include "core/drawing/BgPattern.h"
#include "core/drawing/Pen.h"
#include "core/storage/Settings.h"
#include "core/style/GameStyle.h"
#include "elements/matchSelector/GUIMatchHeader.h"
#include "elements/matchSelector/GUIMatchPreview.h"
#include "frame/header/GUIAdScreen.h"
#include "frame/header/GUIGameControl.h"
#include "frame/header/GUIResourceOverview.h"
#include "game/calls/DataMatchesController.h"
#include "game/loading/PreloadObserver.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "runtime/time/Tween.h"

#include <numbers>

namespace {

constexpr double ADSCREEN_X_POS = 725, ADSCREEN_WIDTH = 238, ADSCREEN_MARGIN = 4;
constexpr double MATCH_PREVIEW_WIDTH = 386;
constexpr double Margin = 12;

constexpr int PastMatches = 2, UpcomingMatches = 3;

} // namespace

void GUIHeader::init()
{
    _width = GameStyle::HEADER_WIDTH;
    _height = GameStyle::HEADER_HEIGHT + GameStyle::HEADER_ADSCREEN_OFFSET;
}

void GUIHeader::build()
{
    constexpr double BeforeScreen = 20, BeforePreview = 16, ControlWidth = 36;
    constexpr double Bar = GameStyle::HEADER_HEIGHT;
    const auto place = [](GUIElement* part, double x, double y, double nWidth, double nHeight) {
        part->setSize(nWidth, nHeight);
        part->move(x, y, Rounded);
    };
    drawBackground(ColorGradientDescriptor{{0xFAFAFA, 0xD2D2D2}, {1, 1}, {0, 255}, std::numbers::pi / 2});
    if (Settings::PATTERN_ON())
        drawBackground(BgPattern::getInstance()->getGrid());
    if (Settings::FILTER_ON())
        getContent()->filters({DropShadowFilter{.distance = 4, .angle = 90, .alpha = 0.5, .blurX = 8, .blurY = 8}});
    place(make<GUIAdScreen>(getContent()), ADSCREEN_X_POS, ADSCREEN_MARGIN, ADSCREEN_WIDTH,
          _height - 2 * ADSCREEN_MARGIN);

    const double xPreview = ADSCREEN_X_POS - BeforeScreen - MATCH_PREVIEW_WIDTH;
    _matchPreview = make<GUIMatchPreview>(getContent(), classOf<GUIMatchHeader>());
    place(_matchPreview, xPreview, ADSCREEN_MARGIN, MATCH_PREVIEW_WIDTH, Bar - 2 * ADSCREEN_MARGIN);
    place(make<GUIResourceOverview>(getContent()), Margin, Margin, xPreview - BeforePreview - Margin, Bar - 2 * Margin);
    place(make<GUIGameControl>(getContent()), ADSCREEN_X_POS + ADSCREEN_WIDTH + Margin, Margin, ControlWidth,
          Bar - 2 * Margin);

    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_HEADER_BUILT);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataMatches::TYPE,
                                                        {this, &GUIHeader::getData});
}

// Fills the bar, and the tab that hangs down from it.
void GUIHeader::drawBackground(const Fill& fill)
{
    constexpr double Bar = GameStyle::HEADER_HEIGHT, R = GameStyle::ROUNDING;
    const double xLeft = ADSCREEN_X_POS - ADSCREEN_MARGIN, xRight = ADSCREEN_X_POS + ADSCREEN_WIDTH + ADSCREEN_MARGIN;
    Pen pen(getContent());
    pen.beginFill(fill, {0, 0, _width, Bar});
    pen.moveTo(R, 0);
    pen.lineTo(_width - R, 0);
    pen.curveTo({_width, R}, {_width, 0});
    pen.lineTo(_width, Bar);
    pen.lineTo(xRight + R, Bar);
    pen.curveTo({xRight, Bar + R}, {xRight, Bar});
    pen.lineTo(xRight, _height - R);
    pen.curveTo({xRight - R, _height}, {xRight, _height});
    pen.lineTo(xLeft + R, _height);
    pen.curveTo({xLeft, _height - R}, {xLeft, _height});
    pen.lineTo(xLeft, Bar + R);
    pen.curveTo({xLeft - R, Bar}, {xLeft, Bar});
    pen.lineTo(0, Bar);
    pen.lineTo(0, R);
    pen.curveTo({R, 0}, {0, 0});
    pen.endFill();
}

void GUIHeader::getData()
{
    DataMatchesController::getInstance()->getMatches({this, &GUIHeader::onMatches}, PastMatches, UpcomingMatches,
                                                     DataMatchesController::NO_REFERENCE,
                                                     untold(this, &GUIHeader::onNoMatches));
}

// Leaves what is shown, and asks again by itself after a while, since the header has no room for a button.
void GUIHeader::onNoMatches()
{
    constexpr double Later = 20;
    cancelDelayedCalls(this);
    delayedCall(Later, {this, &GUIHeader::getData});
}

void GUIHeader::onMatches(const QList<Ref<Data_match>>& matches) { _matchPreview->setData(matches); }
