#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingRead.h"
#include "core/ui/controls/GUIComboSearch.h"
#include "game/gateway/OpponentGateway.h"

class Data_search_result;
class GUIClickTooltip;

// Finds a club by a part of its name. The screen hears of the choice by Torvel1on1Message::OPPONENT_SELECTED, and by
// OPPONENT_DESELECTED when the player takes it back.
//
//     _search = make<GUIComboSearchClub>(getContainer());
//     _search->styleGUIComboSearch()->bDeleteResultOnUndo = true; // else the hits appear again
//     _search->setSize(186, 24);
class GUIComboSearchClub : public GUIComboSearch {
public:
    using GUIComboSearch::GUIComboSearch;

    // Returns the club that was chosen last, or nullptr.
    Data_search_result* chosen() const;

protected:
    void init() override;
    void search(const QString& sText) override;
    void fillSearchResultElements() override;
    // Shows the chosen club in the field, and tells the screen of it.
    void setResultText() override;
    void onSelectionUndo() override;

    // Returns whose names are searched.
    virtual OpponentGateway::Named searchedBy() const { return OpponentGateway::Named::Club; }
    virtual QString sRowText(const Data_search_result& hit) const;
    // Sets which shares of the width the columns take: the text, the icon of the strength, and the strength.
    void setColumns(double nText, double nIcon, double nStrength);

private:
    void onHits(const Ref<DataVect>& rows);
    void onRefused();

    QList<Ref<Data_search_result>> _hits;
    PendingRead _call;
    ScreenBus _screenBus;
    // Tells that nothing fits the search.
    Ref<GUIClickTooltip> _tooltip;
};

// Finds a manager by his name or his club's. ElementEvent::CHANGE_EVENT tells of the choice, and
// Torvel1on1Message::OPPONENT_DESELECTED on the screen's bus that the player has taken it back.
class GUIComboSearchAccount : public GUIComboSearchClub {
public:
    using GUIComboSearchClub::GUIComboSearchClub;

    // Shows somebody as if he had been found.
    void setResult(const QString& sResult);

protected:
    void init() override;
    void setResultText() override;
    OpponentGateway::Named searchedBy() const override { return OpponentGateway::Named::Either; }
    QString sRowText(const Data_search_result& hit) const override;
};
