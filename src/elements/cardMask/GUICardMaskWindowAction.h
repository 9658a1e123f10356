#pragma once

#include "elements/cardMask/GUICardMaskWindow.h"
#include "elements/matchSelector/GUIMatch.h"

class GUIMatchPreview;
class GameNotificationEventMatch;

// One of the matches among which the player chooses in a GUICardMaskWindowAction, with the time of its kick-off.
class GUIMatchCardMask : public GUIMatch {
public:
    using GUIMatch::GUIMatch;

protected:
    void build() override;
    void setMatchType() override;

private:
    Ref<GUIText> _txtDate;
};

// The mask for cards that are played in a match of the club. The match may be under way already.
class GUICardMaskWindowAction : public GUICardMaskWindowTargeting {
protected:
    void buildHeader() override;
    void buildContent() override;
    // The target is the id of a match.
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    void onCardTargetChanged() override;
    QString getDefaultCardDeckIdentifier() const override;

private:
    void onMatchesLoaded(const QList<Ref<Data_match>>& matches);
    void onRefused();
    void onMatchNews(const GameNotificationEventMatch& event);
    void onCardApplied(const ComponentMessageEvent& message);
    // Returns the index of the match on view or, if that is not in the list, of the first one that is not over yet.
    int indexToShow() const;
    Ref<Data_match> selectedMatch() const;

    Ref<GUIMatchPreview> _matchPreview;
    QList<Ref<Data_match>> _matches;
    // The id of the match for which the mask was opened; -1 for none. The list begins with it.
    qint64 _nFirstMatchId = -1;
    // The id of the match on view; -1 for none. It stays selected when the list is read anew.
    qint64 _nSelectedMatchId = -1;
};
