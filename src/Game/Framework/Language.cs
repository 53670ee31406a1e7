/*
 * Numbers the languages explicitly, with None as the zero default.
 */
namespace ChannelIF;

public enum Language
{
    None = 0,
    zh_CN = 1,
    zh_TW = 2,
    zh_HK = 3,
    en_US = 4,
}
