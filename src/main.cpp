#include "host/host.h"

int main()
{
	host::Options options;
	options.window = true;
	return host::Host(options).Run();
}
