#pragma once

#include "views/games/screens/cups/GUICupsController.h"

class GUIMastersDataModel;
class GUIMastersLeagueCont;

// Fills the tabs of the masters, and asks for what they lack.
class GUIMastersLeagueCtr : public GUICupsLeagueController {
public:
    explicit GUIMastersLeagueCtr(GUIMastersLeagueCont* cont);

protected:
    void keep(const Value& dataModel) override;
    int nFirstTab() const override;
    void fillTab(int nTab) override;

private:
    void fillPrelimTab();
    void fillKOTab();
    void fillAttendeeTab();

    GUIMastersLeagueCont* const _cont;
    Ref<GUIMastersDataModel> _dataModel;
};
