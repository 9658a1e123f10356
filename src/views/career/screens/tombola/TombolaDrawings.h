#pragma once

#include "look/controls/PanelRead.h"

class Data_tombola;
class GameNotificationEventTombola;

// The prize draw, which is held again and again: the next one, for which the club has tickets, and the last two.
class TombolaDrawings : public EventDispatcher {
public:
    static constexpr Literal CHANGED = u"tombolaChanged";
    // Tells, in place of CHANGED, that the next draw has become the latest of the former ones.
    static constexpr Literal HANDED_OVER = u"tombolaHandedOver";

    struct Former {
        Ref<Data_tombola> drawing;
        // Whether a button covers the result, until the player wants to know who has won.
        bool bIsCovered;
    };

    TombolaDrawings();

    void load();
    // Returns the read of the draws, for which the owner names the panel that shows how it stands.
    PanelRead& reading() { return _reading; }

    // Returns the next draw, also when its time has just come; nullptr until one is known.
    const Ref<Data_tombola>& next() const { return _next; }
    // Returns the former draws, the newest first.
    const QList<Former>& former() const { return _former; }
    // Returns the number of tickets; std::nullopt as long as it is not known.
    const std::optional<int>& nTickets() const { return _nTickets; }

    // Adds the next draw to the former ones, since its time has come.
    void closeNext();
    void uncover(const Data_tombola& drawing);

private:
    void onDrawings(const Ref<DataVect>& rows);
    void onNews(const GameNotificationEventTombola& event);
    Former* find(const Data_tombola& drawing);
    // Adds a draw as the latest of the former ones.
    void addFormer(const Ref<Data_tombola>& drawing);
    void tellChange() { dispatchEvent(Event(CHANGED)); }

    Ref<Data_tombola> _next;
    QList<Former> _former;
    std::optional<int> _nTickets;
    PanelRead _reading;
};
