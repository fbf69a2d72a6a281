#include "core/json/JsonValue.h"

#include <nlohmann/json.hpp>

namespace Quenlo {
namespace {

using Foreign = nlohmann::ordered_json;

/// Readers recurse, so depth is limited before a hostile document can exhaust a worker's stack.
constexpr size_t MaxDepth = 200;

JsonValue::Bytes ToBytes(const std::vector<uint8_t>& octets) {
    const std::span<const std::byte> bytes = std::as_bytes(std::span(octets));
    return {bytes.begin(), bytes.end()};
}

/// Grows a tree from the parser's events.
class TreeBuilder final : public nlohmann::json_sax<Foreign> {
public:
    JsonValue Root;

    bool null() override { return Add(nullptr); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(int64_t value) override { return Add(value); }
    bool number_unsigned(uint64_t value) override { return Add(value); }
    bool number_float(double value, const std::string&) override { return Add(value); }
    bool string(std::string& value) override { return Add(std::move(value)); }
    bool binary(binary_t& value) override { return Add(ToBytes(value)); }
    bool start_object(size_t) override { return Open(JsonValue::Members()); }
    bool start_array(size_t) override { return Open(JsonValue::Array()); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }

    bool key(std::string& name) override {
        open.back()->AsObject().emplace_back(std::move(name), JsonValue());
        return true;
    }

    /// The parser's text starts with its own error code and ends with raw input, which may not be printable.
    bool parse_error(size_t, const std::string&, const Foreign::exception& error) override {
        std::string_view reason = error.what();
        reason.remove_prefix(reason.find("] ") + 2);
        throw JsonException(std::string(reason.substr(0, reason.find("; last read"))));
    }

private:
    JsonValue& Place(JsonValue value) {
        if (open.empty())
            return Root = std::move(value);
        if (open.back()->IsArray())
            return open.back()->AsArray().emplace_back(std::move(value));
        return open.back()->AsObject().back().second = std::move(value);
    }

    bool Add(JsonValue value) {
        Place(std::move(value));
        return true;
    }

    bool Open(JsonValue container) {
        if (open.size() == MaxDepth)
            throw JsonException("nested deeper than " + std::to_string(MaxDepth) + " levels");
        open.push_back(&Place(std::move(container)));
        return true;
    }

    bool Close() {
        open.pop_back();
        return true;
    }

    std::vector<JsonValue*> open;
};

JsonValue Build(const char* begin, size_t size, Foreign::input_format_t format) {
    TreeBuilder builder;
    Foreign::sax_parse(begin, begin + size, &builder, format);
    return std::move(builder.Root);
}

} // namespace

class JsonBinaryWriter {
public:
    static Foreign Convert(const JsonValue& value) {
        return std::visit([](const auto& held) { return ConvertHeld(held); }, value.data);
    }

private:
    static Foreign ConvertHeld(const auto& scalar) { return scalar; }
    static Foreign ConvertHeld(std::monostate) { return nullptr; }

    static Foreign ConvertHeld(const JsonValue::Bytes& bytes) {
        const auto* begin = reinterpret_cast<const uint8_t*>(bytes.data());
        return Foreign::binary(std::vector(begin, begin + bytes.size()));
    }

    static Foreign ConvertHeld(const JsonValue::Array& items) {
        Foreign array = Foreign::array();
        for (const JsonValue& item : items)
            array.push_back(Convert(item));
        return array;
    }

    static Foreign ConvertHeld(const JsonValue::Members& members) {
        Foreign object = Foreign::object();
        for (const auto& [key, value] : members)
            object[key] = Convert(value);
        return object;
    }
};

JsonValue JsonValue::Parse(std::string_view text) {
    return Build(text.data(), text.size(), Foreign::input_format_t::json);
}

JsonValue JsonValue::Decode(std::span<const std::byte> bytes) {
    return Build(reinterpret_cast<const char*>(bytes.data()), bytes.size(), Foreign::input_format_t::cbor);
}

JsonValue::Bytes JsonValue::Encode() const {
    return ToBytes(Foreign::to_cbor(JsonBinaryWriter::Convert(*this)));
}

} // namespace Quenlo
