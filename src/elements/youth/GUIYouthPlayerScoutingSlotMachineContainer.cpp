/*
 * Runs two rows, strength and age, each with a digit display and reels at the same place.
 * startSlotMachine() empties the digits and sets the reels turning, and stopSlotMachine() gives
 * them their targets. Each machine reports its end to onReelsStopped(), which counts down and ends
 * the run with the last one. setValuesStatic() and setCovered() show the digits instead and hide
 * the reels.
 */
#include "elements/youth/GUIYouthPlayerScoutingSlotMachineContainer.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "elements/digitsDisplay/GUIDigitsDisplay.h"
#include "elements/slotMachine/GUISlotMachine.h"

namespace {

constexpr int BoxSize = 26, RowGap = 4;

// Returns where the two digits of a number stand on their reels. These begin with the "1" and end with the "0".
QList<int> positionsOf(int nNumber)
{
    // Numbers outside two digits are cut to the nearest end. Then 47 gives the positions 3 and 6,
    // and 7 counts as "07" and gives 9 and 6.
    nNumber = std::clamp(nNumber, 0, 99);
    const auto position = [](int nDigit) { return (nDigit + 9) % 10; };
    return {position(nNumber / 10), position(nNumber % 10)};
}

} // namespace

void GUIYouthPlayerScoutingSlotMachineContainer::build()
{
    constexpr bool HasPoint = true;
    styleGUI_KQ_Content()->bDrawOutline = styleGUI_KQ_Content()->bDrawBackground = false;
    GUI_KQ_Content::build();
    const auto descriptor = make<GUISlotMachineBarrelElementDescriptor>();
    descriptor->sBarrelElementType = GUISlotMachineBarrelElementDescriptor::SLOT_MACHINE_BARREL_ELEMENT_LABEL;
    descriptor->nBarrelElementSize = 20;
    descriptor->barrelElementLabelStyle = make<StyleGUIText>();
    descriptor->barrelElementLabelStyle->bBold = true;
    descriptor->barrelElementLabelStyle->nColor = UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
    descriptor->barrelElementLabelStyle->nIdFormat = StyleGUIText::STD_L;
    _strength = buildRow(u"label_strength"_s, 0, HasPoint, descriptor);
    _age = buildRow(u"label_age"_s, BoxSize + RowGap, !HasPoint, descriptor);
    // Needs both rows, since it moves both labels and measures the strength digits.
    setLabelsAlign(GUI_Enum_Alignment::LEFT);
    controlAgeVisibility(false);
}

GUIYouthPlayerScoutingSlotMachineContainer::Row GUIYouthPlayerScoutingSlotMachineContainer::buildRow(
    const QString& sLabel, double y, bool bHasPoint, const Ref<GUISlotMachineBarrelElementDescriptor>& descriptor)
{
    Row row;
    row.digits = make<GUIDigitsDisplay>(getContainer());
    row.digits->styleDigitsDisplay()->hasDecimalPoint = bHasPoint;
    row.digits->styleDigitsDisplay()->styleDigit->nDigitSize = BoxSize;
    row.digits->styleDigitsDisplay()->styleDigit->sBackgroundStyle = StyleGUIDigit::GUI_DIGIT_BACKGROUND_STYLE_BARREL;
    row.digits->styleDigitsDisplay()->styleDigit->styleGUITextLabel->nIdFormat = StyleGUIText::STD_L;
    // Follows the style settings, and comes before the reels, which take over the digits as
    // targets and the width.
    row.digits->setSize();
    row.digits->move(0, y);
    row.digits->clear();

    row.reels = make<GUISlotMachine>(getContainer());
    row.reels->barrelElementDescriptor = descriptor;
    row.reels->setTargets(row.digits->getDigits());
    row.reels->setSlotElements({u"1"_s, u"2"_s, u"3"_s, u"4"_s, u"5"_s, u"6"_s, u"7"_s, u"8"_s, u"9"_s, u"0"_s});
    row.reels->nTargetsSize(BoxSize);
    row.reels->setSize(row.digits->width(), BoxSize);
    row.reels->move(0, y);
    row.reels->addEventListener(ElementEvent::COMPLETE_EVENT,
                                {this, &GUIYouthPlayerScoutingSlotMachineContainer::onReelsStopped});

    row.label = makeText(getContainer(), {.y = y, .h = BoxSize},
                         colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD).large(), sLabel);
    return row;
}

