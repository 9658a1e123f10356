#pragma once

#include <QString>

// Reads what the client writes to its console while this object lives.
class Console {
public:
    Console() : _before(qInstallMessageHandler(&Console::write)) { _text.clear(); }
    ~Console() { qInstallMessageHandler(_before); }
    Console(const Console&) = delete;

    const QString& text() const { return _text; }
    // Returns the text since the last call.
    QString taken() { return std::exchange(_text, {}); }

private:
    static void write(QtMsgType, const QMessageLogContext&, const QString& line) { _text += line + u'\n'; }

    static inline QString _text;
    QtMessageHandler _before;
};
