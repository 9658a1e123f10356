#include "frame/quests/GUIQuestQueueLogIcon.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "frame/iconStrip/IconStripFrame.h"
#include "frame/quests/QuestProgress.h"
#include "frame/quests/QuestTexts.h"
#include "runtime/time/Tween.h"

#include <numbers>

void GUIQuestQueueLogIcon::build()
{
    constexpr double Size = IconStripFrame::PICTURE_SIZE;
    constexpr Rgb OnGreen = 0xF8F8F8;
    GUIButtonBehavior::build();
    drawBackground(false);
    const auto picture = make<GUIImage>(getContent());
    StyleGUIImage& style = *picture->styleGUIImage();
    style.bImageCentered = style.bImageTinted = true;
    style.nTimeFadeIn = 0;
    style.nTintColor = QuestProgress(*_quest).isComplete() ? OnGreen : IconStripFrame::PICTURE_COLOR;
    picture->setSize(Size, Size);
    picture->move((_width - Size) / 2, (_height - Size) / 2);
    picture->loadImage(QuestTexts::picture(*_quest->data_quest));
}

void GUIQuestQueueLogIcon::drawBackground(bool bSelected)
{
    static const ColorGradientDescriptor Selected = {{0xD8D8D8, 0xF3F3F3}, {1, 1}, {50, 200}, std::numbers::pi / 2};
    Pen pen(getContent());
    pen.clear();
    pen.drawRect(0, 0, _width, _height, bSelected ? Fill(Selected) : Fill(UtilsColor::COLOR_EVENT_BAR_IIEM_BG));
    if (QuestProgress(*_quest).isComplete())
        pen.drawRect(0, 0, _width, _height, {UtilsColor::COLOR_KQ_GREEN, 0.8});
}

void GUIQuestQueueLogIcon::highlightIcon(bool bWithoutEnd)
{
    constexpr int Pulses = 4, Endless = -1;
    constexpr double Amount = 0.7, Pause = 0.3, Rise = 0.7, Fall = 1;
    _pulses = make<Timeline>();
    for (int i = 0; i < Pulses; ++i) {
        _pulses->add(getContent(), Rise, {TweenTo::tint(UtilsColor::COLOR_QUEST_HIGHLIGHT, Amount)},
                     {.delay = i > 0 ? Pause : 0});
        _pulses->add(getContent(), Fall, {TweenTo::tint(UtilsColor::COLOR_QUEST_HIGHLIGHT, 0)},
                     {.ease = Ease::CircOut});
    }
    if (bWithoutEnd)
        _pulses->repeat(Endless, Pause);
    else
        _pulses->call({this, &GUIQuestQueueLogIcon::onPulsed});
    _pulses->restart();
}

void GUIQuestQueueLogIcon::stopHighlightAnimation()
{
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
