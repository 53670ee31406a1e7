using System.Globalization;
using System.Text;

namespace KVX;

/// <summary>Texts without symbols.</summary>
public static partial class Function
{
    /// <summary>Keeps symbols out of names that the game's font can't draw.</summary>
    public static class Emoji
    {
        private static readonly (int First, int Last)[] ranges =
        [
            (0x2000, 0x200F), (0x2028, 0x202F), (0x203C, 0x203C), (0x2049, 0x2049), (0x205F, 0x205F), (0x2065, 0x206F),
            (0x2100, 0x214F), (0x2300, 0x23FF), (0x2600, 0x27BF), (0x2900, 0x297F), (0x2B00, 0x2BFF), (0x303D, 0x303D),
            (0x3200, 0x32FF), (0xD800, 0xF8FF), (0xFE00, 0xFE0F), (0x10000, int.MaxValue),
        ];

        /// <summary>Writes "?" for each symbol, marks that belong to it included.</summary>
        public static string ReplaceEmojiText(string pInputText)
        {
            var result = new StringBuilder(pInputText.Length);
            for (int start = 0, end; start < pInputText.Length; start = end)
            {
                end = EndOfElement(pInputText, start);
                string element = pInputText[start..end];
                result.Append(isEmojiCharacter(element) ? "?" : element);
            }

            return result.ToString();
        }

        /// <summary>Whether a text element is a symbol; one of several code points always counts as one.</summary>
        public static bool isEmojiCharacter(string bigCharStr)
        {
            string code = toUnicode(bigCharStr);
            if (int.TryParse(code, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out int codePoint))
                return _isEmojiCharacter(codePoint);

            Log.Error($"\"{code}\" is no single character");
            return true;
        }

        /// <summary>Code points in hexadecimal: "1f600", "0065_0301".</summary>
        public static string toUnicode(string s)
        {
            var codes = new List<string>();
            for (int i = 0; i < s.Length; i += LengthAt(s, i))
            {
                int codePoint = LengthAt(s, i) == 2 ? char.ConvertToUtf32(s, i) : s[i];
                codes.Add(codePoint.ToString("x4"));
            }

            return string.Join('_', codes).Replace("_0000", "");
        }

        public static bool _isEmojiCharacter(int codePoint) =>
            Array.Exists(ranges, range => codePoint >= range.First && codePoint <= range.Last);

        private static int EndOfElement(string text, int start)
        {
            int end = start + LengthAt(text, start);
            while (end < text.Length && CharUnicodeInfo.GetUnicodeCategory(text, end)
                is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark)
                end += LengthAt(text, end);

            return end;
        }

        private static int LengthAt(string text, int index) =>
            index + 1 < text.Length && char.IsSurrogatePair(text[index], text[index + 1]) ? 2 : 1;
    }
}
