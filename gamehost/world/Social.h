#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

class Answer;
class Leagues;
class News;
struct Call;

// Mails, friends, and the clubs that a manager leads. Other managers answer: they write back, and soon accept a request
// for friendship.
//
// A contact is a row "buddylist": a friend, somebody who has asked or was asked to become one, or an ignored manager.
class Social {
public:
    Social(const Host& host, const News& news, Leagues& leagues);

    // Delivers the mails that other players have sent, and lets managers accept the player's requests for friendship
    // that are a minute old.
    void moveOn();
    // Called at midnight. On Mondays one manager writes about his league, and another one asks for the player's
    // friendship.
    void beginDay();

    // Returns a copy of the manager's account, with columns that tell whether he is a friend, ignored, invited …
    static Value withContact(const Host& host, const Value& account);
    // Whether the manager ignores the player, or the player him. Then neither can write to the other or challenge him.
    static bool isIgnored(const Host& host, const Value& accountId);
    // Returns the columns that a club's own row and its entry in the list of managers' clubs (account_club) share.
    static const QList<QString>& clubEntryColumns();

private:
    // Answers with a page of the mails that the player has received, or of those that he has sent.
    void answerMails(const Call& call, Answer& answer) const;
    // Answers with a single mail. From then on it counts as read.
    void openMail(const Call& call, Answer& answer);
    void writeMail(const Call& call, Answer& answer);
    void deleteMails(const Call& call, Answer& answer);

    void answerFriends(const Call& call, Answer& answer) const;
    void answerSharedFriends(const Call& call, Answer& answer) const;
    void answerClubsOfManager(const Call& call, Answer& answer) const;
    void activateClub(const Call& call, Answer& answer) const;
    // Gives the player another club, a young one, and lets him enter it at once.
    void addClub(const Call& call, Answer& answer) const;
    // Lets the player leave this club for another of his, given by its entry in the list of managers' clubs.
    void enterClub(const Value& entry) const;
    // Copies name and looks of the present club into its entry, since the player may have changed them.
    void updateOwnClubEntry() const;
    // Answers with the clubs of a manager who stands in the row files.
    void answerForeignClubs(const Value& accountId, Answer& answer) const;
    void requestFriendship(const Call& call, Answer& answer);
    void ignoreManager(const Call& call, Answer& answer);
    void confirmRequest(const Call& call, Answer& answer);
    void removeContact(const Call& call, Answer& answer);

    static Value makeMail(const Value& recipient, const Value& sender, const QString& header, const QString& body);
    Value saveMail(const Value& mail) const;
    // Takes the mails that other players have sent. They lie in the post until one of this player's phones calls.
    void takePost() const;
    // Lets a manager of the own league ask for the player's friendship, unless another one waits for his answer.
    void letRivalAskPlayer() const;
    // Sends the player a mail from Milan, the manager who writes about his league each week.
    Value sendWeeklyMail();
    // Returns the player's contact with that manager; undefined if there is none.
    Value contactOf(const Value& accountId) const { return contactOf(_host, accountId); }
    static Value contactOf(const Host& host, const Value& accountId);
    // Fills in what the list of friends shows of the manager and his club.
    void describeContact(Value contact) const;
    // Adds a contact, with `type` as its buddyType and `request` as its requestType.
    Value addContact(const Value& accountId, const QString& type, const QString& request) const;

    Host _host;
    const News& _news;
    Leagues& _leagues;
};
