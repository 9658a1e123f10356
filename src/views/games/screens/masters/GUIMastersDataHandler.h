/*
 * Holds the model of the masters and fills it from the gateway's answers, while the base class
 * works with it through model().
 */
#pragma once

#include "views/games/screens/cups/GUICupsDataHandler.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"

// Reads the masters.
class GUIMastersDataHandler : public GUICupsDataHandler {
public:
    GUIMastersDataHandler() : GUICupsDataHandler(u"masters"_s, u"imScrDataHdlr"_s) {}

    const Ref<GUIMastersDataModel>& dataModel() const { return _dataModel; }

protected:
    Value parametersOf(int nDoLoad, const Value& oParameterBag) const override;
    void apply(const Value& answer) override;
    Ref<GUICupsBasicDataModel> model() const override { return _dataModel; }

private:
    void showClass(const Ref<Data_im_cup>& cup);
    void showGroup(int nGroup);
    void applyLists(const Value& answer);

    // Exists from the start, because apply() dereferences it even if an answer brings no config.
    Ref<GUIMastersDataModel> _dataModel = make<GUIMastersDataModel>();
};
