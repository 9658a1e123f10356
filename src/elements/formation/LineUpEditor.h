#pragma once

#include "runtime/base/Event.h"

class Data;

// Holds the line-up that the player is editing. All parts of a screen read and change it here, and CHANGED tells them
// of each other's changes; none keeps a copy. Derived editors say what else there is to choose.
//
// The editor also holds the line-up that the server has. If the player's differs, he is asked about it before he leaves,
// and keeps it as a whole when he saves another one on his other phone.
class LineUpEditor : public EventDispatcher {
public:
    // Tells that the line-up has changed, or the one that the server has. Most changes touch little, so listeners
    // compare with what they show.
    static constexpr Literal CHANGED = u"formationChanged";
    // Tells that what is under way must end now, since the line-up is about to be saved or to get other places.
    // Footballers who are moving get to their places, and a preset that is only looked at makes way for the line-up.
    static constexpr Literal FINISH_EDITS = u"formationFinishEdits";

    // Whether there is a line-up to edit yet.
    bool bIsOpen() const { return bool(_lineUp); }
    const Data& lineUp() const { return *_lineUp; }
    // Returns the line-up that the server has.
    const Data& savedLineUp() const { return *_saved; }
    // Returns the formation with its places on the pitch; nullptr while none is chosen.
    virtual const Data* layout() const = 0;
    // Returns the footballer's record; nullptr if he has left the club.
    virtual Ref<Data> playerOf(qint64 nPlayerId) const = 0;
    // Returns the moment until which the line-up can be saved, on the server's clock; 0 stands for always.
    virtual qint64 nDeadline() const { return 0; }

    // Puts footballers who are moving to a place there at once, and ends the look at a preset. A footballer whom the
    // finger still holds goes back to where he was taken from.
    void finishEdits() { dispatchEvent(Event(FINISH_EDITS)); }
    // Puts a footballer on a place; 0 empties it. He leaves the place that he had.
    virtual void put(int nPlace, qint64 nPlayerId);
    // Brings back what LineUp::choicesOf() has told of an earlier line-up. The card for half-time stays as it is now.
    void restore(const Value& choices);
    // Returns the line-up as a record that can be kept. resume() takes it up again.
    virtual Value draft() const;
    virtual void resume(const Value& draft);
    // Has the line-up shown anew, because a deadline has passed or the squad has changed.
    void refresh() { tellChange(); }

    // Whether the line-up differs from the one that the server has. Whoever leaves the club leaves a gap, which is to be
    // filled and saved.
    bool bIsUnsaved() const { return bIsOpen() && !isSameChoice(*_lineUp, *_saved); }
    // Whether the player has changed the line-up himself. Such a gap is no change of his.
    bool bIsEdited() const { return bIsOpen() && differsFromSaved(*_lineUp); }
    // Whether the player has changed nothing since the line-up was sent; false if none is noted as sent.
    bool bIsAsSent() const { return _sent && isSameChoice(*_lineUp, *_sent); }
    // Notes the line-up that is on its way to the server; nullptr once that is answered.
    void noteSent(const Ref<Data>& lineUp) { _sent = lineUp; }
    // Takes the line-up that the server has now. The player may have saved it on another phone. If he has changed
    // something here, his line-up stays as it is.
    virtual void received(const Data& lineUp);

protected:
    virtual bool isSameChoice(const Data& a, const Data& b) const = 0;
    // Takes footballers out who have left the club.
    virtual void dropLeavers(Data& lineUp) const;
    Ref<Data> withoutLeavers(const Data& lineUp) const;
    // Whether it differs from the line-up that the server has by more than footballers who have left the club.
    bool differsFromSaved(const Data& lineUp) const;
    void tellChange();

    Ref<Data> _lineUp;
    Ref<Data> _saved;
    // The line-up that is on its way to the server, or nullptr.
    Ref<Data> _sent;
};
