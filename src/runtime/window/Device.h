#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Role.h"

#include <QList>
#include <QSize>
#include <QString>

class QImage;

// The functions below ask something of the device beyond the client's window. Dialogs answer in a later turn.

// Opens a web page, a mail to write or a page of the phone's store outside the client; anything else is ignored. If the
// device has nothing to open it with, the player reads the address by the AddressPopup.
void openAddress(const QString& address);

class AddressPopup : public Role<AddressPopup> {
public:
    virtual void showAddress(const QString& /*address*/) {}
};

void copyText(const QString& text);

// Returns the size of the screen on which the client shows, in the screen's own pixels.
QSize screenSize();
double dotsPerInch();

// Returns the memory that the client uses, in bytes.
double memoryInUse();

QByteArray pngOf(const QImage& image);

// Asks the player where to put a file; he may refuse.
void saveFile(const QString& suggestedName, const QByteArray& content);

struct FileFilter {
    QString label;
    // The patterns of the files that are offered, such as "*.jpg; *.jpeg;*.png".
    QString patterns;
};

// The file that the player has chosen; empty when he chose none. QFile reads the location, which on a phone need not be
// a path.
struct ChosenFile {
    QString name;
    QString location;
};

void chooseFile(const QList<FileFilter>& filters, const Callback<const ChosenFile&>& chosen);

// Returns the content of a file; an empty array for a file that can't be read, or that has more bytes.
QByteArray contentOf(const ChosenFile& file, qint64 mostBytes);
