#pragma once

#include "runtime/base/Event.h"

class Data;

// A line-up that is being edited, and the one that the server has. The parts of a screen read it here, change it here, and hear of
// each other's changes from here; none keeps a copy. Derived editors say what else there is to choose.
class LineUpEditor : public EventDispatcher {
public:
    // The line-up, or what is saved. Listeners compare with what they show: most changes touch little.
    static constexpr Literal CHANGED = u"formationChanged";
    // All must be in their places: they get new ones, or the line-up is looked at as a whole.
    static constexpr Literal GATHERS = u"formationGathers";

    bool bIsOpen() const { return bool(_lineUp); }
    const Data& lineUp() const { return *_lineUp; }
    // The one that the server has.
    const Data& savedLineUp() const { return *_saved; }
    // Where its places are on the pitch; none while that is not chosen.
    virtual const Data* layout() const = 0;
    // None who has left the club.
    virtual Ref<Data> playerOf(qint64 nPlayerId) const = 0;

    // Who is in the air comes down now: to where he was let go, or while the finger holds him, back to where he was taken from.
    void gather() { dispatchEvent(Event(GATHERS)); }
    // He leaves the place that he had. Nobody is 0.
    void put(int nPlace, qint64 nPlayerId);
    // One that was there before.
    void restore(const Data& lineUp);
    // One that was left unsaved when the server had this other one. What he has saved on another phone since stays.
    void resume(const Data& lineUp, const Data& savedThen);
    // Something of it looks different now: a deadline has just passed, or the squad has changed.
    void refresh() { tellChange(); }

    // Against what the server has.
    bool bIsUnsaved() const { return bIsOpen() && !isSameChoice(*_lineUp, *_saved); }
    // As it is, it is on its way to the server.
    bool bIsBeingSaved() const { return _sent && isSameChoice(*_lineUp, *_sent); }
    // For its match. None once that is answered.
    void sends(const Ref<Data>& lineUp) { _sent = lineUp; }
    // The server tells of another one, which he may have saved on another phone. It replaces all that he has not changed here.
    void received(const Data& lineUp);

protected:
    virtual bool isSameChoice(const Data& a, const Data& b) const = 0;
    // Columns of what he chooses beside the players' places. First comes the type of formation, without which these mean nothing.
    virtual QStringList choices() const = 0;
    // Who has left the club can't play.
    virtual void dropLeavers(Data& lineUp) const;
    void tellChange();

    Ref<Data> _lineUp;
    Ref<Data> _saved;
    Ref<Data> _sent;

private:
    // What is saved now, with all that he has changed here since that line-up.
    Ref<Data> merged(const Data& before) const;
};
