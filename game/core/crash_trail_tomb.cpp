#include "engine/values/text.h"
#include "game/core/crash_trail.h"

#include <algorithm>

// Reads the record that a phone keeps of a native crash. It is a message in the protocol-buffers wire format: a list of
// numbered fields, some of which are messages themselves. If the record is damaged, parts of the text are missing.

namespace {

constexpr int MAX_FRAMES = 14, MAX_LOGS = 10;

struct Field {
    int number = 0;
    uint64_t whole = 0;      // the value, if it is a number
    std::string_view bytes;  // the content, if it is a text or a message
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

// Returns the name of a thread and the top of its call stack.
std::string thread_text(std::string_view bytes) {
    enum { THREAD_NAME = 2, FRAME = 4 };
    enum { ADDRESS = 1, FUNCTION = 4, OFFSET = 5, FILE_NAME = 6 };  // fields of a stack frame
    std::vector<Field> thread = fields_of(bytes);
    std::string out = "  崩的线程：" + text_in(thread, THREAD_NAME) + "\n";
    int shown = 0;
    for (const Field& entry : thread) {
        if (entry.number != FRAME || shown == MAX_FRAMES)
            continue;
        std::vector<Field> frame = fields_of(entry.bytes);
        std::string file = text_in(frame, FILE_NAME), function = text_in(frame, FUNCTION), offset;
        if (!function.empty())
            offset = "+" + std::to_string(find(frame, OFFSET).whole);
        out += text::format("    #%02d %s %s%s pc %s\n",
                            {shown++, file.substr(file.rfind('/') + 1), text::substring(function, 0, 70), offset,
                             hex(find(frame, ADDRESS).whole)});
    }
    return out;
}

// Adds the warnings and errors from a part of the phone's log.
void add_warnings(std::string_view bytes, std::vector<std::string>& logs) {
    enum { LINE = 2 };
    enum { PRIORITY = 4, TAG = 5, TEXT = 6 };  // fields of a log line
    constexpr int WARNING = 5;
    for (const Field& field : fields_of(bytes)) {
        std::vector<Field> line = fields_of(field.bytes);
        if (field.number == LINE && find(line, PRIORITY).whole >= WARNING)
            logs.push_back("    " + text_in(line, TAG) + ": " +
                           text::substring(text::strip(text_in(line, TEXT)), 0, 140) + "\n");
    }
}

}  // namespace

std::string CrashTrail::tomb_text(const std::string& bytes) {
    enum { THREAD_ID = 6, SIGNAL = 10, ABORT_MESSAGE = 14, CAUSE = 15, THREAD = 16, LOG = 18 };
    enum { SIGNAL_NAME = 2, SIGNAL_CODE = 4, SIGNAL_ADDRESS = 9 };
    enum { CAUSE_TEXT = 1 };
    std::vector<Field> tomb = fields_of(bytes), signal = fields_of(find(tomb, SIGNAL).bytes);
    std::string address;
    for (const Field& field : signal)
        if (field.number == SIGNAL_ADDRESS)
            address = " 地址 " + hex(field.whole);
    std::string out =
        text::format("墓碑：%s %s%s\n", {text_in(signal, SIGNAL_NAME), text_in(signal, SIGNAL_CODE), address});
    if (std::string abort = text_in(tomb, ABORT_MESSAGE); !abort.empty())
        out += "  abort：" + text::substring(abort, 0, 200) + "\n";

    std::string_view crashed;
    std::vector<std::string> logs;
    for (const Field& field : tomb) {
        if (field.number == CAUSE)
            out += "  原因：" + text::substring(text_in(fields_of(field.bytes), CAUSE_TEXT), 0, 200) + "\n";
        if (field.number == THREAD) {
            enum { ID = 1, CONTENT = 2 };
            std::vector<Field> entry = fields_of(field.bytes);
            if (crashed.data() == nullptr || find(entry, ID).whole == find(tomb, THREAD_ID).whole)
                crashed = find(entry, CONTENT).bytes;
        }
        if (field.number == LOG)
            add_warnings(field.bytes, logs);
    }
    if (crashed.data())
        out += thread_text(crashed);
    if (!logs.empty())
        out += "  日志：\n";
    for (size_t i = logs.size() - std::min<size_t>(logs.size(), MAX_LOGS); i < logs.size(); i++)
        out += logs[i];
    return out;
}
