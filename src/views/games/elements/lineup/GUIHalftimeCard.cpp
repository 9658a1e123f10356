#include "views/games/elements/lineup/GUIHalftimeCard.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "look/controls/GUITextCounter.h"
#include "views/games/elements/lineup/GUIHalftimeSlot.h"

void GUIHalftimeCard::build()
{
    constexpr double Gap = 16, StatusY = 22;
    _slot = make<GUIHalftimeSlot>(getContent());
    _slot->setSize();
    _slot->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIHalftimeCard::showStatus});
    const double x = _slot->width() + Gap, w = _width - x;
    makeText(getContent(), {x, 2, w}, greyText(), u"unique_halftimeaction"_s);
    _txtStatus = makeText(getContent(), {x, StatusY, w}, noteText());
    _countdown = make<GUITextCounter>(getContent());
    _countdown->styleGUIText()->nColor = UtilsColor::COLOR_RED;
    _countdown->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    _countdown->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
    _countdown->setSize(w, 20);
    _countdown->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIHalftimeCard::onDeadline});
}

void GUIHalftimeCard::setData(const MatchSide& side, bool bIsLiveTicker)
{
    _bIsLiveTicker = bIsLiveTicker;
    _slot->setSide(side);
    showStatus();
}

void GUIHalftimeCard::showStatus()
{
    _txtStatus->setText();
    _countdown->stopCounter();
    if (!_bIsLiveTicker)
        return;
    if (_slot->bIsSecret())
        return _txtStatus->setLocaText(_slot->bHasCard() ? u"text_halftimehidden"_s : u"text_halftimenocard"_s);
    if (!_slot->bCanBeChosen() && _slot->bHasCard())
        return _txtStatus->setLocaText(u"text_halftimeplayed"_s);
    const qint64 nSeconds = _slot->bCanBeChosen() ? _slot->nSecondsToSet() : 0;
    if (nSeconds <= 0)
        return;
    // The time itself stands behind the text.
    _txtStatus->setLocaText(u"label_actioncardcountdown"_s, Value::record({{u"counter"_s, u""_s}}));
    _countdown->move(_txtStatus->x() + _txtStatus->textWidth(), _txtStatus->y(), Rounded);
    _countdown->startCounter(qint32(nSeconds));
}

void GUIHalftimeCard::onDeadline()
{
    _slot->refresh();
    showStatus();
}
