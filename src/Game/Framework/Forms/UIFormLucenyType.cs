namespace QVFW;

/// <summary>What lies behind a popup.</summary>
public enum UIFormLucenyType
{
    /// <summary>Nothing to see, but touches don't pass.</summary>
    Lucency = 0,

    /// <summary>A thin grey veil.</summary>
    Translucence = 1,

    /// <summary>A dark veil through which little is seen.</summary>
    ImPenetrable = 2,

    /// <summary>Nothing at all: touches reach what is behind.</summary>
    Pentrate = 3,
}
