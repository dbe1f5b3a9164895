#pragma once
// A folder with bundles that a test has written.
#include "host/host.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>
#include <zip.h>

struct BundleFolder
{
	static inline int count = 0;
	std::string path = testing::TempDir() + "bundles_" + std::to_string(getpid()) + "_" + std::to_string(++count);

	BundleFolder()
	{
		std::filesystem::remove_all(path);
		std::filesystem::create_directories(path);
	}
	~BundleFolder() { std::filesystem::remove_all(path); }

	// Files of the same name before the first dot belong into one bundle.
	void Write(const std::string& file, const std::string& text) const
	{
		const std::string bundle = path + "/" + file.substr(0, file.find('.'));
		zip_t* archive = zip_open(bundle.c_str(), ZIP_CREATE, nullptr);
		zip_source_t* source = zip_source_buffer(archive, text.data(), text.size(), 0);
		zip_file_add(archive, file.c_str(), source, ZIP_FL_OVERWRITE);
		zip_close(archive);
	}

	host::Options With() const
	{
		host::Options options;
		options.bundleFolder = path;
		options.bundleOffset = 0;
		options.seed = 1;
		return options;
	}
};
