#include "play/Play.h"

namespace {

// On a tablet and on a long phone.
struct ResetPasswordTest : Play, testing::WithParamInterface<QSize> {
    ResetPasswordTest() : Play(GetParam()) {}

    void picture(const QString& name) { shot(u"reset-%1-%2"_s.arg(name).arg(GetParam().width())); }
};

constexpr Literal RESET = u"getInfo passwordForgotten reset";

} // namespace

INSTANTIATE_TEST_SUITE_P(Screens, ResetPasswordTest, testing::Values(QSize(1024, 768), QSize(2400, 1080)),
                         [](const auto& test) { return std::to_string(test.param.width()); });

TEST_P(ResetPasswordTest, AnAccountAndACodeAreEnough)
{
    start();
    driver->tap(u"LOG IN"_s);
    driver->tap(u"Forgot your password?"_s);
    // The player can type at once; the return key leads on.
    driver->type(u"Rob\n"_s);
    driver->type(u"K7"_s);
    picture(u"typing"_s);
    driver->type(u"\n"_s);
    driver->find(u"We know no manager of this name or address."_s);
    picture(u"refused"_s);

    // Only a change brings the button back.
    driver->tap(u"RESET"_s);
    driver->wait(1);
    EXPECT_EQ(host.count(RESET), 1);
    enter(u"Manager name"_s, u"in"_s);
    EXPECT_FALSE(driver->sees(u"We know no manager"_s));
    driver->type(u"X"_s);
    driver->type(u"\n"_s);
    driver->find(u"That is not the code in the picture."_s);
    picture(u"wrong-code"_s);

    enter(u"Code in the picture"_s, u"4"_s);
    driver->find(u"We have sent you an e-mail."_s);
    picture(u"done"_s);
    driver->tap(u"LOG IN"_s);
    driver->find(u"Forgot your password?"_s);
}
