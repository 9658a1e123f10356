#pragma once

#include "views/games/elements/cups/GUICupsBasicTab.h"

class GUICupDataModel;
class GUICupsKOTabList;

// What the national cup is about, and how far the own club has come.
class GUICupKOTab : public GUICupsBasicTab {
public:
    using GUICupsBasicTab::GUICupsBasicTab;

    // Shows the cup. The model is asked to read the own club's matches if they are missing.
    void setData(GUICupDataModel& model);

protected:
    void build() override;

private:
    // Shows the own club's matches in its cup, or why it plays in none.
    void showStanding(const GUICupDataModel& model);

    Ref<GUICupsKOTabList> _list;
};
