#include "game/phone/ConversionTracking.h"
#include "game/phone/PushNotificationController.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "runtime/services/BillingService.h"
#include "runtime/services/StandInServices.h"
#include "runtime/storage/StorageFile.h"

namespace {

class PhoneTest : public Play {
protected:
    void begin()
    {
        start();
        PhoneServices& phone = *PhoneServices::getInstance();
        phone.push = push;
        phone.conversion = conversion;
        phone.attribution = attribution;
        arrivesAt(u"login"_s);
        logIn();
        driver->wait(2);
    }
    QStringList tokens(const QString& sAction) const
    {
        QStringList all;
        for (const auto& request : host.requests())
            if (isCalled(request.name, u"processData mobilePushNotification "_s + sAction))
                all.append(request.arguments.last()[u"device_token"_s].toText());
        return all;
    }

    const Ref<StandInPush> push = make<StandInPush>();
    const Ref<StandInConversion> conversion = make<StandInConversion>();
    const Ref<StandInAttribution> attribution = make<StandInAttribution>();
};

} // namespace

TEST_F(PhoneTest, TheServerKnowsTheDeviceForAsLongAsSomebodyIsLoggedIn)
{
    begin();
    EXPECT_EQ(tokens(u"register_device"_s), QStringList(push->token));
    EXPECT_TRUE(conversion->calls.isEmpty()) << "the server has not asked for tracking";
    // The server forgets the token that it knows, also when the phone has another one by now.
    const QString sSent = std::exchange(push->token, u"newer"_s);
    game().logout();
    driver->wait(2);
    EXPECT_EQ(tokens(u"unregister_device"_s), QStringList(sSent));
    push->error = u"no network"_s;
    driver->expectErrors(u"onRegisteringFailed"_s);
    logIn();
    driver->wait(2);
    // The first login asked once. This one asks once, too, and after the error three times more.
    EXPECT_EQ(push->calls.count(u"registerDevice"_s), 1 + 4);
    EXPECT_EQ(tokens(u"register_device"_s).size(), 1);
}

// Android has no file with the machine's id.
TEST_F(PhoneTest, APhoneWithoutAnIdKeepsItsOwn)
{
    const QString sId = PhoneServices::idOf({});
    EXPECT_EQ(PhoneServices::idOf({}), sId);
    StorageFile(u"device"_s).remove();
    EXPECT_NE(PhoneServices::idOf({}), sId) << "another phone";
}

TEST_F(PhoneTest, WhoLogsOutWithoutAConnectionIsOut)
{
    begin();
    host.fail(GameHost::Fault::HangUp);
    // This call and those of the logout get no answer. The player does not read about that.
    PushNotificationController::getInstance()->registerDevice();
    game().logout();
    driver->wait(5);
    EXPECT_EQ(game().viewIdentifier(), u"login");
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}

TEST_F(PhoneTest, AFilmBeginsOnlyForWhoStillWaitsForIt)
{
    using Status = RewardedVideoService::Status;
    const auto films = make<StandInRewardedVideo>();
    PhoneServices::getInstance()->rewardedVideo = films;
    begin();
    // Opens the lottery, while the service does not answer the request for a film yet.
    const auto ask = [&] {
        films->calls.clear();
        films->onRequest = {};
        driver->tap(u"lottery"_s);
        driver->wait(2);
        EXPECT_EQ(films->calls.filter(u"request"_s).size(), 1);
    };
    const auto answer = [&](const QList<Status>& answers) {
        films->onRequest = answers;
        films->request({});
        driver->wait(2);
        return films->calls.count(u"show"_s);
    };
    // To a player who waits, a popup would also say that there is no film.
    ask();
    driver->tap(u"closeWindow"_s);
    EXPECT_EQ(answer({Status::Ready, Status::NotFound}), 0);
    EXPECT_FALSE(driver->sees(u"OK"_s));

    // He has opened the lottery anew, and the service has found a film for each of the two requests.
    ask();
    EXPECT_EQ(answer({Status::Ready, Status::Ready}), 1);
    EXPECT_EQ(host.count(u"processData videoAds rewardFyberVideo"_s), 1);
    driver->tap(u"OK"_s);

    ask();
    game().logout();
    EXPECT_EQ(answer({Status::Ready, Status::NotFound}), 0);
    EXPECT_FALSE(driver->sees(u"OK"_s));
}

TEST_F(PhoneTest, SessionsAndPurchasesAreCountedWhereTheServerWantsIt)
{
    Value config = host.rows().row(u"v_config_info"_s);
    for (const QString& sSwitch : {u"tracking_mat"_s, u"tracking_adjust"_s, u"tracking_adjust_sandbox_mode"_s})
        config.set(sSwitch, true);
    config.set(u"tracking_mat_advertise_id"_s, u"advertiser"_s);
    config.set(u"tracking_adjust_token"_s, u"app"_s);
    begin();
    const QString sAccount = QString::number(DataStorage::dataAccount()->account_id);
    EXPECT_EQ(conversion->calls, QStringList({u"start advertiser"_s, u"session "_s + sAccount}));
    EXPECT_EQ(attribution->calls, QStringList(u"start app test"_s));
    ConversionTracking::getInstance()->trackPurchase({.productId = u"stars"_s, .quantity = 1},
                                                     {.price = 4.989, .locale = u"en_US@currency=USD"_s});
    EXPECT_TRUE(conversion->calls.last().contains(u"4.99"));
    EXPECT_TRUE(conversion->calls.last().contains(u"USD"));
}
