#pragma once

#include "elements/cardMask/GUICardMaskWindow.h"
#include "elements/matchSelector/GUIMatch.h"

class DataVect;
class GUIMatchPreview;
class GameNotificationEventMatch;

// A match on which an action card can be played, with its kick-off.
class GUIMatchCardMask : public GUIMatch {
public:
    using GUIMatch::GUIMatch;

protected:
    void build() override;
    void setMatchType() override;

private:
    Ref<GUIText> _txtDate;
};

// The mask for cards that act on one match of the club, upcoming or under way.
class GUICardMaskWindowAction : public GUICardMaskWindowTargeting {
protected:
    void buildHeader() override;
    void buildContent() override;
    // Takes a match id as the target.
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    void onCardTargetChanged() override;
    QString getDefaultCardDeckIdentifier() const override;

private:
    void onMatchesLoaded(const QList<Ref<Data_match>>& matches);
    void onRefused();
    void onMatchNews(const GameNotificationEventMatch& event);
    void onCardApplied(const ComponentMessageEvent& message);
    Ref<Data_match> selectedMatch() const;

    Ref<GUIMatchPreview> _matchPreview;
    QList<Ref<Data_match>> _matches;
    // The match for which the mask was opened, and with which the list begins; -1 for none.
    qint64 _nFirstMatchId = -1;
    // The match on view, which stays selected when the list is read anew; -1 for none.
    qint64 _nSelectedMatchId = -1;
};
