#include "core/TextTable.h"
#include "core/LocalFile.h"
#include "engine/Format.h"
#include "engine/Secrets.h"

// What a server or a broken file gives as a table of texts, as the guest's token, and as lines for the log.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    std::string_view bytes(reinterpret_cast<const char*>(data), size);
    Table texts;
    ReadTextTable(bytes, "Spanish", texts);
    for (const auto& [key, text] : texts) FormatText(text.TextView(), {5, 1.5, key});
    if (auto text = UnpackText(bytes); text && !bytes.starts_with(PackText(*text).substr(0, 22))) __builtin_trap();
    WithoutSecrets(bytes);
    return 0;
}