void GUIYouthPlayerScoutingSlotMachineContainer::setLabelsAlign(const QString& sAlign)
{
    constexpr double Gap = 8;
    // The width of the strength digits serves both rows, so that labels on the right share one
    // left edge.
    const double xRight = _strength.digits->drawnSize().width() + Gap;
    for (const Row& row : {_strength, _age}) {
        if (sAlign == GUI_Enum_Alignment::LEFT) {
            // The negative x makes the word end just before the numbers: a text width of 50 gives
            // -58.
            row.label->move(-row.label->textWidth() - Gap);
            continue;
        }
        row.label->move(xRight);
        // A longer word gets smaller letters, so that it does not reach beyond the panel.
        row.label->setSize(_width - xRight);
        row.label->fitIntoLine();
    }
}

void GUIYouthPlayerScoutingSlotMachineContainer::controlAgeVisibility(bool bShow)
{
    _age.digits->bIsVisible(bShow);
    _age.label->bIsVisible(bShow);
    // The visibility of the age reels also decides whether they take part in the next run, so this
    // must be called before startSlotMachine().
    _age.reels->bIsVisible(bShow);
}

void GUIYouthPlayerScoutingSlotMachineContainer::setCovered()
{
    for (const Row& row : {_strength, _age}) {
        // With its reels hidden, the age stays out of the next run until
        // controlAgeVisibility(true) is called.
        row.reels->hide();
        row.digits->setCovered();
    }
}

void GUIYouthPlayerScoutingSlotMachineContainer::setValuesStatic(double nStrength, int nAge)
{
    if (_bIsRunning)
        return;
    _strength.digits->setValue(nStrength);
    controlAgeVisibility(nAge > 0);
    if (nAge > 0)
        _age.digits->setValue(nAge);
    // Must follow controlAgeVisibility(), which shows the age reels again along with the digits.
    _strength.reels->hide();
    _age.reels->hide();
}

void GUIYouthPlayerScoutingSlotMachineContainer::startSlotMachine()
{
    if (std::exchange(_bIsRunning, true))
        return;
    _strength.digits->clear();
    _age.digits->clear();
    _strength.reels->show();
    _strength.reels->start();
    // Counts the machines in this run. stopSlotMachine() and onReelsStopped() rely on it, so
    // showing or hiding the age during a run does not change who is waited for.
    _nTurning = 1;
    if (_age.reels->bIsVisible()) {
        _age.reels->start();
        ++_nTurning;
    }
}

void GUIYouthPlayerScoutingSlotMachineContainer::stopSlotMachine(double nStrength, int nAge)
{
    if (!_bIsRunning)
        return;
    // The strength has one digit before the point and one behind it.
    _strength.reels->stop(positionsOf(int(std::round(nStrength * 10))));
    // An age that does not turn in this run is ignored.
    if (_nTurning > 1)
        _age.reels->stop(positionsOf(nAge));
}

void GUIYouthPlayerScoutingSlotMachineContainer::onReelsStopped()
{
    // With two machines the first report takes the count from 2 to 1 and returns; the second goes
    // on. Reports after reset() are dropped.
    if (!_bIsRunning || --_nTurning > 0)
        return;
    // Cleared before the event, so that a listener can call setValuesStatic() or start a new run
    // at once.
    _bIsRunning = false;
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUIYouthPlayerScoutingSlotMachineContainer::reset()
{
    // Cleared first, so that onReelsStopped() ignores any report that resetting the reels may
    // cause.
    _bIsRunning = false;
    for (const Row& row : {_strength, _age}) {
        row.digits->clear();
        row.reels->reset();
    }
    controlAgeVisibility(false);
    // setCovered() or setValuesStatic() may have hidden them, and the call above touches only the
    // age.
    _strength.reels->show();
}
