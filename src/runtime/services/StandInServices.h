#pragma once

#include "runtime/services/PhoneServices.h"

#include <QStringList>

// For tests: services that note what they are asked, and do as they are told:
//
//     const auto push = make<StandInPush>();
//     PhoneServices::getInstance()->push = push;

class StandInPush : public PushService {
public:
    QStringList calls;
    // The error and the token that the next registrations get.
    QString error;
    QString token = u"device token"_s;

    bool isSupported() const override { return true; }
    QString deviceToken() const override { return _isRegistered ? token : QString(); }
    void registerDevice(const Callback<const QString&>& done) override
    {
        calls.append(u"registerDevice"_s);
        // Calls back in a later turn, as a phone does.
        answer([this, done] {
            _isRegistered = error.isEmpty();
            done(error);
        });
    }
    void unregisterDevice() override
    {
        calls.append(u"unregisterDevice"_s);
        _isRegistered = false;
    }

private:
    bool _isRegistered = false;
};

class StandInRewardedVideo : public RewardedVideoService {
public:
    QStringList calls;
    // The states that are reported after a request.
    QList<Status> onRequest = {Status::Ready};
    // The states that are reported once the film is to be shown.
    QList<Status> onShow = {Status::Started, Status::Finished};

    bool isSupported() const override { return true; }
    void start(const QString& applicationId, const QString& securityToken, const QString& userId,
               const Callback<Status, const QString&>& onStatus) override
    {
        calls.append(u"start "_s + userId);
        RewardedVideoService::start(applicationId, securityToken, userId, onStatus);
    }
    void request(const QString& parameter) override
    {
        calls.append(u"request "_s + parameter);
        for (const Status status : onRequest)
            report(status);
    }
    void show() override
    {
        calls.append(u"show"_s);
        for (const Status status : onShow)
            report(status);
    }
};

class StandInConversion : public ConversionService {
public:
    QStringList calls;

    bool isSupported() const override { return true; }
    void start(const QString& advertiserId, const QString&, bool) override { calls.append(u"start "_s + advertiserId); }
    void measureSession(const QString& userId) override { calls.append(u"session "_s + userId); }
    void measureEvent(const Value& event) override { calls.append(u"event "_s + event.dump()); }
};

class StandInAttribution : public AttributionService {
public:
    QStringList calls;

    bool isSupported() const override { return true; }
    void start(const QString& applicationToken, bool isTest) override
    {
        calls.append(u"start "_s + applicationToken + (isTest ? u" test"_s : QString()));
    }
};

class StandInAdvertisingId : public AdvertisingIdService {
public:
    QString answerText = uR"({"id":"advertising id"})"_s;

    bool isSupported() const override { return true; }
    void request(const Callback<const QString&>& done) override
    {
        answer([text = answerText, done] { done(text); });
    }
};
