#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Role.h"
#include "runtime/value/Value.h"

class AMFPHPRequest;
class Data;
class Data_exception;

// Classes further up play these roles. Where nobody plays one, as in many tests, its functions do what they do here.

// The application around the gateway client. It knows where the player is, and carries out the server's orders.
class GatewayOwner : public Role<GatewayOwner> {
public:
    // Names where the player is, for the server's records; empty between views.
    virtual QString viewIdentifier() const { return u""_s; }
    virtual QString screenIdentifier() const { return u""_s; }

    virtual qint64 ownClubId() const { return 0; }
    // Whether the player is in the game. Before that he can't go on without the answers to the calls that were made, so
    // none of them is dropped.
    virtual bool bIsPlaying() const { return true; }
    // Whether failures are told in technical terms.
    virtual bool isDeveloperWorld() const { return false; }

    // Takes the login token that the server gave out. A permanent one also opens the next run.
    virtual void tokenCreate(const QString& /*token*/, bool /*bIsPermanent*/) {}
    // Forgets the login token, also the saved one.
    virtual void tokenDelete() {}

    // Logs the player out. With bHard the phone also forgets the login that it has saved.
    virtual void logout(bool /*bHard*/ = false) {}

    // Handles a new state of the player's account, such as "locked".
    virtual void handleAccountStatus(const QString& /*sStatus*/) {}

    virtual bool bInMaintenance() const { return false; }
    // Shows that the server is closed for maintenance. The call is to be executed again once it opens.
    virtual void goToMaintenance(AMFPHPRequest* /*rpcContinue*/) {}

    // Empties the client's stores and loads the constant tables anew; calls when they are there.
    virtual void resetStorages(const Callback<>& loaded) { loaded(); }
    // Builds all that the player sees anew, from the stores' new rows.
    virtual void resetGUI() {}
    // Builds "all", "hud", "view" or "screen" anew.
    virtual void rebuild(const QString& /*sScope*/) {}
    // Asks the player to accept the new terms.
    virtual void forceTermsAndConditionsUpdate() {}
    // Asks the player to install the new version of the client.
    virtual void forceClientReload() {}
};

// The news that answers bring along, and whoever subscribed to them.
class NotificationFeed : public Role<NotificationFeed> {
public:
    // Takes the news of an answer: rows by their type and number.
    virtual void handleNotificationData(const Value& /*oData*/) {}
    // Does what an exception in an answer asks for: mostly, tells the player of it.
    virtual void handleExceptionData(Data_exception* /*dataException*/) {}
    // Tells all subscribers of a row that came in some answer, as if it had come as news.
    virtual void dispatchNotification(const Ref<Data>& /*data*/) {}

    // Whether the feed holds the news back, as it does while an answer has parts of the game built anew. It tells them
    // when that ends.
    virtual bool silenced() const { return false; }
    virtual void silenced(bool /*value*/) {}
    // Tells the subscribers all news that wait, unless the feed is silenced.
    virtual void dispatchAllNotifications() {}
    // Drops the news that wait.
    virtual void clearAllNotifications() {}
    // Notes that an answer was lost on its way, and with it news that the server does not tell twice.
    virtual void noteLostNews() {}

    // Sets how often to ask the server for news, in milliseconds; -1 is as often as it wants.
    virtual void resetTick(int /*nMilliseconds*/ = -1) {}

    // Declares all that was read before out of date, except for what the stores hold: an answer has just brought them
    // all that a login brings.
    virtual void outdateAll() {}
};

// Asks the player what to do about calls that failed on their way.
class FailedRequests : public Role<FailedRequests> {
public:
    virtual void addFailedRequest(AMFPHPRequest* /*rpcRequest*/, bool /*bNoInternet*/) {}
    // Notes that a call came through.
    virtual void resetFailedTicks() {}
    // Notes that a tick came through: ticks go on while the player is asked about lost calls.
    virtual void connectionIsBack() {}
    // Forgets all failed calls, since the session has ended and nothing of it may be repeated in the next one.
    virtual void forget() {}
};
