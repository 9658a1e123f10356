#include "gamehost/world/Social.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/Texts.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Leagues.h"
#include "gamehost/world/News.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int Minute = 60, Week = 7 * 24 * 60 * Minute;

// The table of the mails that players write to each other. All clubs that are played here share it, and a mail lies
// there until its recipient's phone calls.
constexpr Literal POST = u"host_post";
constexpr Literal FRIEND = u"buddy";
constexpr Literal REQUEST = u"request";
constexpr Literal IGNORED = u"ignore";
// The gateway's names for a request that the player has received, and for one that he has sent.
constexpr Literal INCOMING = u"empty";
constexpr Literal OUTGOING = u"foreign";

// Returns the manager's language, such as "de_DE". Outside the international leagues ("INT") it is his country's.
QString languageOf(const Value& account)
{
    const QString country = account[u"reg_ccode"_s].toText();
    return country == u"INT" ? account[u"lcode"_s].toText() : country.toLower() + u'_' + country;
}

} // namespace

Social::Social(const Host& host, const News& news, Leagues& leagues) : _host(host), _news(news), _leagues(leagues)
{
    for (const Value& contact : _host.rows.table(u"buddylist"_s))
        describeContact(contact);
    // There are enough old mails to fill several pages.
    constexpr int OldMails = 56;
    for (int week = 1; week <= OldMails; ++week) {
        Value mail = sendWeeklyMail();
        mail.set(u"stamp"_s, std::floor(_host.time()) - (OldMails + 1 - week) * Week);
        mail.set(u"new"_s, 0);
    }
    Gateway& gateway = _host.gateway;
    gateway.on(u"getData privateMessage"_s, this, &Social::answerMails);
    gateway.on(u"getData privateMessage message"_s, this, &Social::openMail);
    gateway.on(u"processData privateMessage write"_s, this, &Social::writeMail);
    gateway.on(u"processData privateMessage delete"_s, this, &Social::deleteMails);
    gateway.on(u"getData buddylist"_s, this, &Social::answerFriends);
    gateway.on(u"getData sharedContacts"_s, this, &Social::answerSharedFriends);
    gateway.on(u"getElements account_club"_s, this, &Social::answerClubsOfManager);
    gateway.on(u"setElement account_club activate"_s, this, &Social::activateClub);
    gateway.on(u"processData topManagerAddClub"_s, this, &Social::addClub);
    gateway.on(u"processData buddylistEntry request"_s, this, &Social::requestFriendship);
    gateway.on(u"processData buddylistEntry ignore"_s, this, &Social::ignoreManager);
    gateway.on(u"setElement buddylist confirm"_s, this, &Social::confirmRequest);
    for (const QString& ending : {u"remove"_s, u"reject"_s, u"withdraw"_s})
        gateway.on(u"setElement buddylist "_s + ending, this, &Social::removeContact);
}

Value Social::sendWeeklyMail()
{
    return saveMail(makeMail(_host.manager(), _host.rows.row(u"account.milan"_s),
                             Texts::placeholder(u"label_host_mail_league"_s),
                             Texts::placeholder(u"text_host_mail_league"_s)));
}

void Social::beginDay()
{
    const Value milan = _host.rows.row(u"account.milan"_s);
    // Milan writes only to a club that has had mails from him before: a new club knows nobody yet.
    const Value fromHim = Value::record({{u"account_2_id"_s, milan[u"account_id"_s]}});
    // It is exactly midnight now. Only on a Monday the week begins at this second.
    if (days::startOfWeek(_host.time()) != _host.time() || _host.rows.matching(u"private_message"_s, fromHim).isEmpty())
        return;
    sendWeeklyMail();
    _host.gateway.outdate(u"getData"_s, u"privateMessage"_s);
    letRivalAskPlayer();
}

