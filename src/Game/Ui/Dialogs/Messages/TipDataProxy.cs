/*
 * Holds the data of a tip and passes it on: UpdateTipData stores it and sends ShowTip, which
 * TipUIFormMediator listens for.
 */
using QVFW;

namespace Gloabal;

public enum BgColorEnum
{
    Dark = 1,
    Light = 2,
}

public enum LineEnum
{
    MultiLine = 1,
    SingleLine = 2,
}

/// <summary>A notice that goes by itself.</summary>
public sealed class TipData(string textString, BgColorEnum color, LineEnum line, float showTime = 1)
{
    public TipData()
        : this(new string('\uFFFD', 10), BgColorEnum.Dark, LineEnum.SingleLine)
    {
    }

    public string m_textString { get; set; } = textString;

    public BgColorEnum m_bgColor { get; set; } = color;

    public LineEnum m_line { get; set; } = line;

    /// <summary>In seconds.</summary>
    public float m_showTime { get; set; } = showTime;
}

public sealed class TipDataProxy() : BaseDataProxy("", null)
{
    public new const string NAME = "TipDataProxy";
    public const string ShowTip = "ShowTip";

    /// <summary>
    /// Null until UpdateTipData has stored a tip, as the constructor passes null for the data.
    /// </summary>
    public TipData? Tip_Data => Data as TipData;

    public void UpdateTipData(TipData data)
    {
        // Stored before sending, since the notification's body is read back through Tip_Data.
        Data = data;
        SendNotification(ShowTip, Tip_Data);
    }
}
