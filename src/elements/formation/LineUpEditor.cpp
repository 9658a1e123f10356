#include "elements/formation/LineUpEditor.h"

#include "core/datas/Data.h"
#include "game/rules/LineUp.h"
#include "game/rules/UtilsFormation.h"

// Finds new places for those footballers of the saved line-up whose places have gone to others, whom the player has
// moved. `unchanged` are the places where he has moved nobody.
static void placePushedOut(Data& merged, const Data& saved, const Data& mine, const QList<int>& unchanged)
{
    const auto isPushedOut = [&](qint64 nPlayer) {
        return nPlayer != 0 && LineUp::placeOf(merged, nPlayer) == 0 && LineUp::placeOf(saved, nPlayer) != 0;
    };
    const auto isFree = [&](int nPlace) { return LineUp::playerAt(merged, nPlace) == 0; };
    // Gives each of them the place that he has in the player's line-up, if that is free.
    for (const int nPlace : unchanged)
        if (const qint64 nPlayer = LineUp::playerAt(mine, nPlace); isFree(nPlace) && isPushedOut(nPlayer))
            LineUp::put(merged, nPlace, nPlayer);
    // Gives the others any place that has become empty. A place that is empty in the saved line-up stays so.
    const auto hasBecomeFree = [&](int nPlace) { return isFree(nPlace) && LineUp::playerAt(saved, nPlace) != 0; };
    for (const int nPlace : unchanged)
        if (const qint64 nPlayer = LineUp::playerAt(mine, nPlace); isPushedOut(nPlayer))
            if (const auto free = std::ranges::find_if(unchanged, hasBecomeFree); free != unchanged.end())
                LineUp::put(merged, *free, nPlayer);
}

// Gives each role of the merged line-up to whom it was given last: by the player here, or else on his other phone, or
// else before both. Who can't have it any more is left out. `before` is what was saved when the player began here.
static void settleRoles(Data& merged, const Data& before, const Data& saved, const Data& mine)
{
    const auto starts = [](const Data& lineUp, qint64 nPlayer) {
        return UtilsFormation::isPlayerNominated(lineUp, nPlayer) == UtilsFormation::Starter;
    };
    for (const Literal& sRole : LineUp::Roles) {
        const auto holderIn = [&](const Data& lineUp) { return lineUp.get(sRole).toUInt(); };
        // Whoever is being dragged has no place, and keeps his roles until he has arrived.
        const auto canHaveIt = [&](qint64 nPlayer) {
            return starts(merged, nPlayer) || (nPlayer == holderIn(mine) && LineUp::placeOf(mine, nPlayer) == 0);
        };
        const qint64 nBefore = holderIn(before);
        qint64 nHolder = canHaveIt(nBefore) ? nBefore : 0;
        for (const Data* const lineUp : {&saved, &mine}) {
            const qint64 nChosen = holderIn(*lineUp);
            // An empty role is a choice only if its former holder still starts in that line-up. Otherwise he has lost
            // the role with his place.
            const bool bIsChoice = nChosen != 0 ? canHaveIt(nChosen) : starts(*lineUp, nBefore);
            if (nChosen != nBefore && bIsChoice)
                nHolder = nChosen;
        }
        merged.set(sRole, nHolder);
    }
}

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

void LineUpEditor::resume(const Data& lineUp, const Data& own, const Data& savedThen)
{
    _lineUp = lineUp.clone();
    setOwnLineUp(own);
    // What is saved now comes as news to that line-up.
    const Ref<Data> saved = std::exchange(_saved, savedThen.clone());
    received(*saved);
}

void LineUpEditor::received(const Data& lineUp)
{
    if (!bIsOpen()) {
        _lineUp = lineUp.clone();
    } else if (!isSameChoice(lineUp, *_saved)) {
        // Ends moves and previews first, since they belong to the line-up as it was.
        finishEdits();
        const Ref<Data> before = std::exchange(_saved, lineUp.clone());
        merge(*before);
    } else {
        // Only what the player does not choose here may be new, such as the card for half-time.
        const Value choices = LineUp::choicesOf(*_lineUp);
        _lineUp = lineUp.clone();
        LineUp::takeChoices(*_lineUp, choices);
    }
    _saved = lineUp.clone();
    tellChange();
}

void LineUpEditor::merge(const Data& savedThen) { _lineUp = merged(savedThen); }

// Starts from the line-up that is saved now, and repeats the player's changes in it: first his choices, then each
// footballer whom he has moved.
Ref<Data> LineUpEditor::merged(const Data& savedThen) const
{
    // The player has not moved those who have left the club, so they go from all line-ups that are compared.
    const Ref<Data> saved = withoutLeavers(*_saved), own = withoutLeavers(*_lineUp), then = withoutLeavers(savedThen);
    const Data &mine = *own, &before = *then;
    const Ref<Data> merged = saved->clone();
    if (isSameChoice(mine, before))
        return merged;
    const auto mineDiffersFrom = [&](const Data& other, const QString& sColumn) {
        return !looselyEqual(mine.get(sColumn), other.get(sColumn));
    };
    for (const QString& sColumn : choices())
        if (mineDiffersFrom(before, sColumn))
            merged->set(sColumn, mine.get(sColumn));
    // The youth team has no roles, such as the captain's. The first team has all of them.
    const bool bHasRoles = choices().contains(LineUp::Roles[0]);
    QList<int> changed, unchanged;
    for (int nPlace = 1; nPlace <= LineUp::placesOf(mine); ++nPlace) {
        const bool bIsSame = LineUp::playerAt(mine, nPlace) == LineUp::playerAt(before, nPlace);
        (bIsSame ? unchanged : changed).append(nPlace);
    }
    // The places of one formation mean nothing in another one. So the player's whole team is taken if he has chosen
    // another formation, or if the saved one is another by now and he has moved somebody.
    const QString sType = typeColumn();
    if (mineDiffersFrom(before, sType) || (!changed.isEmpty() && mineDiffersFrom(*saved, sType))) {
        merged->set(sType, mine.get(sType));
        LineUp::takePlayers(*merged, mine);
        if (bHasRoles)
            settleRoles(*merged, before, *saved, mine);
        return merged;
    }
    // Takes out whoever the player has taken out or is dragging, also if he has another place in the saved line-up.
    for (const int nPlace : changed) {
        const qint64 nPlayer = LineUp::playerAt(before, nPlace);
        const int nSavedPlace = LineUp::placeOf(*merged, nPlayer);
        if (nSavedPlace != 0 && LineUp::placeOf(mine, nPlayer) == 0)
            LineUp::put(*merged, nSavedPlace, 0);
    }
    for (const int nPlace : changed)
        LineUp::put(*merged, nPlace, LineUp::playerAt(mine, nPlace));
    placePushedOut(*merged, *saved, mine, unchanged);
    if (bHasRoles)
        settleRoles(*merged, before, *saved, mine);
    return merged;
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

void LineUpEditor::tellChange()
{
    if (bIsOpen())
        dropLeavers(*_lineUp);
    // Whoever has left the club is no reason to save the line-up, unless bMissesLeavers() says so. So he also goes from
    // the line-ups with which the player's is compared.
    if (bIsOpen() && !bMissesLeavers())
        for (const Ref<Data>& lineUp : {_saved, _sent})
            if (lineUp)
                dropLeavers(*lineUp);
    dispatchEvent(Event(CHANGED));
}
