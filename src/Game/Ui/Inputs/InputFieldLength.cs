using System.Numerics;
using Engine;

/// <summary>Keeps an input field to a length in which a Chinese character counts as two, and knows what makes a good name.</summary>
public sealed class InputFieldLength : Component
{
    private static readonly Vector3 warningPlace = new(0, -320, 0);

    /// <summary>Which characters count as one; all others count as two.</summary>
    public enum SplitType
    {
        ASCII = 1,
        GB = 2,
        Unicode = 3,
        UTF8 = 4,
    }

    /// <summary>The field; without one that of the same object.</summary>
    public InputField? input { get; set; }

    public int characterLimit { get; set; } = 6;

    public SplitType m_SplitType { get; set; } = SplitType.GB;

    /// <summary>Writes stars over sensitive words while they are typed.</summary>
    public bool filterDirtyWord { get; set; }

    /// <summary>The beginning of a text that keeps to a limit.</summary>
    public static string GetFilterLengthInput(string input, int limit, int splitType)
    {
        if (!Enum.IsDefined((SplitType)splitType))
            return "";

        int end = 0;
        int length = 0;
        while (end < input.Length && (length += Weight(input[end], (SplitType)splitType)) <= limit)
            end++;

        // Half a character is none.
        if (end > 0 && char.IsHighSurrogate(input[end - 1]))
            end--;

        return input[..end];
    }

    /// <summary>Writes stars over the sensitive words of a text.</summary>
    public static string FilterDirtyWord2(string text)
    {
        foreach (string word in DirtyWords.All.Reverse())
            text = text.Replace(word, new string('*', word.Length));

        return text;
    }

    /// <summary>Whether a masked text can be a name. If not, a toast says so on the given screen.</summary>
    public static bool PassDirtyWord(string text, SceneObject? root)
    {
        if (PassDirtyWordNoTip(text))
            return true;

        if (root != null)
            WarnOfDirtyWord(root);

        return false;
    }

    public static void WarnOfDirtyWord(SceneObject root) =>
        ToastAnimTool2.ShowTip(root, "包含敏感词，请勿使用黄色、暴力、领导人名等词汇", warningPlace);

    public static bool PassDirtyWordNoTip(string text) => InputFieldExtend.Nickname().IsMatch(text);

    public void Check()
    {
        string kept = GetFilterLengthInput(input!.Text, characterLimit, (int)m_SplitType);
        input.Text = filterDirtyWord ? FilterDirtyWord2(kept) : kept;
    }

    protected override void Started()
    {
        input ??= Get<InputField>();
        input?.Changed.Add(OnInputChanged);
    }

    private void OnInputChanged(string text) => Check();

    private static int Weight(char character, SplitType type) => type switch
    {
        // In ASCII a question mark also stands for all that is missing there, and so it counts as two like them.
        SplitType.ASCII => character < 0x80 && character != '?',
        SplitType.Unicode => character < 0x100,
        _ => character < 0x80,
    } ? 1 : 2;
}
