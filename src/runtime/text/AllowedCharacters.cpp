#include "runtime/text/AllowedCharacters.h"

AllowedCharacters::AllowedCharacters(QStringView pattern) : _allowsOthers(pattern.startsWith(u'^'))
{
    bool allowed = true;
    qsizetype at = 0;
    const auto next = [&] {
        if (pattern[at] == u'\\' && at + 1 < pattern.size())
            ++at;
        return pattern[at++];
    };
    while (at < pattern.size()) {
        if (pattern[at] == u'^') {
            allowed = !allowed;
            ++at;
            continue;
        }
        const QChar from = next();
        const bool isRange = at + 1 < pattern.size() && pattern[at] == u'-';
        if (isRange)
            ++at;
        _ranges.push_back({from, isRange ? next() : from, allowed});
    }
}

bool AllowedCharacters::contains(QChar character) const
{
    bool result = _allowsOthers;
    for (const Range& range : _ranges) {
        if (range.from <= character && character <= range.to)
            result = range.allowed;
    }
    return result;
}

QString AllowedCharacters::shown() const
{
    QStringList parts;
    for (const Range& range : _ranges) {
        // With the letters of many languages the list would be too long to help anybody.
        if (_allowsOthers || !range.allowed || range.to > u'~')
            return {};
        const QString part = range.from == range.to ? QString(range.from) : QString(range.from) + u'-' + range.to;
        if (!range.from.isSpace() && !parts.contains(part, Qt::CaseInsensitive))
            parts += part;
    }
    return parts.join(u' ');
}
