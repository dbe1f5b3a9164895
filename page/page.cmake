# The game as a page for the browsers of phones.

# A font with the characters of all texts is a tenth as large as the whole one.
set(FONT ${CMAKE_BINARY_DIR}/assets/fonts/NotoSansCJK-Bold.ttc)
add_custom_command(OUTPUT ${FONT}
	COMMAND ${CMAKE_COMMAND} -E make_directory ${CMAKE_BINARY_DIR}/assets/fonts
	COMMAND ${PYTHON} ${CMAKE_SOURCE_DIR}/page/font.py /usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc
		${CMAKE_SOURCE_DIR}/assets/texts ${GENERATED}/json/tables ${FONT}
	DEPENDS page/font.py ${GENERATED}/tables.stamp)
add_custom_target(font DEPENDS ${FONT})
add_dependencies(lampwagon font)

target_link_options(synth PRIVATE -sNODERAWFS -sALLOW_MEMORY_GROWTH)
target_link_options(lampwagon PRIVATE -sENVIRONMENT=web -sMIN_WEBGL_VERSION=2 -sMAX_WEBGL_VERSION=2 -sSTACK_SIZE=1MB
	-sINITIAL_MEMORY=128MB -sALLOW_MEMORY_GROWTH -lidbfs.js --preload-file=${CMAKE_BINARY_DIR}/assets@/assets)
set_target_properties(lampwagon PROPERTIES LINK_DEPENDS "${GENERATED}/bundles.stamp;${FONT}")
