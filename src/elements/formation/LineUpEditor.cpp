#include "elements/formation/LineUpEditor.h"

#include "core/datas/Data.h"
#include "game/rules/LineUp.h"

void LineUpEditor::put(int nPlace, qint64 nPlayerId)
{
    LineUp::put(*_lineUp, nPlace, nPlayerId);
    tellChange();
}

void LineUpEditor::restore(const Data& lineUp)
{
    _lineUp = lineUp.clone();
    tellChange();
}

void LineUpEditor::received(const Data& lineUp)
{
    const bool bWasUnsaved = bIsUnsaved();
    _saved = lineUp.clone();
    if (!bWasUnsaved)
        _lineUp = lineUp.clone();
    tellChange();
}

void LineUpEditor::dropLeavers(Data& lineUp) const
{
    for (int nPlace = 1; nPlace <= LineUp::placesOf(lineUp); ++nPlace)
        if (const qint64 nPlayerId = LineUp::playerAt(lineUp, nPlace); nPlayerId != 0 && !playerOf(nPlayerId))
            LineUp::put(lineUp, nPlace, 0);
}

void LineUpEditor::tellChange()
{
    // From what is saved as well: it is no change that the player has made here.
    if (bIsOpen())
        for (const Ref<Data>& lineUp : {_lineUp, _saved, _sent})
            if (lineUp)
                dropLeavers(*lineUp);
    dispatchEvent(Event(CHANGED));
}
