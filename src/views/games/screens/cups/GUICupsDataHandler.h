#pragma once

#include "core/message/ScreenBus.h"
#include "views/games/screens/cups/GUICupsBasicDataModel.h"

class DataVect;
class KQRequestHandler;

// Reads what the parts of a competition screen ask for into the one data model, and tells them when it is there. Loads that overlap
// are told together.
class GUICupsDataHandler : public Object {
public:
    // The first one is the context of the gateway's reads.
    GUICupsDataHandler(const QString& sContext, const QString& sHandlerID);

    // Reads how things stand, and then what the player has looked up before.
    void loadAnew();

protected:
    void constructed() override;

    // What the gateway is asked, "action" included; none for a load that there is not.
    virtual Value parametersOf(int nDoLoad, const Value& oParameterBag) const = 0;
    virtual void apply(const Value& answer) = 0;
    // A new one comes with each answer to a first load.
    virtual Ref<GUICupsBasicDataModel> model() const = 0;

    // For the first load of each competition.
    static Value parametersOfClub();
    // That action with the named members of the bag.
    static Value parametersFrom(const Value& oParameterBag, const QString& sAction,
                                std::initializer_list<QString> aNames);

private:
    void onDoLoad(const ComponentMessageEvent& message);
    void load(const Value& oParameterBag, bool bAnew = false);
    void onAnswer(const ComponentMessageEvent& message);
    void onFailure(const ComponentMessageEvent& message);
    void onEnd();

    const ScreenBus _bus;
    const QString _sContext;
    const Ref<KQRequestHandler> _requestHandler;
    int _nLoadRequestsCnt = 0;
    bool _bHasData = false;
    // To which the last first load has led.
    CupView _firstView;
    // The parameter bag of what comes back on view after a first load; none for what that one leads to.
    Value _oLookedUp;
};
