namespace QVFW;

/// <summary>Takes texts apart and changes them.</summary>
public static partial class StringTool
{
    /// <summary>All parts between the flags, empty ones too.</summary>
    public static string[] Splite(string strSrc, char flag) => strSrc.Split(flag);

    /// <summary>One text for each character.</summary>
    public static string[] StringToStringArray(string str) => [.. str.Select(c => c.ToString())];

    public static int[] StringToIntegerArray(string str) => [.. str.Select(c => int.Parse([c]))];

    public static string SwapChar(string str, int a, int b)
    {
        char[] chars = str.ToCharArray();
        (chars[a], chars[b]) = (chars[b], chars[a]);
        return new string(chars);
    }

    /// <summary>Replaces a marker, also where a replacement and the text after it form a new one.</summary>
    public static string? ReplaceString(string? srcString, string stringFlag, string replaceString)
    {
        if (string.IsNullOrEmpty(srcString) || stringFlag.Length == 0)
            return srcString;

        if (replaceString.Contains(stringFlag, StringComparison.Ordinal))
            return srcString.Replace(stringFlag, replaceString, StringComparison.Ordinal);

        int found = 0;
        while ((found = srcString.IndexOf(stringFlag, found, StringComparison.Ordinal)) >= 0)
            srcString = srcString[..found] + replaceString + srcString[(found + stringFlag.Length)..];

        return srcString;
    }

    /// <summary>Removes all tags; a "&lt;" that nothing closes stays.</summary>
    public static string? StringRemoveTag(string? text)
    {
        while (text?.IndexOf('<') is int start and >= 0 && text.IndexOf('>', start) is int end and >= 0)
            text = text.Remove(start, end - start + 1);

        return text;
    }

    /// <summary>A text in steps for a typewriter: one character each, in colour tags of its own where it is coloured.</summary>
    public static List<string> GetColorString(string text)
    {
        // "a<color=red>bc</color>d" has the parts "a", "color=red", "bc", "/color" and "d".
        string[] parts = text.Split('<', '>');
        string[][] steps = [.. parts.Select(StringToStringArray)];
        for (int end = 2; end < parts.Length; end++)
        {
            if (parts[end] != "/color")
                continue;

            string tag = parts[end - 2];
            steps[end - 2] = [];
            steps[end - 1] = [.. parts[end - 1].Select(letter => $"<{tag}>{letter}</color>")];
            steps[end] = [];
        }

        return [.. steps.SelectMany(part => part)];
    }
}
