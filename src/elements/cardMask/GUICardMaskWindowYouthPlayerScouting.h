#pragma once

#include "core/remoteservice/PendingRead.h"
#include "elements/cardMask/GUICardMaskWindow.h"
#include "game/news/NewDay.h"

class Data_youthplayer;
class GUIYouthPlayerSelector;

// The mask for cards that scout a youth player: they find out how strong he is. The player chooses among the youth
// players whom the academy suggests. Each position has a tab.
class GUICardMaskWindowYouthPlayerScouting : public GUICardMaskWindow {
protected:
    void buildHeader() override;
    void buildContent() override;
    // The target is a Data_youthplayer.
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    GUICardMaskCardSlot* updateMaskByClickedCard(const Data_card& card) override;
    QString getDefaultCardDeckIdentifier() const override;

private:
    using Players = QList<Ref<Data_youthplayer>>;

    void load();
    void onRead(const Ref<DataVect>& rows);
    void onRefused(const Ref<DataVect>& reason);
    // Shows the youth player for whom the mask was opened, or else bestToScout().
    void showWanted();
    // Returns whom to show if the mask was opened for a card: the youth player on view, although he may be scouted
    // already, since the player means him. If there is none, returns the first one who can be scouted; if nobody can,
    // the last one, or nullptr.
    Ref<Data_youthplayer> bestToScout() const;
    // Hides all but the waiting circle, or shows it again.
    void showParts(bool bShow);
    void onYouthNews();
    void onTab();
    void onCardSet();
    void onCardRemoved();
    void onPlayerChanged();
    // Returns the youth players of a position among whom the player can choose.
    Players listed(int nTab) const;
    // Puts the youth players of a position into the selector. Selects the one with that id; for 0, the first one. He is
    // the tab's target from its next selection on.
    void showPlayers(int nTab, qint64 nSelected);
    // Shows the youth players of the selected tab, beginning with the first one.
    void showCurrentTab();
    // Tells the tab how many scoutings are left today. Returns whether that is news to it.
    bool updateCounter(int nTab);
    int nScoutingsLeft() const;

    Ref<GUIYouthPlayerSelector> _selector;
    PendingRead _getPlayers;
    // Calls load() when a new day begins, since scoutings are counted by the day.
    NewDay _newDay;
    // The youth player for whom the mask was opened, or nullptr.
    Ref<Data_youthplayer> _wanted;
    // The tab whose youth players are in the selector; -1 before there are any.
    int _nShownTab = -1;
};
