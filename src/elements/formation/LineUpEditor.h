#pragma once

#include "runtime/base/Event.h"

class Data;

// Holds the line-up that is being edited, and the one that the server has. The parts of a screen read it here, change
// it here, and hear of each other's changes from here; none keeps a copy. Derived editors say what else there is to
// choose.
class LineUpEditor : public EventDispatcher {
public:
    // The event that tells that the line-up or its saved state has changed. Listeners compare with what they show: most
    // changes touch little.
    static constexpr Literal CHANGED = u"formationChanged";
    // The event that tells that all footballers must be in their places: the places are about to change, or the line-up
    // is looked at as a whole.
    static constexpr Literal GATHERS = u"formationGathers";

    bool bIsOpen() const { return bool(_lineUp); }
    const Data& lineUp() const { return *_lineUp; }
    // The line-up that the server has.
    const Data& savedLineUp() const { return *_saved; }
    // Returns the formation with its places on the pitch; nullptr while none is chosen.
    virtual const Data* layout() const = 0;
    // Returns the footballer's record; nullptr if he has left the club.
    virtual Ref<Data> playerOf(qint64 nPlayerId) const = 0;

    // Brings down footballers who are in the air: to where they were let go, or while the finger holds them, back to
    // where they were taken from.
    void gather() { dispatchEvent(Event(GATHERS)); }
    // Puts a footballer on a place; 0 empties it. He leaves the place that he had.
    void put(int nPlace, qint64 nPlayerId);
    // Goes back to a line-up that was there before.
    void restore(const Data& lineUp);
    // Takes up a line-up that was left unsaved when the server had `savedThen`. Changes saved on another phone since
    // stay.
    void resume(const Data& lineUp, const Data& savedThen);
    // Tells that something of the line-up looks different now: a deadline has just passed, or the squad has changed.
    void refresh() { tellChange(); }

    // Whether the line-up differs from the one that the server has.
    bool bIsUnsaved() const { return bIsOpen() && !isSameChoice(*_lineUp, *_saved); }
    // Whether the line-up, just as it is, is on its way to the server.
    bool bIsBeingSaved() const { return _sent && isSameChoice(*_lineUp, *_sent); }
    // Notes the line-up that is on its way to the server; nullptr once that is answered.
    void sends(const Ref<Data>& lineUp) { _sent = lineUp; }
    // Takes the server's line-up, which the player may have saved on another phone. It replaces all that he has not
    // changed here.
    void received(const Data& lineUp);

protected:
    virtual bool isSameChoice(const Data& a, const Data& b) const = 0;
    // Returns the columns of all choices beside the footballers' places. First comes the type of formation, without
    // which these mean nothing.
    virtual QStringList choices() const = 0;
    // Takes footballers out who have left the club.
    virtual void dropLeavers(Data& lineUp) const;
    void tellChange();

    Ref<Data> _lineUp;
    Ref<Data> _saved;
    Ref<Data> _sent;

private:
    QString typeColumn() const { return choices().first(); }
    // Returns what is saved now, with all that the player has changed here since `before`.
    Ref<Data> merged(const Data& before) const;
};
