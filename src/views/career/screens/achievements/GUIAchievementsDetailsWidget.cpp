/*
 * Draws one achievement as a card: title, progress and description on the left, ribbons for the
 * rewards at the top right, points at the bottom right. The state decides the colours of ground
 * and text, and select() swaps the ground afterwards. The ribbons are built before the texts,
 * because their left edge limits the title line. A tap is only reported; the list that hears it
 * decides which card is selected.
 */
#include "views/career/screens/achievements/GUIAchievementsDetailsWidget.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/quests/GUIQuestBanderole.h"
#include "game/records/DataCareer.h"
#include "game/records/DataReward.h"
#include "views/career/screens/achievements/AchievementReward.h"

#include <numbers>

static constexpr double Margin = 16;
static constexpr Rgb Blue = 0x4A84B6;
// The direction of the gradients.
static constexpr double TopToBottom = std::numbers::pi / 2;

// Whatever is not active counts as achieved, STATE_PASSED included.
bool GUIAchievementsDetailsWidget::bIsAchieved() const { return _achievement->state != STATE_ACTIVE; }

// Chosen from two questions, achieved and selected, so there are four grounds. build() and
// select() both ask here, which lets a deselected card get back exactly the ground it began with.
ColorGradientDescriptor GUIAchievementsDetailsWidget::backgroundColors(bool bSelected) const
{
    if (!bIsAchieved())
        return bSelected ? StyleGUI_KQ_Content::colorGradienBGSelected()
                         : StyleGUI_KQ_Content::colorGradDescrLightDark();
    if (bSelected)
        return {{0x5B6F1C, 0x6F8628}, {1, 1}, {0, 255}, TopToBottom};
    return {{0x8A9F35, 0x72872A}, {1, 1}, {0, 255}, TopToBottom};
}

void GUIAchievementsDetailsWidget::build()
{
    constexpr double Radius = 4;
    constexpr bool Selected = true;
    styleGUIContent()->rounding.setAll(Radius);
    // The style has to be complete before the base class builds the card with it.
    styleGUI_KQ_Content()->colorGradDescrBG = backgroundColors(!Selected);
    GUI_KQ_Content::build();
    const double xRibbons = buildRibbons();
    buildTexts(xRibbons);
    buildPoints();
    // Only this state gets the outline; other achieved cards differ from active ones by their
    // colours alone.
    if (_achievement->state == STATE_PASSED) {
        Pen outline(ShapePool::getShape(getContainer()));
        outline.lineStyle(2, 0x96C063);
        outline.drawRoundRect(0, 0, _width, _height, styleGUIContent()->rounding);
    }
    // Made last and as large as the card, so that a tap on a text or picture counts as well.
    const auto layer = make<GUIClickLayer>(getContainer());
    layer->setSize(_width, _height);
    layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIAchievementsDetailsWidget::onClick});
}

// Places up to three ribbons from right to left and returns the left edge of the last one. Without
// ribbons that is the right margin, and the texts may use the whole line.
double GUIAchievementsDetailsWidget::buildRibbons()
{
    constexpr double First = 40, Step = 30, RibbonWidth = 24, RibbonHeight = 30;
    constexpr int Most = 3;
    int nRibbons = 0;
    double xLeftmost = _width - Margin;
    for (const Ref<Data_reward>& reward : _achievement->v_rewards) {
        // Career points have no picture. buildPoints() shows them.
        const AchievementReward shown = AchievementReward::of(*reward);
        // A reward left out here takes no place, so the ribbons stand without gaps. From the
        // fourth picture on, rewards are not shown.
        if (shown.sImage.isNull() || nRibbons == Most)
            continue;
        // At a card width of 400 the ribbons begin at 360, 330 and 300. The first ends at 384,
        // which leaves the margin of 16.
        xLeftmost = _width - First - Step * nRibbons;
        ++nRibbons;
        const auto ribbon = make<GUIQuestBanderole>(getContainer(), BuildLater);
        ribbon->styleGUIQuestBanderole()->nMargin = 4;
        ribbon->styleGUIQuestBanderole()->colorGradDescr = {{0x6FA3CE, Blue}, {1, 1}, {0, 255}, TopToBottom};
        ribbon->styleGUIQuestBanderole()->lineStyleDesc = {1, Blue};
        ribbon->setSize(RibbonWidth, RibbonHeight);
        ribbon->move(xLeftmost, 0);
        ribbon->addImage(shown.sImage, UtilsColor::COLOR_WHITE);
    }
    return xLeftmost;
}

