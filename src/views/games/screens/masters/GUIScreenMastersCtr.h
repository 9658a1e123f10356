#pragma once

#include "views/games/screens/cups/GUIScreenCupsBasicCtr.h"

class GUIMastersDataHandler;
class GUIScreenMasters;

// Leads the masters screen.
class GUIScreenMastersCtr : public GUIScreenCupsBasicCtr {
public:
    explicit GUIScreenMastersCtr(GUIScreenMasters* scr);

protected:
    bool bHasData() const override;
    bool bHasOthers() const override;
    void showTitle() override;
    Ref<GUIContextContainer> openSelector() override;

private:
    GUIScreenMastersCtr(GUIScreenMasters* scr, const Ref<GUIMastersDataHandler>& dataHandler);

    GUIScreenMasters* const _scr;
    const Ref<GUIMastersDataHandler> _dataHandler;
};