void Social::letRivalAskPlayer() const
{
    if (!_host.rows.matching(u"buddylist"_s, Value::record({{u"requestType"_s, INCOMING}})).isEmpty())
        return;
    const Value league = _host.rows.row(u"league.own"_s);
    for (const Value& place :
         _host.rows.matching(u"league"_s, Value::record({{u"ccode"_s, league[u"ccode"_s]},
                                                         {u"layer"_s, league[u"layer"_s]},
                                                         {u"division"_s, league[u"division"_s]}}))) {
        const Value club = _host.rows.byId(u"club"_s, place[u"club_id"_s]);
        const Value account = _host.rows.byId(u"account"_s, club[u"account_id"_s]), id = account[u"account_id"_s];
        if (looselyEqual(id, _host.manager()[u"account_id"_s]) || contactOf(id).isRecord() || isIgnored(_host, id))
            continue;
        const Value request = addContact(id, REQUEST, INCOMING);
        _host.gateway.outdate(u"getData"_s, u"buddylist"_s);
        return _news.tell(newsOf({.name = u"friend_request"_s,
                                  .category = u"social"_s,
                                  .icon = u"MENU__AB_FRIEND_LIST"_s,
                                  .sticky = UntilDone},
                                 Value::record({{u"manager"_s, account[u"alias"_s]},
                                                {u"buddylist_id"_s, request[u"buddylist_id"_s]},
                                                {u"buddy_account_id"_s, id}})));
    }
}

void Social::moveOn()
{
    takePost();
    const double now = _host.time();
    bool isChanged = false;
    for (Value request : _host.rows.matching(u"buddylist"_s, Value::record({{u"requestType"_s, OUTGOING}}))) {
        if (request[u"timestamp"_s].toNumber() + Minute > now)
            continue;
        request.set(u"buddyType"_s, FRIEND);
        request.set(u"requestType"_s, u"");
        isChanged = true;
    }
    if (isChanged)
        _host.gateway.outdate(u"getData"_s, u"buddylist"_s);
}

void Social::openMail(const Call& call, Answer& answer)
{
    Value mail = _host.rows.byId(u"private_message"_s, call.parameters[u"message_id"_s]);
    if (!mail.isRecord())
        return answer.refuse(u"text_error_general"_s);
    // The player can also open a mail that he has sent. It stays new for its recipient.
    if (looselyEqual(mail[u"account_1_id"_s], _host.manager()[u"account_id"_s]))
        mail.set(u"new"_s, 0);
    answer.add(u"private_message"_s, mail);
}

void Social::answerMails(const Call& call, Answer& answer) const
{
    // In a mail's columns 1 is the recipient, and 2 the sender.
    const QString party = call.action == u"all_sended_messages" ? u"2"_s : u"1"_s;
    QList<Value> mails = _host.rows.matching(
        u"private_message"_s, Value::record({{u"account_%1_id"_s.arg(party), _host.manager()[u"account_id"_s]},
                                             {u"deleted_by_"_s + party, 0}}));
    std::stable_sort(mails.begin(), mails.end(), [](const Value& a, const Value& b) {
        return a[u"stamp"_s].toNumber() > b[u"stamp"_s].toNumber();
    });
    const int size = std::max(1, call.parameters[u"chunk_size"_s].toInt());
    // A page that the player has just emptied is gone, so he gets the one before it.
    const int last = std::max(0, (int(mails.size()) - 1) / size);
    const int page = std::clamp(call.parameters[u"chunk_index"_s].toInt(), 0, last);
    answer.meta.set(u"foundRows"_s, mails.size());
    answer.meta.set(u"messageChunk"_s, page);
    for (const Value& mail : mails.mid(qsizetype(page) * size, size))
        answer.add(u"private_message"_s, mail);
}

Value Social::makeMail(const Value& recipient, const Value& sender, const QString& header, const QString& body)
{
    return Value::record({{u"account_1_id"_s, recipient[u"account_id"_s]},
                          {u"account_1_alias"_s, recipient[u"alias"_s]},
                          {u"account_1_name"_s, recipient[u"name"_s]},
                          {u"account_2_id"_s, sender[u"account_id"_s]},
                          {u"account_2_alias"_s, sender[u"alias"_s]},
                          {u"account_2_name"_s, sender[u"name"_s]},
                          {u"header"_s, header},
                          {u"body"_s, body}});
}

Value Social::saveMail(const Value& mail) const
{
    Value kept = _host.rows.add(u"private_message"_s, mail);
    kept.set(u"stamp"_s, std::floor(_host.time()));
    return kept;
}

void Social::takePost() const
{
    const Value columns = Value::record({{u"account_1_id"_s, _host.manager()[u"account_id"_s]}});
    for (const Value& mail : _host.rows.matching(POST, columns)) {
        _host.rows.remove(POST, mail);
        saveMail(mail);
        _host.gateway.outdate(u"getData"_s, u"privateMessage"_s);
    }
}

