// Graphics drivers leave some memory behind when they are unloaded, which would count as a leak of the tests: here they
// stay loaded.
#ifdef __SANITIZE_ADDRESS__
extern "C" int dlclose(void*) { return 0; }
#endif
