namespace QVFW;

public enum UIFormShowMode
{
    /// <summary>Beside the others.</summary>
    Normal = 0,

    /// <summary>On top of the stack of popups.</summary>
    ReverseChange = 1,

    /// <summary>Alone; the others come back when it closes.</summary>
    HideOther = 2,
}