void Social::writeMail(const Call& call, Answer& answer)
{
    const Value recipient = _host.rows.byId(u"account"_s, call.parameters[u"recipient_account_id"_s]);
    const QString header = call.parameters[u"header"_s].toText();
    const QString body = call.parameters[u"body"_s].toText();
    if (!recipient.isRecord() || body.isEmpty())
        return answer.refuse(u"text_error_general"_s);
    if (isIgnored(_host, recipient[u"account_id"_s]))
        return answer.refuse(u"text_buddy_error_3"_s);
    const Value sent = makeMail(recipient, _host.manager(), header, body);
    const Value id = recipient[u"account_id"_s];
    saveMail(sent);
    // A manager with a login is a player, who answers himself. All others write back at once.
    if (!_host.rows.matching(u"login"_s, Value::record({{u"account_id"_s, id}})).isEmpty()) {
        // A manager who writes to himself has the mail already.
        if (!looselyEqual(id, _host.manager()[u"account_id"_s]))
            _host.rows.add(POST, sent);
    } else {
        saveMail(makeMail(_host.manager(), recipient, header, Texts::placeholder(u"text_host_mail_answer"_s)));
    }
    _host.gateway.outdate(u"getData"_s, u"privateMessage"_s);
}

void Social::deleteMails(const Call& call, Answer&)
{
    const Value id = _host.manager()[u"account_id"_s];
    for (const Value& message : call.parameters[u"message_ids"_s].values()) {
        Value mail = _host.rows.byId(u"private_message"_s, message);
        // The player may be the recipient, the sender, or both.
        for (const QString& party : {u"1"_s, u"2"_s}) {
            if (looselyEqual(mail[u"account_%1_id"_s.arg(party)], id))
                mail.set(u"deleted_by_"_s + party, 1);
        }
    }
    _host.gateway.outdate(u"getData"_s, u"privateMessage"_s);
}

void Social::answerFriends(const Call& call, Answer& answer) const
{
    Value columns = Value::record({{u"buddyType"_s, call.parameters[u"buddyType"_s]}});
    if (const Value request = call.parameters[u"requestType"_s]; !request.isNone())
        columns.set(u"requestType"_s, request);
    for (const Value& contact : _host.rows.matching(u"buddylist"_s, columns)) {
        // The manager's club may have played since he was described last.
        describeContact(contact);
        answer.add(u"buddylist"_s, contact);
    }
}

// Answers with friends whom the player and another manager share: every second one of the player's.
void Social::answerSharedFriends(const Call& call, Answer& answer) const
{
    const Value other = call.parameters[u"account_id"_s];
    // Begins with the first friend or with the second one, by the manager's id.
    int number = other.toInt();
    for (const Value& contact : _host.rows.matching(u"buddylist"_s, Value::record({{u"buddyType"_s, FRIEND}}))) {
        if (number++ % 2 == 0 && !looselyEqual(contact[u"buddy_account_id"_s], other))
            answerForeignClubs(contact[u"buddy_account_id"_s], answer);
    }
}

void Social::answerClubsOfManager(const Call& call, Answer& answer) const
{
    updateOwnClubEntry();
    const QList<Value> known = _host.rows.matching(u"account_club"_s, call.parameters);
    for (const Value& club : known)
        answer.add(u"account_club"_s, club);
    if (known.isEmpty() && call.parameters[u"account_id"_s].toBool())
        answerForeignClubs(call.parameters[u"account_id"_s], answer);
}

const QList<QString>& Social::clubEntryColumns()
{
    static const QList<QString> columns{u"v_career_level"_s,  u"v_logo_color1"_s,        u"v_logo_color2"_s,
                                        u"v_logo_filename"_s, u"standard_logo_active"_s, u"avatar"_s};
    return columns;
}

void Social::updateOwnClubEntry() const
{
    const Value club = _host.rows.row(u"club.own"_s);
    const Value number = Value::record({{u"club_id"_s, club[u"club_id"_s]}});
    for (Value entry : _host.rows.matching(u"account_club"_s, number)) {
        entry.set(u"v_name"_s, club[u"name"_s]);
        for (const QString& column : clubEntryColumns())
            entry.set(column, club[column]);
    }
}

void Social::activateClub(const Call& call, Answer& answer) const
{
    const Value chosen = _host.rows.byId(u"account_club"_s, call.rowId());
    if (!chosen.isRecord() || !looselyEqual(chosen[u"account_id"_s], call.account[u"account_id"_s]))
        return answer.refuse(u"text_error_general"_s);
    enterClub(chosen);
}

