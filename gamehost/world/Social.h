#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

class Answer;
class News;
struct Call;

// Handles mails and friends. Other managers answer: they write back and soon accept who asks them.
class Social {
public:
    Social(const Ground& ground, const News& news);

    void moveOn();
    // Lets one of the managers write about his league, on Mondays.
    void beginDay();

    // Returns a copy of the manager's account which says how he and the player stand: friends, ignored …
    static Value seen(const Ground& ground, const Value& account);
    // Whether the manager ignores the player, or the player him. Then neither can write to the other or challenge him.
    static bool isIgnored(const Ground& ground, const Value& account);
    // Returns the columns that a club shows of itself in the list of its manager's clubs.
    static const QList<QString>& looks();

private:
    void answerMails(const Call& call, Answer& answer);
    void write(const Call& call, Answer& answer);
    void remove(const Call& call, Answer& answer);

    void answerFriends(const Call& call, Answer& answer) const;
    void answerShared(const Call& call, Answer& answer) const;
    void answerClubs(const Call& call, Answer& answer) const;
    void activateClub(const Call& call, Answer& answer) const;
    // Lets the player leave this club for another of his.
    void enter(const Value& chosen) const;
    void describeOwn() const;
    // Answers with the clubs of another manager.
    void tellClubs(const Value& account, Answer& answer) const;
    void ask(const Call& call, Answer& answer);
    void ignore(const Call& call, Answer& answer);
    void confirm(const Call& call, Answer& answer);
    void end(const Call& call, Answer& answer);

    static Value mail(const Value& recipient, const Value& sender, const QString& header, const QString& body);
    Value keep(const Value& mail) const;
    // Takes the mails that other players have sent. They lie in the post until one of this player's phones calls.
    void takePost() const;
    void askPlayer() const;
    Value writeWeekly(const QString& body);
    // Returns the player's entry of that manager.
    Value entry(const Value& account) const { return entry(_ground, account); }
    static Value entry(const Ground& ground, const Value& account);
    // Fills in what the list of friends shows of the manager and his club.
    void complete(Value entry) const;
    Value addEntry(const Value& account, const QString& type, const QString& request) const;

    Ground _ground;
    const News& _news;
    // How many weekly mails the player has got.
    int _weeklies = 0;
};
