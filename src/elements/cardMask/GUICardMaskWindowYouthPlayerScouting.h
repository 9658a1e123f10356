#pragma once

#include "core/remoteservice/PendingRead.h"
#include "elements/cardMask/GUICardMaskWindow.h"
#include "game/news/NewDay.h"

class Data_youthplayer;
class GUIYouthPlayerSelector;

// The mask for cards that scout one of the youth players whom the academy suggests. Each position has a tab.
class GUICardMaskWindowYouthPlayerScouting : public GUICardMaskWindow {
protected:
    void buildHeader() override;
    void buildContent() override;
    // Takes a Data_youthplayer as the target.
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    GUICardMaskCardSlot* updateMaskByClickedCard(const Data_card& card) override;
    QString getDefaultCardDeckIdentifier() const override;

private:
    using Players = QList<Ref<Data_youthplayer>>;

    void load();
    void onRead(const Ref<DataVect>& rows);
    void onRefused(const Ref<DataVect>& reason);
    void onPlayers();
    void onChanged();
    void onTab();
    void onCardSet();
    void onCardRemoved();
    void onPlayerChanged();
    // Returns the youth players of a position that can be chosen.
    Players listed(int nTab) const;
    // Returns the first youth player of a position who can be scouted, or nullptr.
    Ref<Data_youthplayer> unscouted(int nTab) const;
    // Fills the selector and the tab with the youth players of a position. Selects the one with that id, or for 0 the
    // first who can be scouted.
    void showPlayers(int nTab, qint64 nSelected);
    void showFirst(int nTab);
    // Shows in the tab how many scoutings are left today. Returns whether that has changed.
    bool showCounter(int nTab);
    int nScoutingsLeft() const;

    Ref<GUIYouthPlayerSelector> _playerStepper;
    PendingRead _getPlayers;
    // Tells when a new day begins, on which the scouts go out anew.
    NewDay _newDay;
    // The youth player for whom the mask was opened; nullptr for anyone.
    Ref<Data_youthplayer> _wanted;
    // The tab whose youth players are in the selector; -1 before there are any.
    int _nShownTab = -1;
};
