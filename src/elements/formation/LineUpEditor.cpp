#include "elements/formation/LineUpEditor.h"

#include "core/datas/Data.h"
#include "game/rules/LineUp.h"

void LineUpEditor::put(int nPlace, qint64 nPlayerId)
{
    LineUp::put(*_lineUp, nPlace, nPlayerId);
    tellChange();
}

void LineUpEditor::restore(const Value& choices)
{
    LineUp::takeChoices(*_lineUp, choices);
    tellChange();
}

Value LineUpEditor::draft() const { return Value::record({{u"his"_s, LineUp::choicesOf(*_lineUp)}}); }

void LineUpEditor::resume(const Value& draft) { restore(draft[u"his"_s]); }

void LineUpEditor::received(const Data& lineUp)
{
    // Ends moves and previews first, since they are no part of what the player has set up.
    if (bIsOpen() && !isSameChoice(lineUp, *_saved))
        finishEdits();
    const Value his = bIsEdited() ? LineUp::choicesOf(*_lineUp) : Value();
    _saved = lineUp.clone();
    // What he does not choose here is always taken over, such as the card for half-time.
    _lineUp = lineUp.clone();
    LineUp::takeChoices(*_lineUp, his);
    tellChange();
}

void LineUpEditor::dropLeavers(Data& lineUp) const
{
    for (int nPlace = 1; nPlace <= LineUp::placesOf(lineUp); ++nPlace)
        if (const qint64 nPlayerId = LineUp::playerAt(lineUp, nPlace); nPlayerId != 0 && !playerOf(nPlayerId))
            LineUp::put(lineUp, nPlace, 0);
}

Ref<Data> LineUpEditor::withoutLeavers(const Data& lineUp) const
{
    Ref<Data> copy = lineUp.clone();
    dropLeavers(*copy);
    return copy;
}

bool LineUpEditor::differsFromSaved(const Data& lineUp) const
{
    return !isSameChoice(*withoutLeavers(lineUp), *withoutLeavers(*_saved));
}

void LineUpEditor::tellChange()
{
    // Tells nobody of a line-up that has not come yet, though a quest may have ended already.
    if (!bIsOpen())
        return;
    dropLeavers(*_lineUp);
    dispatchEvent(Event(CHANGED));
}
