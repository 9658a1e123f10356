/*
 * Declares what the national cup adds to the general screen controller: its test for data, its
 * title and its selector.
 */
#pragma once

#include "views/games/screens/cups/GUIScreenCupsBasicCtr.h"

class GUICupDataHandler;
class GUIScreenCup;

// Leads the national cup screen.
class GUIScreenCupCtr : public GUIScreenCupsBasicCtr {
public:
    explicit GUIScreenCupCtr(GUIScreenCup* scr);

protected:
    bool bHasData() const override;
    bool bHasOthers() const override;
    void showTitle() override;
    Ref<GUIContextContainer> openSelector() override;

private:
    GUIScreenCupCtr(GUIScreenCup* scr, const Ref<GUICupDataHandler>& dataHandler);

    GUIScreenCup* const _scr;
    // The same handler that the base class has, kept here under its own type to reach the national
    // cup's model.
    const Ref<GUICupDataHandler> _dataHandler;
};
