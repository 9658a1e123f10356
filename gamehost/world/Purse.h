#pragma once

#include "gamehost/world/Book.h"

class Answer;

// The money and the stars that the player's club has. All money goes through here, and is booked.
class Purse {
public:
    explicit Purse(const Host& host) : _host(host), _book(host) {}

    // Pays for what a call orders: money, and stars if the price has both. Refuses the call when there is not enough.
    bool pay(Answer& answer, double money, const Posting& posting, double stars = 0);
    bool payStars(Answer& answer, double stars);
    // Adds what a call brings.
    void earn(Answer& answer, double money, const Posting& posting);
    void earnStars(Answer& answer, double stars);
    // Adds what comes without a call; below 0 it is paid. The client hears of it with its next answer.
    void book(double money, const Posting& posting);
    void bookStars(double stars);

private:
    // Changed rows with their tables.
    using Changes = QList<std::pair<QString, Value>>;
    Changes add(double money, const Posting& posting);
    Changes addStars(double stars);

    Host _host;
    Book _book;
};
