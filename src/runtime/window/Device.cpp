#include "runtime/window/Device.h"

#include "runtime/base/Error.h"
#include "runtime/base/Literal.h"

#include <QApplication>
#include <QBuffer>
#include <QClipboard>
#include <QDesktopServices>
#include <QFile>
#include <QFileDialog>
#include <QFileInfo>
#include <QImage>
#include <QRegularExpression>
#include <QScreen>
#include <QUrl>

#include <unistd.h>

namespace {

// Returns a filter in the form in which the dialog wants it: "Pictures (*.jpg *.png)".
QString nameFilter(const FileFilter& filter)
{
    static const QRegularExpression between(u"[;\\s]+"_s);
    return filter.label + u" ("_s + filter.patterns.split(between, Qt::SkipEmptyParts).join(u' ') + u')';
}

// Shows a dialog that deletes itself when it is closed. Then calls `answer` with the chosen file; with an empty text if
// there is none.
void ask(QFileDialog* dialog, const std::function<void(const QString& file)>& answer)
{
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setWindowModality(Qt::ApplicationModal);
    QObject::connect(dialog, &QFileDialog::finished, dialog, [dialog, answer](int result) {
        const QStringList files = dialog->selectedFiles();
        guard([&] { answer(result == QDialog::Accepted ? files.value(0) : QString()); });
    });
    dialog->show();
}

void write(const QString& path, const QByteArray& content)
{
    QFile file(path);
    if (!file.open(QFile::WriteOnly) || file.write(content) != content.size() || !file.flush())
        reportError(u"The file can't be saved: "_s + file.errorString());
}

} // namespace

void openAddress(const QString& address)
{
    const QUrl url(address);
    const QStringList known = {u"http"_s, u"https"_s, u"mailto"_s, u"market"_s};
    if (!url.isValid() || !known.contains(url.scheme()) || QDesktopServices::openUrl(url))
        return;
    // What follows a "?" may be secret, as the key to the forum is. But in the phone's store it names the page.
    const bool isInStore = url.scheme() == u"market";
    AddressPopup::current().showAddress(isInStore ? address : url.toString(QUrl::RemoveQuery));
}

void copyText(const QString& text) { QGuiApplication::clipboard()->setText(text); }

QSize screenSize()
{
    const QScreen* screen = QGuiApplication::primaryScreen();
    return (QSizeF(screen->size()) * screen->devicePixelRatio()).toSize();
}

double dotsPerInch()
{
    const QScreen* screen = QGuiApplication::primaryScreen();
    return screen->physicalDotsPerInch() * screen->devicePixelRatio();
}

double memoryInUse()
{
    // Reads the second number, which is what lies in memory, in pages.
    QFile file(u"/proc/self/statm"_s);
    file.open(QFile::ReadOnly);
    return file.readAll().split(' ').value(1).toDouble() * double(sysconf(_SC_PAGESIZE));
}

QByteArray pngOf(const QImage& image)
{
    QByteArray bytes;
    QBuffer buffer(&bytes);
    image.save(&buffer, "PNG");
    return bytes;
}

void saveFile(const QString& suggestedName, const QByteArray& content)
{
    auto* dialog = new QFileDialog(QApplication::activeWindow());
    dialog->setAcceptMode(QFileDialog::AcceptSave);
    dialog->selectFile(suggestedName);
    ask(dialog, [content](const QString& file) {
        if (!file.isEmpty())
            write(file, content);
    });
}

void chooseFile(const QList<FileFilter>& filters, const Callback<const ChosenFile&>& chosen)
{
    QStringList nameFilters;
    for (const FileFilter& filter : filters)
        nameFilters.append(nameFilter(filter));
    auto* dialog = new QFileDialog(QApplication::activeWindow());
    dialog->setFileMode(QFileDialog::ExistingFile);
    dialog->setNameFilters(nameFilters);
    dialog->setOption(QFileDialog::HideNameFilterDetails);
    ask(dialog, [chosen](const QString& file) { chosen({QFileInfo(file).fileName(), file}); });
}

QByteArray contentOf(const ChosenFile& file, qint64 mostBytes)
{
    QFile source(file.location);
    if (!source.open(QFile::ReadOnly))
        return {};
    // Reads one byte more than allowed, since some phones do not know a file's size before they have fetched it.
    const QByteArray content = source.read(mostBytes + 1);
    return content.size() > mostBytes ? QByteArray() : content;
}
