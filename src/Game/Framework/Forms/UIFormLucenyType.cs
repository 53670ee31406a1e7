namespace QVFW;

/// <summary>What lies behind a popup.</summary>
public enum UIFormLucenyType
{
    /// <summary>Nothing to see, but touches don't pass.</summary>
    Lucency = 0,
    Translucence = 1,
    ImPenetrable = 2,

    /// <summary>Nothing at all: touches reach what is behind.</summary>
    Pentrate = 3,
}
