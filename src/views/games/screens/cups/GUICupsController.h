#pragma once

#include "core/message/ScreenBus.h"

class GUICupsBasicCont;
class GUICupsBasicDataModel;
class GUITabSheet;

// Leads one container of a competition screen, and lives as long as that. It hears of new data, and may ask for what is missing.
class GUICupsController : public Object {
protected:
    void constructed() override;

    // The competition's data model. Each arrival of the player brings a new one.
    virtual void onDataModelUpdate(const Value& dataModel) = 0;

    void dispatchCompMsg(const QString& sType, const Value& oData) const { _bus.dispatchMessage({sType, oData}); }
    // Asks for missing data, once for what is on view. The load goes out when all have drawn themselves.
    void loadOnce(const Value& oParameterBag);

    const ScreenBus& bus() const { return _bus; }

private:
    void onBasicDataUpdate(const ComponentMessageEvent& message);

    const ScreenBus _bus;
    Ref<GUICupsBasicDataModel> _model;
};

// Leads the tabs at the left. The open one is filled anew with all new data.
class GUICupsLeagueController : public GUICupsController {
public:
    GUICupsLeagueController(GUICupsBasicCont* cont, GUITabSheet* tabSheet) : _cont(cont), _tabSheet(tabSheet) {}

protected:
    void constructed() override;
    void onDataModelUpdate(const Value& dataModel) override;

    virtual void keep(const Value& dataModel) = 0;
    // Where the first data lead the player; -1 leaves the container empty.
    virtual int nFirstTab() const = 0;
    virtual void fillTab(int nTab) = 0;

private:
    void onTab();

    GUICupsBasicCont* const _cont;
    GUITabSheet* const _tabSheet;
};
