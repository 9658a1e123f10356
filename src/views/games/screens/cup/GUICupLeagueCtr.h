/*
 * Picks and fills the tabs of the national cup from the model last handed over.
 */
#pragma once

#include "views/games/screens/cups/GUICupsController.h"

class GUICupDataModel;
class GUICupLeagueCont;

// Fills the tabs of the national cup.
class GUICupLeagueCtr : public GUICupsLeagueController {
public:
    explicit GUICupLeagueCtr(GUICupLeagueCont* cont);

protected:
    void keep(const Value& dataModel) override;
    int nFirstTab() const override;
    void fillTab(int nTab) override;

private:
    void fillKOTab();

    GUICupLeagueCont* const _cont;
    // Both nFirstTab() and fillTab() dereference it, so keep() has to run before them.
    Ref<GUICupDataModel> _dataModel;
};
