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

// The club in figures, on several slides. For the player's own club (bIsUser) there is one more before them, which
// leads to its logo and its name.
class GUIProfileStats : public GUISlideShowContainer {
public:
    GUIProfileStats(Sprite* spParent, bool bIsUser) : GUISlideShowContainer(spParent), _bIsUser(bIsUser) {}

    // Sets what is shown. The account or the league is nullptr for a club without one. If dataStats is nullptr, the old
    // statistics stay.
    void setData(const Ref<Data_account>& dataAccount, const Ref<Data_club>& dataClub,
                 const Ref<Data_league>& dataLeague, const Ref<Data_stats_club>& dataStats = nullptr);
    const Ref<GUIProfileStatsPageOne>& statsPageOne() const { return _statsPageOne; }

protected:
    void init() override;
    void build() override;

private:
    const bool _bIsUser;
    Ref<GUIProfileActivityIndicator> _activityIndicator;
    // The slide that leads to the logo; nullptr for another club.
    Ref<GUIProfileStatsPageSetup> _statsPageSetup;
    // The slide with the club's logo, its league and its manager. It is on show at first.
    Ref<GUIProfileStatsPageOne> _statsPageOne;
    // The slides with the statistics, made when these have come.
    QList<Ref<GUIProfileStatsPageFigures>> _statisticsPages;
};
