/*
 * Gives the base class what is special to the national cup: the parameters of its reads, the
 * handling of its answers, and the model that they fill.
 */
#pragma once

#include "views/games/screens/cup/GUICupDataModel.h"
#include "views/games/screens/cups/GUICupsDataHandler.h"

// Reads national cups.
class GUICupDataHandler : public GUICupsDataHandler {
public:
    GUICupDataHandler() : GUICupsDataHandler(u"nationalCup"_s, u"cupScrDataHdlr"_s) {}

    const Ref<GUICupDataModel>& dataModel() const { return _dataModel; }

protected:
    Value parametersOf(int nDoLoad, const Value& oParameterBag) const override;
    void apply(const Value& answer) override;
    Ref<GUICupsBasicDataModel> model() const override { return _dataModel; }

private:
    void showCup(const Ref<Data_national_cup>& cup);

    // Made at once, so that apply() has a model to fill even if an answer brings no config.
    Ref<GUICupDataModel> _dataModel = make<GUICupDataModel>();
};
