#include "gamehost/Caller.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"

#include <gtest/gtest.h>

namespace {

class OneOnOneTest : public testing::Test {
protected:
    OneOnOneTest() { caller->logIn(u"Robin"_s, u"kickoff"_s); }

    void process(const QString& context, const QString& action, const Value& parameters)
    {
        caller->call(u"processData"_s, {context, action, parameters});
    }
    Value state() const { return caller->row(u"v_torvel1on1"_s); }

    GameHost host;
    Ref<Caller> caller = make<Caller>(host);
};

} // namespace

TEST_F(OneOnOneTest, ACupBeginsWithItsFirstRound)
{
    process(u"torvel1on1"_s, u"startChain"_s, Value::record({{u"rounds"_s, 3}}));
    EXPECT_TRUE(caller->isOk());
    EXPECT_TRUE(state()[u"running_torvel_1on1_chain"_s][u"v_is_active"_s].toBool());
}
