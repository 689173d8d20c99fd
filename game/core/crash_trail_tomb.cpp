#include "engine/values/text.h"
#include "game/core/crash_trail.h"

#include <algorithm>

// Reads the record that a phone writes of a native crash, a message in the protocol-buffers wire format. If
// the record is cut off or damaged, shows what could be read up to there.

namespace {

constexpr int MAX_FRAMES = 14, MAX_LOGS = 10, WARNING = 5;

struct Field {
    int number = 0;
    uint64_t whole = 0;
    std::string_view bytes;
};

uint64_t varint(std::string_view& in) {
    uint64_t value = 0;
    for (int shift = 0; !in.empty(); shift += 7) {
        uint8_t byte = uint8_t(in.front());
        in.remove_prefix(1);
        if (shift < 64)
            value |= uint64_t(byte & 127) << shift;
        if (byte < 128)
            break;
    }
    return value;
}

std::vector<Field> fields_of(std::string_view in) {
    enum { VARINT = 0, FIXED64 = 1, BYTES = 2, FIXED32 = 5 };
    std::vector<Field> fields;
    while (!in.empty()) {
        uint64_t tag = varint(in);
        Field field{int(tag >> 3 & 0x1FFFFFFF), 0, {}};
        uint64_t length = 0;
        switch (tag & 7) {
        case VARINT: field.whole = varint(in); break;
        case BYTES: length = varint(in); break;
        case FIXED64: length = 8; break;
        case FIXED32: length = 4; break;
        default: return fields;
        }
        if (length > in.size())
            return fields;
        field.bytes = in.substr(0, size_t(length));
        in.remove_prefix(size_t(length));
        if ((tag & 7) == VARINT || (tag & 7) == BYTES)
            fields.push_back(field);
    }
    return fields;
}

Field find(const std::vector<Field>& fields, int number) {
    for (const Field& field : fields)
        if (field.number == number)
            return field;
    return {};
}
std::string text_in(const std::vector<Field>& fields, int number) { return std::string(find(fields, number).bytes); }

std::string hex(uint64_t value) {
    std::string out;
    do
        out.insert(out.begin(), "0123456789abcdef"[value & 15]);
    while (value >>= 4);
    return "0x" + out;
}

std::string thread_text(std::string_view bytes) {
    std::vector<Field> thread = fields_of(bytes);
    std::string out = "  崩的线程：" + text_in(thread, 2) + "\n";
    int shown = 0;
    for (const Field& entry : thread) {
        if (entry.number != 4 || shown == MAX_FRAMES)
            continue;
        std::vector<Field> frame = fields_of(entry.bytes);
        std::string file = text_in(frame, 6), function = text_in(frame, 4), offset;
        if (!function.empty())
            offset = "+" + std::to_string(find(frame, 5).whole);
        out +=
            text::format("    #%02d %s %s%s pc %s\n", {shown++, file.substr(file.rfind('/') + 1),
                                                       text::cut(function, 0, 70), offset, hex(find(frame, 1).whole)});
    }
    return out;
}

}  // namespace

std::string CrashTrail::tomb_text(const std::string& bytes) {
    std::vector<Field> tomb = fields_of(bytes), signal = fields_of(find(tomb, 10).bytes);
    std::string address;
    for (const Field& field : signal)
        if (field.number == 9)
            address = " 地址 " + hex(field.whole);
    std::string out = text::format("墓碑：%s %s%s\n", {text_in(signal, 2), text_in(signal, 4), address});
    if (std::string abort = text_in(tomb, 14); !abort.empty())
        out += "  abort：" + text::cut(abort, 0, 200) + "\n";

    std::string_view crashed;
    std::vector<std::string> logs;
    for (const Field& field : tomb) {
        if (field.number == 15)
            out += "  原因：" + text::cut(text_in(fields_of(field.bytes), 1), 0, 200) + "\n";
        if (field.number == 16) {
            std::vector<Field> entry = fields_of(field.bytes);
            if (crashed.data() == nullptr || find(entry, 1).whole == find(tomb, 6).whole)
                crashed = find(entry, 2).bytes;
        }
        if (field.number == 18)
            for (const Field& line : fields_of(field.bytes)) {
                std::vector<Field> log = fields_of(line.bytes);
                if (line.number == 2 && find(log, 4).whole >= WARNING)
                    logs.push_back("    " + text_in(log, 5) + ": " + text::cut(text::strip(text_in(log, 6)), 0, 140) +
                                   "\n");
            }
    }
    if (crashed.data())
        out += thread_text(crashed);
    if (!logs.empty())
        out += "  日志：\n";
    for (size_t i = logs.size() - std::min<size_t>(logs.size(), MAX_LOGS); i < logs.size(); i++)
        out += logs[i];
    return out;
}
