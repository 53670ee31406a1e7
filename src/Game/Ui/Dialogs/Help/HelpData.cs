namespace Gloabal;

/// <summary>A help text, and what happens after it.</summary>
public sealed class HelpData(int id, string titleString, string textString)
{
    public const string DefaultTitle = "说明";

    public HelpData()
        : this(0, DefaultTitle, "请输入文字")
    {
    }

    public HelpData(int id, string textString, Action? close = null)
        : this(id, DefaultTitle, textString) => CloseAction = close;

    public string m_titleString { get; set; } = titleString;

    public string m_textString { get; set; } = textString;

    /// <summary>The row of the help table, which is reported to the server when the text is opened.</summary>
    public int m_id { get; set; } = id;

    /// <summary>Called after the player has closed the form.</summary>
    public Action? CloseAction { get; set; }
}
