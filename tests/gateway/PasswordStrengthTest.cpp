#include "core/events/ElementEvent.h"
#include "elements/userInputFields/GUIUserInputPassword.h"
#include "game/records/DataClub.h"
#include "gateway/Game.h"
#include "look/controls/GUISecureLockField.h"

namespace {

struct Owner : Object {
    void onUpdate() { ++nUpdates; }
    int nUpdates = 0;
};

class PasswordStrengthTest : public GatewayTest {
protected:
    PasswordStrengthTest()
    {
        logIn();
        field->styleGUIUserInputPassword()->bEnableSecurityLevel(true);
        field->styleGUIUserInputPassword()->bShowStateText = true;
        field->addEventListener(ElementEvent::UPDATE_EVENT, {owner.get(), &Owner::onUpdate});
        field->setSize(240);
    }
    // The time in which the field asks, and the question is sent.
    static constexpr double UntilAsked = GUIUserInputPassword::SECURITY_CHECK_INTERVAL + 1000;
    void pass() { clock.advance(UntilAsked); }
    int levelOf(const QString& sText)
    {
        const int nBefore = owner->nUpdates;
        field->setInput(sText);
        pass();
        waitUntil([&] { return owner->nUpdates > nBefore; });
        return field->dataCheck()->security_lvl;
    }
    int asked() const { return host.count(u"processData checkPassword"_s); }
    // Returns the locks that show the level. The field builds them last.
    GUISecureLockField* locks() const { return as<GUISecureLockField>(field->childAt(field->numChildren() - 1)); }

    Ref<KQSprite> root = make<KQSprite>();
    Ref<Owner> owner = make<Owner>();
    Ref<GUIUserInputPassword> field = make<GUIUserInputPassword>(root);
};

} // namespace

TEST_F(PasswordStrengthTest, AsksOnceForEveryText)
{
    pass();
    EXPECT_FALSE(locks()->bIsVisible());
    // The host gives 0 for a short password and 1 for any other, and a point more for a long one and for mixed signs.
    EXPECT_EQ(levelOf(u"goal"_s), 0);
    EXPECT_EQ(levelOf(u"crossbar"_s), 1);
    EXPECT_EQ(levelOf(u"Crossbar 1966"_s), 3);
    EXPECT_TRUE(locks()->bIsVisible());
    pass();
    EXPECT_EQ(levelOf({}), 0);
    // There were four texts, the empty one included.
    EXPECT_EQ(asked(), 4);
    // No password travels as a plain text.
    for (const GameHost::Request& request : host.requests())
        for (const Value& argument : request.arguments)
            EXPECT_FALSE(argument[u"newPassword"_s].toText().contains(u"rossbar"));

    field->destroy();
    pass();
    EXPECT_EQ(asked(), 4);
}

TEST_F(PasswordStrengthTest, OnlyTheLastAnswerCounts)
{
    constexpr double Later = 1000;
    host.delayCalls(UntilAsked + Later);
    field->setInput(u"crossbar"_s);
    pass();
    waitUntil([&] { return host.waiting() == 1; });
    host.delayCalls(0);
    // The second question is sent while the first answer is still on its way.
    field->setInput(u"Crossbar 1966"_s);
    pass();
    // Now the first answer comes as well.
    clock.advance(Later);
    flushUntil([&] { return owner->nUpdates > 0; });
    EXPECT_EQ(asked(), 2);
    EXPECT_EQ(owner->nUpdates, 1);
    EXPECT_EQ(field->dataCheck()->security_lvl, 3);
}

TEST_F(PasswordStrengthTest, TheLocksGiveWayToTheStateText)
{
    levelOf(u"goal"_s);
    field->showError(u"At least 6 characters"_s);
    EXPECT_FALSE(locks()->bIsVisible());
    levelOf(u"crossbar"_s);
    EXPECT_FALSE(locks()->bIsVisible());
    field->clearState();
    EXPECT_TRUE(locks()->bIsVisible());
}
