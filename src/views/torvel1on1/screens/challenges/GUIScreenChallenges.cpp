#include "views/torvel1on1/screens/challenges/GUIScreenChallenges.h"

#include "views/torvel1on1/screens/challenges/GUITorvel1on1Cup.h"
#include "views/torvel1on1/screens/challenges/GUITorvel1on1Intro.h"
#include "views/torvel1on1/screens/challenges/OneOnOneLesson.h"

void GUIScreenChallenges::arrive(const Value& args)
{
    const Value oWish = args.at(0);
    // The wish counts only once: a player who comes back later goes on where he was.
    forgetArguments();
    if (oWish[u"bInitAdhoc"_s].toBool())
        return enterMatch()->showState();
    if (oWish[u"club_id"_s].toBool())
        return enterMatch()->challenge(oWish);
    // The introduction shows the running cup.
    if (oWish[u"bRunningCup"_s].toBool())
        return openIntro();
    if (hasPage())
        return;
    // In the tutorial the player goes straight to his first match.
    if (isOneOnOneLesson())
        enterMatch()->showState();
    else
        openIntro();
}

Ref<GUITorvel1on1Adhoc> GUIScreenChallenges::enterMatch()
{
    Ref<GUITorvel1on1Adhoc> match = openGame(u"adhoc"_s);
    match->bIsEntrance = true;
    return match;
}

void GUIScreenChallenges::openIntro() { openPage<GUITorvel1on1Intro>(); }

Ref<GUITorvel1on1Adhoc> GUIScreenChallenges::openGame(const QString& sType)
{
    if (sType == u"adhoc")
        return openPage<GUITorvel1on1Adhoc>();
    return openPage<GUITorvel1on1Cup>();
}
