// Has an include guard, since "pragma once" can fail for headers that are also precompiled: see runtime/precompiled.h.
#ifndef KQ_LITERAL_H
#define KQ_LITERAL_H

#include <QString>

// u"text"_s is a QString that costs nothing to make.
using namespace Qt::StringLiterals;

// A fixed text. Class-wide constants of this type cost nothing at start-up and turn into a QString without copying:
//
//     static constexpr Literal CHANGE_EVENT = u"changeEvent";
class Literal {
public:
    template <std::size_t N>
    constexpr Literal(const char16_t (&text)[N]) : _text(text),
                                                   _length(N - 1)
    {}

    operator QString() const { return QString(QStringPrivate(nullptr, const_cast<char16_t*>(_text), _length)); }
    constexpr operator QStringView() const { return QStringView(_text, _length); }
    QString text() const { return *this; }

    friend bool operator==(const Literal& a, const Literal& b) { return QStringView(a) == QStringView(b); }
    friend bool operator==(const QString& a, const Literal& b) { return QStringView(a) == QStringView(b); }
    friend QString operator+(const Literal& a, const QString& b) { return a.text() + b; }
    friend QString operator+(const QString& a, const Literal& b) { return a + b.text(); }
    // Joins a temporary text and a literal. Without it the compiler could not choose between our operator and Qt's.
    friend QString operator+(QString&& a, const Literal& b) { return std::move(a) + b.text(); }

private:
    const char16_t* _text;
    qsizetype _length;
};

#endif
