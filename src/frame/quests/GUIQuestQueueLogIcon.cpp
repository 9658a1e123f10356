/*
 * Draws the square of one quest and animates it. build() lays a ground and a picture into the
 * content sprite, and select() later redraws the ground alone, so the picture is loaded once.
 * Pulses tint that whole content, while fadeOut() scales the icon itself. The ground follows the
 * quest's progress at each drawing, but the picture's tint is fixed in build().
 */
#include "frame/quests/GUIQuestQueueLogIcon.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "frame/iconStrip/IconStripFrame.h"
#include "frame/quests/QuestProgress.h"
#include "frame/quests/QuestTexts.h"
#include "runtime/time/Tween.h"

void GUIQuestQueueLogIcon::build()
{
    constexpr double Margin = 12;
    constexpr Rgb OnGreen = 0xF8F8F8;
    GUIButtonBehavior::build();
    drawBackground(false);
    _picture = make<GUIImage>(getContent());
    StyleGUIImage& style = *_picture->styleGUIImage();
    style.bImageCentered = style.bImageTinted = true;
    style.nTimeFadeIn = 0;
    style.nTintColor = QuestProgress(*_quest).isComplete() ? OnGreen : IconStripFrame::PICTURE_COLOR;
    _picture->setSize(_width - 2 * Margin, _height - 2 * Margin);
    _picture->move(Margin, Margin);
    _picture->loadImage(QuestTexts::picture(*_quest->data_quest));
}

void GUIQuestQueueLogIcon::drawBackground(bool bSelected)
{
    Pen pen(getContent());
    pen.clear();
    pen.drawRect(0, 0, _width, _height, UtilsColor::COLOR_EVENT_BAR_IIEM_BG);
    if (bSelected)
        pen.drawRect(0, 0, _width, _height, {UtilsColor::COLOR_WHITE, 0.5});
    // The green lies over the white of a selection, so at 0.8 only a fifth of what is below shines
    // through.
    if (QuestProgress(*_quest).isComplete())
        pen.drawRect(0, 0, _width, _height, {UtilsColor::COLOR_KQ_GREEN, 0.8});
}

void GUIQuestQueueLogIcon::select(bool bSelect)
{
    drawBackground(bSelect);
    // Undoes dimPicture(), so dimming has to come after select(true), as in GUIQuestQueue::open().
    _picture->alpha(1);
}

void GUIQuestQueueLogIcon::dimPicture() { _picture->alpha(0.5); }

void GUIQuestQueueLogIcon::highlightIcon(bool bWithoutEnd)
{
    constexpr int Pulses = 4, Endless = -1;
    constexpr double Amount = 0.7, Pause = 0.3, FirstRise = 0.5, Rise = 0.7, Fall = 1, LastFall = 1.4;
    // The four pulses take 7.9 seconds: 2.6 for the rises (0.5 + 3 * 0.7), 4.4 for the falls (3 *
    // 1 + 1.4) and 0.9 for the three pauses.
    _pulses = make<Timeline>();
    for (int i = 0; i < Pulses; ++i) {
        const bool bIsFirst = i == 0, bIsLast = i == Pulses - 1;
        _pulses->add(getContent(), bIsFirst ? FirstRise : Rise,
                     {TweenTo::tint(UtilsColor::COLOR_QUEST_HIGHLIGHT, Amount)}, {.delay = bIsFirst ? 0 : Pause});
        _pulses->add(getContent(), bIsLast ? LastFall : Fall, {TweenTo::tint(UtilsColor::COLOR_QUEST_HIGHLIGHT, 0)},
                     {.ease = Ease::CircOut});
    }
    // An endless run does not get to onPulsed(), so it leaves v_has_changed as it is.
    if (bWithoutEnd)
        _pulses->repeat(Endless);
    else
        _pulses->call({this, &GUIQuestQueueLogIcon::onPulsed});
    _pulses->restart();
}

void GUIQuestQueueLogIcon::stopHighlightAnimation()
{
    // A pulse may be cut off halfway, so its tint has to be wiped from the content.
    if (std::exchange(_pulses, nullptr))
        getContent()->colorTransform({});
}

void GUIQuestQueueLogIcon::onPulsed()
{
    // From now on the player knows of the change.
    _quest->v_has_changed = false;
}

void GUIQuestQueueLogIcon::fadeOut(const Callback<>& gone)
{
    stopHighlightAnimation();
    tween(this, IconStripFrame::FADE_TIME, {TweenTo::scaleX(0), TweenTo::scaleY(0)},
          {.ease = Ease::BackIn, .onComplete = gone});
}