// Writes the count reached and the count needed, both as money or both as plain numbers. Without a
// positive maximum there is nothing to count towards, and the text stays empty.
QString GUIAchievementsDetailsWidget::progressText() const
{
    if (_achievement->v_value_max <= 0)
        return {};
    // The ids of the achievements that count money.
    static constexpr qint64 Money[] = {6043, 6095, 6125};
    const bool bIsMoney = std::ranges::find(Money, _achievement->achievement_id) != std::end(Money);
    const auto text = [&](qint64 nAmount) {
        return bIsMoney ? Conversion::currency(double(nAmount)) : Conversion::number(double(nAmount));
    };
    return GLocale::getLang(u"label_count_maxcount"_s, Value::record({{u"0"_s, text(_achievement->v_counter)},
                                                                      {u"1"_s, text(_achievement->v_value_max)}}));
}

// Lays out the title line from the right: ribbons and progress keep their width, and the title
// gets the rest. The description follows below, placed by the title's final height.
void GUIAchievementsDetailsWidget::buildTexts(double xRibbons)
{
    constexpr double Gap = 10, Far = 18, DescriptionShare = 0.62;
    constexpr int MostLines = 3;
    // Achieved cards have a green ground and take white for all texts; the colour passed in holds
    // only for active ones.
    const auto look = [&](Rgb nColor) { return colorText(bIsAchieved() ? UtilsColor::COLOR_WHITE : nColor); };
    const auto title = makeText(getContainer(), {Margin, Margin}, look(0x707070).bold(),
                                u"label_achievement_"_s + _achievement->v_name);
    // Stands at the margin only for now: its place depends on the title, whose room in turn
    // depends on this text's width.
    const auto progress = makeText(getContainer(), {Margin, Margin}, look(0x676767));
    progress->setText(progressText());
    // The club's progress is shown whole; a long title gets smaller.
    const double nRoom = xRibbons - Margin - 2 * Gap - progress->textWidth();
    if (title->textWidth() > nRoom) {
        // The width has to be set before the fitting, which goes by it.
        title->setSize(nRoom);
        title->fitIntoLine();
    }
    // Measures the title again, as it may have shrunk since.
    progress->move(Margin + title->textWidth() + Gap);

    // Its height on the card is left at 0 until the number of lines is known.
    const auto description = makeText(getContainer(), {Margin, 0, DescriptionShare * _width},
                                      look(0x676767).small().wrapped(MostLines).lineSpacing(3));
    // Both parameters are always passed, and the translated text picks those it has placeholders
    // for.
    description->setLocaText(u"text_achievement_"_s + _achievement->v_name,
                             Value::record({{u"0"_s, QString::number(_achievement->v_param1)},
                                            {u"1"_s, QString::number(_achievement->v_param2)}}));
    // A long description begins closer to the title, to find room.
    const double nAbove = description->nTotalTextLines() < MostLines ? Far : Gap;
    description->move(Unset, Margin + title->textHeight() + nAbove, Rounded);
    // What is still too tall is fitted into the space down to the card's lower edge.
    description->fitInto(_height - description->y());
}

void GUIAchievementsDetailsWidget::buildPoints()
{
    constexpr double Icon = 25, TextWidth = 88, Gap = 4;
    const Rgb nColor = bIsAchieved() ? UtilsColor::COLOR_WHITE : Blue;
    const auto icon = make<GUIImage>(getContainer());
    icon->styleGUIImage()->bImageCentered = true;
    icon->styleGUIImage()->tint(nColor);
    icon->setSize(Icon, Icon);
    // On a card of 400 by 96 the icon stands at 359, 55. The number's field runs from 267 to 355
    // and is aligned right, so that it ends next to the icon whatever its length.
    icon->move(_width - Margin - Icon, _height - Margin - Icon);
    icon->loadImage(u"icons/header_level.swf"_s);
    makeText(getContainer(), {icon->x() - Gap - TextWidth, icon->y(), TextWidth, Icon},
             colorText(nColor).bold().right())
        ->setText(Conversion::number(double(_achievement->v_points)));
}

// Can be called again with the same value: ground and filters are set anew, not added to.
void GUIAchievementsDetailsWidget::select(bool bSelect)
{
    constexpr DropShadowFilter Inner = {
        .distance = 3, .angle = 90, .color = 0x000000, .alpha = 0.5, .blurX = 8, .blurY = 8, .inner = true};
    styleGUI_KQ_Content()->colorGradDescrBG = backgroundColors(bSelect);
    // The new colours are only in the style so far; this brings them onto the card.
    redrawBackground();
    // An empty list takes the inner shadow away again.
    getBGContainer()->filters(bSelect ? std::vector<Filter>{Inner} : std::vector<Filter>());
}

// Leaves the look alone. The event carries this widget, by which the list finds the card to
// highlight.
void GUIAchievementsDetailsWidget::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }
