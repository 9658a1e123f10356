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

void LineUpEditor::dropLeavers()
{
    for (int nPlace = 1; nPlace <= LineUp::placesOf(*_lineUp); ++nPlace)
        if (const qint64 nPlayerId = LineUp::playerAt(*_lineUp, nPlace); nPlayerId != 0 && !playerOf(nPlayerId))
            LineUp::put(*_lineUp, nPlace, 0);
}

void LineUpEditor::tellChange()
{
    if (bIsOpen())
        dropLeavers();
    dispatchEvent(Event(CHANGED));
}
