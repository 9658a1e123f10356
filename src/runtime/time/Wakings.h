#pragma once

// How often timers have woken the client in this run. A phone whose processor sleeps keeps its battery.
int numWakings();