void Social::addClub(const Call& call, Answer&) const
{
    enterClub(_host.rows.add(u"account_club"_s,
                             Value::record({{u"account_id"_s, call.account[u"account_id"_s]},
                                            {u"club_id"_s, _host.rows.nextId(u"account_club"_s, u"club_id"_s)},
                                            {u"v_name"_s, u"New Harbour"},
                                            {u"v_career_level"_s, 1},
                                            {u"v_logo_color1"_s, 0x008040},
                                            {u"v_logo_color2"_s, 0xFFFFFF},
                                            {u"v_logo_filename"_s, u"standard_logo_2.swf"}})));
}

void Social::enterClub(const Value& entry) const
{
    updateOwnClubEntry();
    const Value ofManager = Value::record({{u"account_id"_s, entry[u"account_id"_s]}});
    for (Value other : _host.rows.matching(u"account_club"_s, ofManager))
        other.set(u"active"_s, looselyEqual(other, entry));
    // After the call the host sees by this column that the manager has gone to another club, and sends its rows to his
    // phone.
    _host.manager().set(PLAYED_CLUB, entry[u"club_id"_s]);
}

void Social::answerForeignClubs(const Value& accountId, Answer& answer) const
{
    const Value online = _host.rows.byId(u"account"_s, accountId)[u"v_online"_s];
    for (const Value& club : _host.rows.matching(u"club"_s, Value::record({{u"account_id"_s, accountId}}))) {
        const Value place = _leagues.entryOf(club[u"club_id"_s]);
        answer.add(u"account_club"_s, Value::record({{u"account_club_id"_s, club[u"club_id"_s]},
                                                     {u"account_id"_s, accountId},
                                                     {u"club_id"_s, club[u"club_id"_s]},
                                                     {u"club_db"_s, club[u"club_db"_s]},
                                                     {u"active"_s, true},
                                                     {u"main_club"_s, true},
                                                     {u"standard_logo_active"_s, 1},
                                                     {u"v_online"_s, online},
                                                     {u"v_name"_s, club[u"name"_s]},
                                                     {u"v_career_level"_s, club[u"v_career_level"_s]},
                                                     {u"v_strength11"_s, club[u"strength11"_s]},
                                                     {u"v_layer"_s, place[u"layer"_s]},
                                                     {u"v_division"_s, place[u"division"_s]},
                                                     {u"v_pos"_s, place[u"pos"_s]},
                                                     {u"v_logo_color1"_s, club[u"v_logo_color1"_s]},
                                                     {u"v_logo_color2"_s, club[u"v_logo_color2"_s]},
                                                     {u"v_logo_filename"_s, club[u"v_logo_filename"_s]},
                                                     {u"v_logo_type_id"_s, club[u"v_logo_type_id"_s]}}));
    }
}

Value Social::contactOf(const Host& host, const Value& accountId)
{
    return host.rows.matching(u"buddylist"_s, Value::record({{u"buddy_account_id"_s, accountId}})).value(0);
}

Value Social::withContact(const Host& host, const Value& account)
{
    if (!account.isRecord())
        return account;
    const Value known = contactOf(host, account[u"account_id"_s]);
    const QString type = known[u"buddyType"_s].toText();
    const bool isAsking = known[u"requestType"_s].toText() == INCOMING;
    // The contact as the player's list has it, and as the manager's has it. Both list a friend. A request that waits is
    // listed only by the one who has asked.
    const QString forPlayer = isAsking ? QString() : type;
    QString forManager;
    if (account[u"host_ignores_player"_s].toBool())
        forManager = IGNORED;
    else if (isAsking || type == FRIEND)
        forManager = type;
    const bool isInvited =
        !host.rows.matching(u"friend_invitation"_s, Value::record({{u"friend_account_id"_s, account[u"account_id"_s]}}))
             .isEmpty();
    Value seen = account.copyOfMembers();
    seen.set(u"v_main_lcode"_s, languageOf(account));
    seen.set(u"v_buddy_status"_s, forPlayer);
    seen.set(u"v_buddy_status_opponent"_s, forManager);
    seen.set(u"v_buddylist_status"_s, Value::record({{u"buddylist_full"_s, false}, {u"ignorelist_full"_s, false}}));
    seen.set(u"v_tell_a_friend_status"_s, int(isInvited));
    return seen;
}

bool Social::isIgnored(const Host& host, const Value& accountId)
{
    return contactOf(host, accountId)[u"buddyType"_s].toText() == IGNORED ||
           host.rows.byId(u"account"_s, accountId)[u"host_ignores_player"_s].toBool();
}

