#pragma once

#include "elements/upgradesDisplay/GUIUpgradesInfoContainer.h"

class Data;
class Data_v_config_youth;
class DragManagerEvent;
class GUIDragManagerClick;
class GUIDragTargetSlot;
class GUIYouthPlayerList;

// The youth squad. While somebody is to take a place in it, those of his position can be dragged from here.
class GUIYouthScoutingPlayerListContainer : public GUIUpgradesInfoContainer {
public:
    explicit GUIYouthScoutingPlayerListContainer(Sprite* spParent);

    const Ref<GUIDragManagerClick>& dragManager() const { return _dragManager; }
    // Scrolls to the footballers of a position.
    void showPosition(const QString& sPosition);
    // Lets the footballers of a position be dragged from here, for the player to choose who makes room for a new one.
    void startExchange(const QString& sPosition);
    void endExchange();

protected:
    void build() override;
    void onDestroy() override;

private:
    GUIDragTargetSlot* ownSlot(const Data* data) const;
    void onSlotSelected(const DragManagerEvent& event);
    void onRowTapped();
    void onLoaded();
    void onChanged();
    // Marks who stands in the line-up, and who can be dragged.
    void markRows();

    const Ref<GUIDragManagerClick> _dragManager;
    Ref<GUIYouthPlayerList> _list;
    // The academy's rules, whose upgrades the badge in the title counts.
    Ref<Data_v_config_youth> _rules;
    // The position to which the list scrolls when its footballers have come.
    QString _sPosition;
    // The position of the footballer who comes; empty without an exchange.
    QString _sExchange;
};
