#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "game/news/NewAnswer.h"
#include "game/news/NewDay.h"
#include "look/controls/PanelRead.h"
#include "runtime/base/Event.h"

#include <QHash>

class Data_sponsor_club;
class GameNotificationEventClubBuilding;

// Knows the club's sponsor, or those who want to be. The screen makes one for each visit.
class SponsorDeals : public EventDispatcher {
public:
    // Tells that the deals have come or changed, that a change was refused, or that one is under way.
    static constexpr Literal CHANGED = u"changed";
    // Tells that the player looks at another offer.
    static constexpr Literal SELECTED = u"selected";

    // Returns the note on the panel, which is shown while there is nothing else.
    PanelRead& reading() { return _read; }
    void load();
    // Ends the visit. An order that is on its way goes on by itself.
    void leave();

    // Returns the contract; nullptr without one. Then there are offers, the steady one first, the one for winners last.
    const Ref<Data_sponsor_club>& contract() const { return _contract; }
    const QList<Ref<Data_sponsor_club>>& offers() const { return _offers; }
    bool bIsLoaded() const { return _contract || !_offers.isEmpty(); }
    bool bIsBusy() const { return _writeCall.isRunning(); }
    // Returns the address of the sponsor's sign or, as far as the ad server has one, of an advertisement in its place.
    QString pictureOf(const Data_sponsor_club& deal) const;

    // Returns the deal whose money is shown: the contract, or the offer that was selected.
    Ref<Data_sponsor_club> shown() const { return _contract ? _contract : _selected; }
    void select(const Ref<Data_sponsor_club>& offer);
    const Ref<Data_sponsor_club>& selected() const { return _selected; }

    void accept();
    void exchangeOffers();
    void cancelContract();

protected:
    void constructed() override;

private:
    void onDeals(const Ref<DataVect>& records);
    void onFailure();
    // Takes over the contract or, without one, the latest deal of each kind as an offer.
    void take(const QList<Ref<Data_sponsor_club>>& deals, const Ref<Data_sponsor_club>& contract);
    void loadBanners(const QList<Ref<Data_sponsor_club>>& deals);
    void send(const Order& order, const ResponseCallback& onAnswer);
    void onAccepted(qint64 nDeal, const Ref<DataVect>& records);
    void onDecided(const Ref<DataVect>& records);
    void onBuilding(const GameNotificationEventClubBuilding& event);

    Ref<Data_sponsor_club> _contract;
    QList<Ref<Data_sponsor_club>> _offers;
    Ref<Data_sponsor_club> _selected;
    QHash<qint64, QString> _banners;
    PanelRead _read;
    PendingWrite _writeCall;
    NewDay _newDay;
    NewAnswer _newAnswer;
    std::vector<std::unique_ptr<PendingRead>> _bannerCalls;
};
