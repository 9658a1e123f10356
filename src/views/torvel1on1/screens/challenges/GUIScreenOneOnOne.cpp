#include "views/torvel1on1/screens/challenges/GUIScreenOneOnOne.h"

#include "core/message/ComponentMessenger.h"
#include "game/messages/Torvel1on1Message.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1Adhoc.h"

GUIScreenOneOnOne::GUIScreenOneOnOne(Sprite* spParent) : GUI_KQ_Screen(spParent)
{
    // The screen asks for news more often than others, since the player waits here for an opponent.
    constexpr int TenSeconds = 10000;
    nTickInterval(TenSeconds);
}

void GUIScreenOneOnOne::build()
{
    GUI_KQ_Screen::build();
    ComponentMessenger& bus = *componentMessenger();
    bus.addEventListener(Torvel1on1Message::CONTINUE_FROM_INTRO, {this, &GUIScreenOneOnOne::onContinue});
    bus.addEventListener(Torvel1on1Message::SHOW_PREVIOUS_MATCH, {this, &GUIScreenOneOnOne::onPreviousMatch});
    bus.addEventListener(Torvel1on1Message::BACK_INTRO, {this, &GUIScreenOneOnOne::onBack});
}

void GUIScreenOneOnOne::closePage()
{
    if (const Ref<GUIElement> old = std::exchange(_page, nullptr))
        old->destroy();
}

void GUIScreenOneOnOne::onContinue(const ComponentMessageEvent& message)
{
    openGame(message.data()[u"sType"_s].toText())->showState();
}

void GUIScreenOneOnOne::onPreviousMatch(const ComponentMessageEvent& message)
{
    openGame(message.data()[u"sType"_s].toText())->showPreviousMatch();
}

bool GUIScreenOneOnOne::stepBack()
{
    auto* const game = as<GUITorvel1on1Adhoc>(_page);
    if (game && game->dropQuestion())
        return true;
    if (!game || game->bIsEntrance)
        return false;
    game->stepBack();
    return true;
}

void GUIScreenOneOnOne::onBack() { openIntro(); }
