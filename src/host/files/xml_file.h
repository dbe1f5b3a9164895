#pragma once
// An XML file of clips, pictures or colours, whose faults are told with file and line.

#include "host/base.h"
#include <pugixml.hpp>

namespace host {

class XmlFile
{
public:
	XmlFile(string_view name, string_view text); // a fault is logged; then there is no top element

	pugi::xml_node Top() const { return document.first_child(); }
	void Fault(const pugi::xml_node& node, string_view what) const;
	// Tells of attributes that the element does not have.
	void Check(const pugi::xml_node& node, std::initializer_list<string_view> known) const;

private:
	void Fault(ptrdiff_t place, string_view what) const;
	string name, text;
	pugi::xml_document document;
};

vector<float> NumbersIn(string_view text); // up to the first word that is no number

}