void Social::describeContact(Value contact) const
{
    const Value account = _host.rows.byId(u"account"_s, contact[u"buddy_account_id"_s]);
    // Some contacts are only a name, without an account.
    if (!account.isRecord())
        return;
    const QList<Value> clubs =
        _host.rows.matching(u"club"_s, Value::record({{u"account_id"_s, account[u"account_id"_s]}}));
    const Value club = clubs.value(0);
    QList<Value> others;
    for (const Value& other : clubs.mid(1))
        others.append(Value::record(
            {{u"name"_s, other[u"name"_s]}, {u"id"_s, other[u"club_id"_s]}, {u"ccode"_s, other[u"club_db"_s]}}));
    const Value place = _leagues.entryOf(club[u"club_id"_s]);
    const Value columns = Value::record({{u"owner_account_id"_s, _host.manager()[u"account_id"_s]},
                                         {u"buddy_alias"_s, account[u"alias"_s]},
                                         {u"buddy_clubname"_s, club[u"name"_s]},
                                         {u"buddy_club_id"_s, club[u"club_id"_s]},
                                         {u"buddy_club_db"_s, club[u"club_db"_s]},
                                         {u"dataAvatar"_s, club},
                                         {u"v_online"_s, account[u"v_online"_s]},
                                         {u"v_activity_status"_s, account[u"activity_status"_s]},
                                         {u"v_is_active"_s, true},
                                         {u"v_no_of_clubs"_s, clubs.size()},
                                         {u"v_topManager_clubs"_s, Value::list(others)},
                                         {u"v_nickname"_s, account[u"v_nickname"_s]},
                                         {u"v_mainClub_language"_s, languageOf(account)},
                                         {u"v_club_lvl"_s, club[u"v_career_level"_s]},
                                         {u"v_league_layer"_s, place[u"layer"_s]},
                                         {u"v_league_division"_s, place[u"division"_s]},
                                         {u"v_league_pos"_s, place[u"pos"_s]},
                                         {u"v_strength11"_s, club[u"strength11"_s]},
                                         {u"v_lastlogin"_s, account[u"last_login"_s]}});
    for (const Value::Member& column : columns.members())
        contact.set(column.first, column.second);
}

Value Social::addContact(const Value& accountId, const QString& type, const QString& request) const
{
    const Value added = _host.rows.add(u"buddylist"_s, Value::record({{u"buddy_account_id"_s, accountId},
                                                                      {u"buddyType"_s, type},
                                                                      {u"requestType"_s, request},
                                                                      {u"timestamp"_s, std::floor(_host.time())}}));
    describeContact(added);
    return added;
}

void Social::requestFriendship(const Call& call, Answer& answer)
{
    const Value accountId = call.parameters[u"account_id"_s];
    if (!_host.rows.byId(u"account"_s, accountId).isRecord() || contactOf(accountId).isRecord())
        return answer.refuse(u"text_error_general"_s);
    if (isIgnored(_host, accountId))
        return answer.refuse(u"text_buddy_error_3"_s);
    Value added = addContact(accountId, REQUEST, OUTGOING);
    added.set(u"request_txt"_s, call.parameters[u"request_text"_s]);
    _host.gateway.outdate(u"getData"_s, u"buddylist"_s);
}

void Social::ignoreManager(const Call& call, Answer&)
{
    const Value accountId = call.parameters[u"account_id"_s];
    if (const Value known = contactOf(accountId); known.isRecord())
        _host.rows.remove(u"buddylist"_s, known);
    addContact(accountId, IGNORED, u""_s);
    _host.gateway.outdate(u"getData"_s, u"buddylist"_s);
}

void Social::confirmRequest(const Call& call, Answer& answer)
{
    Value request = _host.rows.byId(u"buddylist"_s, call.rowId());
    if (request[u"requestType"_s].toText() != INCOMING)
        return answer.refuse(u"text_error_general"_s);
    request.set(u"buddyType"_s, FRIEND);
    request.set(u"requestType"_s, u"");
    _host.gateway.outdate(u"getData"_s, u"buddylist"_s);
}

void Social::removeContact(const Call& call, Answer& answer)
{
    const Value known = _host.rows.byId(u"buddylist"_s, call.rowId());
    if (!known.isRecord())
        return answer.refuse(u"text_error_general"_s);
    _host.rows.remove(u"buddylist"_s, known);
    _host.gateway.outdate(u"getData"_s, u"buddylist"_s);
}
