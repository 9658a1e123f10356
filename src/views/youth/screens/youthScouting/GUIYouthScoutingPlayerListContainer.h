#pragma once

#include "elements/upgradesDisplay/GUIUpgradesInfoContainer.h"

class Data;
class Data_v_config_youth;
class GUIDragManagerClick;
class GUIDragTargetSlot;
class GUIYouthPlayerList;

// The youth squad. While somebody is to take a place in it, those of his position can be dragged from here.
class GUIYouthScoutingPlayerListContainer : public GUIUpgradesInfoContainer {
public:
    explicit GUIYouthScoutingPlayerListContainer(Sprite* spParent);

    const Ref<GUIDragManagerClick>& dragManager() const { return _dragManager; }
    void showPosition(const QString& sPosition);
    void startExchange(const QString& sPosition);
    void endExchange();

protected:
    void build() override;
    void onDestroy() override;

private:
    GUIDragTargetSlot* ownSlot(const Data* data) const;
    void onLoaded();
    void onChanged();
    void showRows();

    const Ref<GUIDragManagerClick> _dragManager;
    Ref<GUIYouthPlayerList> _list;
    // The rules that the badge shows.
    Ref<Data_v_config_youth> _rules;
    QString _sPosition;
    // The position of the footballer who comes; empty without an exchange.
    QString _sExchange;
};
