#include "views/games/screens/schedule/GUIHalftimeCards.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "core/style/Style.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUITextCounter.h"
#include "views/games/elements/lineup/GUIHalftimeSlot.h"
#include "views/games/screens/schedule/MatchReports.h"

void GUIHalftimeCards::build()
{
    constexpr double SlotY = 20, TextWidth = 100, BelowSlotEdge = 4, BelowHeading = 10, BelowCaption = 4,
                     BelowLine = 24;
    constexpr bool HasLabel = true;
    const double nRound = Style::ROUNDING();
    Pen(getContent())
        .drawRoundRect(0, 0, _width, HEIGHT, Rounding(0, 0, nRound, nRound), UtilsColor::COLOR_CONTAINER_DEFAULT_BG);
    _spLines = SpritePool::getSprite(getContent());
    Pen lines(_spLines);
    lines.drawRect(0, 0, _width, 1, UtilsColor::COLOR_CONTAINER_LINE);
    lines.drawRect(std::floor(_width / 2), 0, 1, HEIGHT - BelowLine, UtilsColor::COLOR_CONTAINER_LINE);
    for (Ref<GUIHalftimeSlot>& slot : _slots) {
        slot = make<GUIHalftimeSlot>(getContent(), GUICard::PREVIEW, HasLabel);
        slot->setSize();
        slot->move(0, SlotY);
        slot->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIHalftimeCards::showTimeLeft});
    }

    const double x = (_width - TextWidth) / 2;
    const LabelLook look = colorText(UtilsColor::COLOR_GRAY_DARK).wrapped().center();
    double y = SlotY + BelowSlotEdge;
    _txtHeading = makeText(getContent(), {x, y, TextWidth}, look, u"unique_halftimeaction"_s);
    y += _txtHeading->textHeight() + BelowHeading;
    _txtTimeLeft = makeText(getContent(), {x, y, TextWidth}, look, u"label_actioncardcountdown"_s,
                            Value::record({{u"counter"_s, u""_s}}));
    y += _txtTimeLeft->textHeight() + BelowCaption;
    _countdown = make<GUITextCounter>(getContent());
    _countdown->styleGUIText()->nColor = UtilsColor::COLOR_RED;
    _countdown->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
    _countdown->styleGUITextCounter()->bResizeText = false;
    _countdown->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
    _countdown->setSize(TextWidth);
    _countdown->move(x, y, Rounded);
    _countdown->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIHalftimeCards::onDeadline});
}

void GUIHalftimeCards::setData(const MatchReport& report, Phase phase, bool bIsOwnSchedule)
{
    const bool bIsOver = phase == Over;
    _bCountsDown = phase == Running || (phase == Ahead && bIsOwnSchedule);
    for (int nSide = 0; nSide < 2; ++nSide)
        _slots[nSide]->setSide(report.sides[nSide], phase == Ahead);
    placeSlots(bIsOver);
    _spLines->visible(bIsOver);
    _txtHeading->bIsVisible(!bIsOver);
    showTimeLeft();
}

// Places each card in the middle of its half, or leaves the middle of the band to the texts.
void GUIHalftimeCards::placeSlots(bool bIsOver)
{
    const auto& [home, away] = _slots;
    const double w = home->width(), nQuarter = _width / 4;
    home->move(nQuarter - (bIsOver ? w / 2 : w), home->y(), Rounded);
    away->move(3 * nQuarter - (bIsOver ? w / 2 : 0), away->y(), Rounded);
}

void GUIHalftimeCards::showTimeLeft()
{
    const qint64 nSeconds = _bCountsDown ? _slots[0]->nSecondsToSet() : 0;
    _txtTimeLeft->bIsVisible(nSeconds > 0);
    if (nSeconds > 0)
        _countdown->startCounter(qint32(nSeconds));
    else
        _countdown->stopCounter();
}

void GUIHalftimeCards::onDeadline()
{
    for (const Ref<GUIHalftimeSlot>& slot : _slots)
        slot->refresh();
    showTimeLeft();
}
