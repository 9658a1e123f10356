#pragma once

#include "runtime/value/Value.h"

// The language of the ad server: method calls and their answers in XML.
class XMLRPC {
public:
    // Of the ad server; empty where no ads are served.
    static QString address();

    static QString createXML(const QString& sCommand, const QList<Value>& aParams);
    // What the answer's parameters hold, in one record; empty for a fault and for what is no answer.
    static Value parseXML(const QString& sXml);
};
