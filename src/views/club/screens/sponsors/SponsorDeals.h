#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "game/news/NewAnswer.h"
#include "game/news/NewDay.h"
#include "look/controls/PanelRead.h"
#include "runtime/base/Event.h"

#include <QHash>

class Data_sponsor_club;
class GameNotificationEventClubBuilding;

// The club's sponsor or, without one, the offers of those who want to be. The parts of the sponsors' screen share this
// object.
class SponsorDeals : public EventDispatcher {
public:
    // Tells that the deals, their pictures or bIsBusy() may have changed.
    static constexpr Literal CHANGED = u"changed";
    // Tells that the player looks at another offer.
    static constexpr Literal SELECTED = u"selected";

    // Returns the read of the deals, which needs a panel for its notes.
    PanelRead& reading() { return _read; }
    void load();
    // Must be called when the screen ends. An order that is on its way goes on by itself.
    void leave();

    // Returns the contract; nullptr for none.
    const Ref<Data_sponsor_club>& contract() const { return _contract; }
    // Returns the offers, one of each kind: "base", "mixed" and "award". There are none beside a contract.
    const QList<Ref<Data_sponsor_club>>& offers() const { return _offers; }
    bool bIsLoaded() const { return _contract || !_offers.isEmpty(); }
    // Whether a read has ended, be it by a refusal.
    bool bHasAnswer() const { return _bHasAnswer; }
    bool bIsBusy() const { return _order.isRunning(); }
    // Returns the address of the sponsor's advertisement. If the ad server has none, it is that of his logo.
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
    void onReadFailed();
    void onRefused();
    // Takes over the contract or, without one, the deals as offers.
    void take(const QList<Ref<Data_sponsor_club>>& deals, const Ref<Data_sponsor_club>& contract);
    void loadBanners(const QList<Ref<Data_sponsor_club>>& deals);
    void send(const Order& order, const ResponseCallback& onAnswer);
    void onAccepted(qint64 nDeal, const Ref<DataVect>& records);
    void onNewDeals(const Ref<DataVect>& records);
    void onBuilding(const GameNotificationEventClubBuilding& event);

    Ref<Data_sponsor_club> _contract;
    QList<Ref<Data_sponsor_club>> _offers;
    Ref<Data_sponsor_club> _selected;
    QHash<qint64, QString> _banners;
    bool _bHasAnswer = false;
    PanelRead _read;
    PendingWrite _order;
    NewDay _newDay;
    NewAnswer _newAnswer;
    std::vector<std::unique_ptr<PendingRead>> _bannerCalls;
};
