#include "game/records/DataMerchandising.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"
#include "views/club/screens/merchandising/GUIScreenMerchandising.h"

namespace {

class MerchandiseTest : public Play {
protected:
    explicit MerchandiseTest(const QSize& size = {1024, 768}) : Play(size) {}
    void tap(const Driver::Spot& spot)
    {
        driver->tap(spot);
        driver->wait(1);
    }
    int count(const QString& action) { return host.count(u"processData mdse "_s + action); }
    Value rackAt(int position)
    {
        return host.rows().matching(u"mdse_rack"_s, Value::record({{u"position"_s, position}})).value(0);
    }
    void showAll(const QString& suffix)
    {
        open<GUIScreenMerchandising>();
        shot(u"merchandise-overview"_s + suffix);
        tap(u"store2"_s);
        shot(u"merchandise-factory"_s + suffix);
        tap(u"FAN SHOP"_s);
        shot(u"merchandise-shop"_s + suffix);
        tap(u"BALANCE"_s);
        shot(u"merchandise-balance"_s + suffix);
        tap(u"CASHBOOK"_s);
        shot(u"merchandise-cashbook"_s + suffix);
        tap(u"merchandiseStaff"_s);
        shot(u"merchandise-staff"_s + suffix);
    }
};

class WideMerchandiseTest : public MerchandiseTest {
protected:
    WideMerchandiseTest() : MerchandiseTest({2400, 1080}) {}
};

} // namespace

TEST_F(MerchandiseTest, Looks) { showAll({}); }
TEST_F(WideMerchandiseTest, Looks) { showAll(u"-2400"_s); }
