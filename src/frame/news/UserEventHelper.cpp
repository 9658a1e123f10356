#include "frame/news/UserEventHelper.h"

#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataNews.h"

#include <QRegularExpression>

#include <cmath>

namespace {

// Returns the value as a variable for GLocale. One that names another text ("##key##") is marked, so that GLocale puts
// that text in its place; any other value shows as written.
Value resolved(const Value& oValue)
{
    static const QRegularExpression key(u"^##\\w+##$"_s);
    return key.match(oValue.toText()).hasMatch() ? markup(oValue.toText()) : oValue;
}

// Writes a value out as its name says: "currency" as money, "date2" as a date.
Value written(const QString& sName, const Value& oValue)
{
    if (sName.startsWith(u"countryname"))
        return markup(HTML::strong(GLocale::getLang(u"label_CC_"_s + oValue.toText())));
    const double nValue = oValue.toNumber();
    if (!std::isnan(nValue)) {
        if (sName.startsWith(u"currency"))
            return Conversion::currency(nValue);
        if (sName.startsWith(u"date"))
            return Conversion::stampToDateString(qint64(nValue));
        if (sName.startsWith(u"time"))
            return Conversion::stampToTimeString(qint64(nValue));
        if (sName.startsWith(u"amount"))
            return Conversion::number(nValue);
    }
    return resolved(oValue);
}

} // namespace

QString UserEventHelper::getLocaKey(const QString& sPrefix, const Data_club_user_event& event)
{
    return sPrefix + u'_' + event.data_user_event->name;
}

Value UserEventHelper::variables(const Data_club_user_event& event)
{
    Value oVariables = event.locas.copyOfMembers();
    for (const auto& [sName, oValue] : event.locas.members())
        oVariables.set(sName, resolved(oValue));
    return oVariables;
}

QString UserEventHelper::title(const Data_club_user_event& event)
{
    return event.title.isEmpty() ? GLocale::getLang(getLocaKey(u"label"_s, event), variables(event)) : event.title;
}

QString UserEventHelper::text(const Data_club_user_event& event)
{
    if (!event.text.isEmpty())
        return event.text;
    Value oReplace = Value::record();
    for (const auto& [sName, oValue] : event.locas.members()) {
        // Some events also carry rows among the values for their text.
        if (!oValue.isNone() && !oValue.isRecord() && !oValue.isList())
            oReplace.set(sName, written(sName, oValue));
    }
    return GLocale::getLang(getLocaKey(u"text"_s, event), oReplace);
}
