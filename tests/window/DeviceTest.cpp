#include "runtime/window/Device.h"

#include <QApplication>
#include <QClipboard>
#include <QDesktopServices>
#include <QFileDialog>
#include <QImage>
#include <QTemporaryDir>
#include <QTextBrowser>

#include <gtest/gtest.h>

namespace {

struct Choice : Object {
    int answers = 0;
    ChosenFile file;
    void take(const ChosenFile& chosen)
    {
        ++answers;
        file = chosen;
    }
};

QFileDialog* openDialog()
{
    for (QWidget* widget : QApplication::topLevelWidgets()) {
        if (auto* dialog = qobject_cast<QFileDialog*>(widget); dialog && dialog->isVisible())
            return dialog;
    }
    return nullptr;
}

// Goes by the base class, since QFileDialog keeps its own accept() to itself.
void acceptDialog() { static_cast<QDialog*>(openDialog())->accept(); }

QByteArray contentOf(const QString& path)
{
    QFile file(path);
    file.open(QFile::ReadOnly);
    return file.readAll();
}

} // namespace

TEST(Device, OpensOnlyAddressesForTheOutside)
{
    // A browser within the test stands for the system's: it remembers the last address.
    QTextBrowser browser;
    const QStringList schemes = {u"http"_s, u"https"_s, u"mailto"_s, u"market"_s, u"file"_s, u"ftp"_s, u"intent"_s};
    for (const QString& scheme : schemes)
        QDesktopServices::setUrlHandler(scheme, &browser, "setSource");
    const struct {
        QString address;
        bool opens;
    } cases[] = {
        {u"https://example.org/a b?c=d"_s, true},
        {u"HTTP://example.org"_s, true},
        {u"mailto:help@example.org"_s, true},
        {u"market://details?id=game"_s, true},
        {u"file:///etc/passwd"_s, false},
        {u"ftp://example.org"_s, false},
        {u"intent://scan/#Intent;end"_s, false},
        {u"/etc/passwd"_s, false},
        {{}, false},
    };
    for (const auto& [address, opens] : cases) {
        const QUrl before(u"about:blank"_s);
        browser.setSource(before);
        openAddress(address);
        EXPECT_EQ(browser.source().url(), (opens ? QUrl(address) : before).url());
    }
    for (const QString& scheme : schemes)
        QDesktopServices::unsetUrlHandler(scheme);
}

TEST(Device, TellsAnAddressThatItCantOpen)
{
    struct : AddressPopup {
        void showAddress(const QString& address) override { shown = address; }
        QString shown;
    } popup;
    openAddress(u"https://example.org/forum?key=secret"_s);
    EXPECT_EQ(popup.shown, u"https://example.org/forum");
    openAddress(u"market://details?id=game"_s);
    EXPECT_EQ(popup.shown, u"market://details?id=game");
}

TEST(Device, LetsThePlayerChooseAFile)
{
    const QTemporaryDir folder;
    QFile(folder.filePath(u"face.jpeg"_s)).open(QFile::WriteOnly);
    const auto choice = make<Choice>();
    const QList<FileFilter> filters = {{u"Pictures"_s, u"*.jpg; *.jpeg;*.png ;"_s}, {u"Papers"_s, u"*.pdf"_s}};

    chooseFile(filters, {choice.get(), &Choice::take});
    EXPECT_EQ(choice->answers, 0);
    ASSERT_TRUE(openDialog());
    EXPECT_EQ(openDialog()->nameFilters(), QStringList({u"Pictures (*.jpg *.jpeg *.png)"_s, u"Papers (*.pdf)"_s}));
    openDialog()->selectFile(folder.filePath(u"face.jpeg"_s));
    acceptDialog();
    EXPECT_EQ(choice->file.name, u"face.jpeg");
    EXPECT_TRUE(QFile::exists(choice->file.location));

    chooseFile(filters, {choice.get(), &Choice::take});
    openDialog()->reject();
    EXPECT_EQ(choice->answers, 2);
    EXPECT_TRUE(choice->file.name.isEmpty());
}

TEST(Device, SavesWhereThePlayerWants)
{
    const QTemporaryDir folder;
    QImage image(3, 2, QImage::Format_ARGB32);
    image.fill(0x80FF0000);
    saveFile(u"widget.png"_s, pngOf(image));
    ASSERT_TRUE(openDialog());
    EXPECT_TRUE(openDialog()->selectedFiles().value(0).endsWith(u"/widget.png"));
    openDialog()->selectFile(folder.filePath(u"widget.png"_s));
    acceptDialog();
    EXPECT_EQ(QImage::fromData(contentOf(folder.filePath(u"widget.png"_s))).pixel(1, 1), 0x80FF0000u);
}

TEST(Device, TellsAboutItself)
{
    copyText(u"Grüße"_s);
    EXPECT_EQ(QApplication::clipboard()->text(), u"Grüße");
    EXPECT_GT(memoryInUse(), 1e6);
    EXPECT_GT(dotsPerInch(), 10);
}
