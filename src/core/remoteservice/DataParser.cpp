/*
 * Turns the rows under one key of an answer into records. parseDataObject() adds to doParsing()
 * the hand-over of news and exceptions to the feed.
 */
#include "core/remoteservice/DataParser.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataImporter.h"
#include "core/remoteservice/GatewayRoles.h"

// Without an underscore lastIndexOf() gives -1. The maximum makes that 0, hence an empty type,
// since left() returns the whole key for a negative length.
QString DataParser::typeOf(const QString& sKey) { return sKey.left(std::max<qsizetype>(0, sKey.lastIndexOf(u'_'))); }

QList<Ref<Data>> DataParser::parseDataObject(const QString& sType, const Value& oValue)
{
    if (sType == NOTIFICATION) {
        NotificationFeed::current().handleNotificationData(oValue);
        return {};
    }
    const QList<Ref<Data>> records = doParsing(sType, oValue);
    if (auto* const exception = records.isEmpty() ? nullptr : as<Data_exception>(records.first()))
        NotificationFeed::current().handleExceptionData(exception);
    return records;
}

QList<Ref<Data>> DataParser::doParsing(const QString& sType, const Value& oValue)
{
    // An unknown type gives an empty list, so parseDataObject() tests for that before it takes
    // first().
    if (!DataImporter::getInstance()->isKnown(sType))
        return {};
    // One record holds the whole list of events.
    if (sType == u"v_user_event_list")
        return {DataImporter::getInstance()->getClass(sType)->make()->setData(oValue)};
    return Data::getInstances(sType, oValue);
}
