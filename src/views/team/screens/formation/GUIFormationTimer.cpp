#include "views/team/screens/formation/GUIFormationTimer.h"

#include "core/timer/GameTimer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/rules/SecondsLeft.h"
#include "views/team/screens/formation/FormationEditor.h"

static constexpr Rgb Calm = 0x676767, Urgent = 0xA90524;

GUIFormationTimer::GUIFormationTimer(Sprite* spParent, const Ref<FormationEditor>& editor)
    : GUIElement(spParent),
      _editor(editor)
{}

void GUIFormationTimer::build()
{
    constexpr quint32 Second = 1000;
    _icon = make<GUIImage>(this);
    _icon->styleGUIImage()->nTimeFadeIn = 0;
    _icon->styleGUIImage()->tint(Calm);
    _icon->setSize(TIMER_HEIGHT, TIMER_HEIGHT);
    _icon->loadImage(u"icons/countdown_clock.swf"_s);
    _txtTime = makeText(this, {.x = TIMER_HEIGHT + 8, .h = TIMER_HEIGHT}, colorText(Calm));
    hide();
    GameTimer::getInstance()->addCallback({this, &GUIFormationTimer::update}, Second);
    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUIFormationTimer::update});
}

void GUIFormationTimer::update()
{
    constexpr bool WithoutTimeZone = true;
    constexpr qint64 Hour = 3600, LastQuarter = 900;
    const bool bOver = _editor->bIsOpen() && _editor->bIsDeadlineOver();
    const qint64 nLeft = _editor->bIsOpen() ? std::max<qint64>(secondsLeft(_editor->nDeadline()), 0) : 0;
    const Rgb nIconColor = bOver ? Urgent : Calm;
    // A timer that runs out while it is seen stays at 0:00. For a deadline that is over already none appears.
    bIsVisible(_editor->bIsOpen() && _editor->nDeadline() > 0 && nLeft < Hour && (!bOver || bIsVisible()));
    _txtTime->setColor(nLeft < LastQuarter ? Urgent : Calm);
    _txtTime->setText(Conversion::stampTo_MIN_SEC(double(nLeft), WithoutTimeZone));
    if (_icon->styleGUIImage()->nTintColor != nIconColor) {
        _icon->styleGUIImage()->nTintColor = nIconColor;
        _icon->tintImage();
    }
    // Tells the other parts of the screen that the deadline has passed.
    if (!std::exchange(_bWasOver, bOver) && bOver)
        _editor->refresh();
}
