#include "frame/news/BaseUserEventBubble.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "frame/news/UserEventHelper.h"
#include "frame/news/container/EventContainers.h"
#include "frame/news/container/SimpleEventContainer.h"
#include "game/records/DataNews.h"
#include "game/rules/Quests.h"

namespace {

constexpr double HeaderHeight = 32, Margin = 6, Below = 18, DateWidth = 104;
constexpr Rgb HeaderColor = 0xE7C070;

} // namespace

BaseUserEventBubble::BaseUserEventBubble(GUIElement* alignElement, const Ref<Data_club_user_event>& event)
    : GUIContextContainer(alignElement, nullptr, BuildLater),
      _event(event)
{}

void BaseUserEventBubble::init()
{
    StyleGUISimpleContextContainer& style = *styleGUISimpleContextContainer();
    // The bubble stays open when the screen changes, since it may have led the player to the next one.
    style.nContextType = GUI_Enum_ContextContainerType::NEWS;
    style.sAlign = GUI_Enum_Alignment::LEFT;
    style.bCenterInParent = true;
    style.nContextOffsetX = 6;
    // A white edge sets the bubble off from the screen where it casts no shadow.
    style.lineStyleDescrOutline = Settings::FILTER_ON() ? LineStyleDescriptor{0, UtilsColor::COLOR_WHITE, 0}
                                                        : LineStyleDescriptor{1, UtilsColor::COLOR_WHITE};
    style.colorGradDescrBG = {{UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT, UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT,
                               UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT},
                              {1, 1, 1},
                              {0, 128, 255}};
    style.bFilter = style.bOpeningOnBuild = false;
    styleGUIContextContainer()->nHeightTitleBar = int(HeaderHeight);
    styleGUIContextContainer()->bEnableCloseButton = styleGUIContextContainer()->bDrawSeperator = false;
    GUIContextContainer::init();
}

void BaseUserEventBubble::constructed()
{
    GUIContextContainer::constructed();
    // Builds the bubble, to which fitContent() gives its size.
    setSize(_width, _height);
    _content = makeEventContainer(getContainer(), _event, EventPlace::Bubble);
    _content->move(Margin, HeaderHeight);
    _content->addEventListener(ElementEvent::CLOSE_EVENT, {this, &BaseUserEventBubble::onContentClosed});
    _content->addEventListener(ElementEvent::UPDATE_EVENT, {this, &BaseUserEventBubble::fitContent});
    fitContent();
    buildHeader();
    open();
    // To read news is a task of the tutorial, here or in the log.
    Quests::tellDone(u"tutorial_events_task1"_s, this);
}

void BaseUserEventBubble::buildHeader()
{
    constexpr double Picture = 24, Gap = 9;
    const auto picture = make<GUIImage>(getContainer());
    picture->styleGUIImage()->bImageCentered = true;
    picture->styleGUIImage()->tint(UtilsColor::COLOR_WHITE);
    picture->styleGUIImage()->nTimeFadeIn = 0;
    picture->setSize(Picture, Picture);
    picture->move(2 * Margin, (HeaderHeight - Picture) / 2);
    picture->loadImage(AssetClasses::path(_event->data_user_event->event_list_icon));

    const double xDate = _width - DateWidth - Margin, xTitle = 2 * Margin + Picture + Gap;
    const auto date = makeText(getContainer(), {xDate, 0, DateWidth, HeaderHeight}, whiteText().center());
    date->setText(Conversion::stampToDateTimeStringSpaced(_event->active_stamp));
    date->fitIntoLine();
    const auto title = makeText(getContainer(), {xTitle, 0, xDate - Gap - xTitle, HeaderHeight},
                                whiteText().bold().wrapped(2).lineSpacing(0));
    title->setText(UserEventHelper::title(*_event));
    title->fitInto(HeaderHeight - Gap / 2);
}

void BaseUserEventBubble::drawBackground()
{
    GUIContextContainer::drawBackground();
    const double nRadius = styleGUISimpleContextContainer()->nRoundingBubble;
    const bool bIsAlarming = _event->data_user_event->name == u"bankrupt_started";
    Pen pen(getContainer());
    pen.drawRoundRect(0, 0, _width, HeaderHeight, Rounding(nRadius, nRadius, 0, 0),
                      bIsAlarming ? UtilsColor::COLOR_RED : HeaderColor);
    // The frame around the date.
    pen.lineStyle({1, UtilsColor::COLOR_WHITE}, LineCaps::None, LineJoints::Miter, Pen::PixelHinting);
    pen.drawRect(_width - DateWidth - Margin, Margin, DateWidth, HeaderHeight - 2 * Margin);
    pen.lineStyle();
    if (Settings::FILTER_ON())
        filters({DropShadowFilter{.distance = 10, .angle = 90, .alpha = 0.8, .blurX = 20, .blurY = 20, .quality = 2}});
}

void BaseUserEventBubble::fitContent()
{
    resize(_content->width() + 2 * Margin, HeaderHeight + _content->height() + Below);
}

void BaseUserEventBubble::onContentClosed()
{
    styleGUISimpleContextContainer()->bPlaySound = false;
    closeAtOnce();
}

bool BaseUserEventBubble::bIsDone() const { return _content->bIsDone(); }
bool BaseUserEventBubble::bDontShow() const { return _content->bDontShow(); }
