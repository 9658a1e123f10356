#include "Game_KQ.h"
#include "TestStore.h"
#include "runtime/services/PhoneServices.h"
#include "runtime/window/Client.h"

#include <cstdio>
#include <cstring>

// What a developer can say at a start; a phone says nothing.
static constexpr const char* Help = R"(Usage: kq [OPTIONS]

  --gw_host=ADDRESS    the game host that answers the first call
  --settings=FILE      the hosts and keys of another gateway than the local one
  --size=1280x720      the size of the window, which is then not kept
  --sandbox=on         an empty view to try something in; "login" opens it after the login
  --h=HASH             the hash of the build, which each call tells the gateway

KQ_USER and KQ_PASSWORD in the environment log a player in, unless this is a release.)";

int main(int argc, char** argv)
{
    // Also read where there is no screen for a window.
    if (argc > 1 && std::strcmp(argv[1], "--help") == 0) {
        std::puts(Help);
        return 0;
    }
    return runClient(argc, argv, [] {
        // A desktop has no phone's store, so this one sells the stars. It takes no money.
        PhoneServices::getInstance()->billing = make<TestStore>();
        // The game puts itself on the stage, which holds it from then on.
        make<Game_KQ>();
    });
}
