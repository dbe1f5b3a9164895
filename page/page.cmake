# The game as a page for the browsers of phones.

# Each face of the font with the characters of its texts: all together a tenth of the whole font.
set(FONTS ${CMAKE_BINARY_DIR}/fonts)
add_custom_command(OUTPUT ${FONTS}/1.otf
	COMMAND ${PYTHON} ${CMAKE_SOURCE_DIR}/page/font.py /usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc
		${CMAKE_SOURCE_DIR}/assets/texts ${GENERATED}/json/tables ${FONTS}
	DEPENDS page/font.py ${GENERATED}/tables.stamp)

target_link_options(synth PRIVATE -sNODERAWFS -sALLOW_MEMORY_GROWTH)
target_link_options(lampwagon PRIVATE -sENVIRONMENT=web -sMIN_WEBGL_VERSION=2 -sMAX_WEBGL_VERSION=2 -sSTACK_SIZE=1MB
	-sINITIAL_MEMORY=128MB -sALLOW_MEMORY_GROWTH -sFORCE_FILESYSTEM -sEXPORTED_RUNTIME_METHODS=ccall)

set(SITE ${CMAKE_BINARY_DIR}/site)
file(GLOB PAGE_SOURCES CONFIGURE_DEPENDS page/site/*)
add_custom_command(OUTPUT ${SITE}/index.html
	COMMAND ${PYTHON} ${CMAKE_SOURCE_DIR}/page/site.py ${CMAKE_BINARY_DIR} ${SITE}
	DEPENDS page/site.py ${PAGE_SOURCES} ${FONTS}/1.otf lampwagon ${GENERATED}/bundles.stamp)
add_custom_target(site DEPENDS ${SITE}/index.html)
