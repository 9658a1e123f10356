#pragma once

// Returns how often timers have woken the client in this run. The fewer, the longer the phone's battery lasts.
int numWakings();
