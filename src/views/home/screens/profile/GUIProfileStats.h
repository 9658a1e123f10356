#pragma once

#include "look/panels/GUISlideShowContainer.h"

class Data_account;
class Data_club;
class Data_league;
class Data_stats_club;
class GUIProfileActivityIndicator;
class GUIProfileStatsPageFigures;
class GUIProfileStatsPageOne;
class GUIProfileStatsPageSetup;

// The club in figures. For the player's own club (bIsUser) a first slide leads to its logo and its name.
class GUIProfileStats : public GUISlideShowContainer {
public:
    GUIProfileStats(Sprite* spParent, bool bIsUser) : GUISlideShowContainer(spParent), _bIsUser(bIsUser) {}

    // Sets what is shown. The account or the league is nullptr for a club without one. Without new statistics those
    // that are shown stay.
    void setData(const Ref<Data_account>& dataAccount, const Ref<Data_club>& dataClub,
                 const Ref<Data_league>& dataLeague, const Ref<Data_stats_club>& dataStats = nullptr);
    const Ref<GUIProfileStatsPageOne>& statsPageOne() const { return _statsPageOne; }

protected:
    void init() override;
    void build() override;

private:
    const bool _bIsUser;
    Ref<GUIProfileActivityIndicator> _activityIndicator;
    Ref<GUIProfileStatsPageSetup> _statsPageSetup;
    Ref<GUIProfileStatsPageOne> _statsPageOne;
    QList<Ref<GUIProfileStatsPageFigures>> _pages;
};
