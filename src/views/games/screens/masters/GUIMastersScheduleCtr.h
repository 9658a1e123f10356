#pragma once

#include "views/games/screens/cups/GUICupsController.h"

class GUIMastersDataModel;
class GUIMastersScheduleCont;

// Shows the matches that belong to the tab on the left, and asks for them if they are missing.
class GUIMastersScheduleCtr : public GUICupsController {
public:
    explicit GUIMastersScheduleCtr(GUIMastersScheduleCont* cont) : _cont(cont) {}

protected:
    void constructed() override;
    void onDataModelUpdate(const Value& dataModel) override;

private:
    enum Panel { INFO, PRELIM, KNOCKOUT };

    void onLeagueContTabChanged(const ComponentMessageEvent& message);
    void applyTabSelection();
    Panel wishedPanel() const;
    // Also asks for what is not.
    bool bIsLoaded(Panel panel);

    GUIMastersScheduleCont* const _cont;
    Ref<GUIMastersDataModel> _dataModel;
    int _nCurrentLeagueTabSelected = -1;
};
