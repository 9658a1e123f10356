#pragma once

#include "core/message/ComponentMessenger.h"
#include "game/news/NewDay.h"

class DecisionEvent;
class GUICardDeck;
class GUICardDeckPageControl;
class GUIHeader;
class GUIQuestQueue;
class GUISearchHelpMenu;
class GUISystemInfoDev;
class GUIUserEventsIconBar;
class GUIWindow;

// Holds what stays around the views while the player is logged in: header, menu, card deck, news, quests and search. It
// also opens the windows that greet him. Ends with destroy().
class GameLayer : public Object {
public:
    // Builds the layer, hidden behind the loading screen.
    void build();
    void show();
    void destroy();

    // Builds anew all that has texts, for another language or other settings.
    void rebuild();

    // Returns the bus over which the parts around the views talk.
    ComponentMessenger* hudMessenger() const { return _hudMessenger; }
    const Ref<GUICardDeck>& cardDeck() const { return _cardDeck; }
    const Ref<GUIUserEventsIconBar>& userEvents() const { return _userEvents; }
    const Ref<GUIQuestQueue>& questQueue() const { return _questQueue; }

    // Opens the window that greets the player, if one is due: the login marathon, or else the daily bonus. It does
    // nothing while one of them is open.
    void createAfterLoginPopup();

private:
    void buildHeader();
    void buildCardDeck();
    void showCardDeckControl();
    // Builds the news and the quests.
    void buildQueues();
    void showNews();

    void followClub();
    void letGreetingsComeAgain();
    void warnIfLoginIsNotKept();
    void onPasswordOffered(const DecisionEvent& event);
    void onClubConfig();
    void onLeague();
    void onNewDay();
    // Returns the length of the marathon that opens by itself now; 0 if none does.
    static int nDaysOfMarathon();
    void offerBonus();
    void greet(const Ref<GUIWindow>& window);
    void onGreetingClosed();

    Ref<ComponentMessenger> _hudMessenger = make<ComponentMessenger>();
    Ref<GUIHeader> _header;
    Ref<GUICardDeck> _cardDeck;
    Ref<GUICardDeckPageControl> _cardDeckControl;
    // The news.
    Ref<GUIUserEventsIconBar> _userEvents;
    Ref<GUIQuestQueue> _questQueue;
    Ref<GUISearchHelpMenu> _searchHelpMenu;
    // The developers' overlay; nullptr in a released client.
    Ref<GUISystemInfoDev> _systemInfo;
    // The open window of the login marathon or of the daily bonus.
    Ref<GUIWindow> _greeting;
    // The club for which the layer was built.
    QString _sClub;
    // The country in whose leagues it plays; empty if it has not joined one yet.
    QString _sLeagueDb;
    // Whether the bonus of this day was offered. That happens once: a player who has refused it would otherwise get its
    // window again with every news.
    bool _bIsBonusShown = false;
    NewDay _newDay;
};
