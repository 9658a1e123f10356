#pragma once

#include "runtime/value/Value.h"

// The language of the ad server: method calls and their answers in XML.
class XMLRPC {
public:
    // Returns the ad server's address; empty where no ads are served.
    static QString address();

    static QString createXML(const QString& sCommand, const QList<Value>& aParams);
    // Returns what the answer's parameters hold in one record: members by their names, the items of lists by their
    // places. It is empty for a fault and for what is no answer.
    static Value parseXML(const QString& sXml);
};
