using Gloabal;

namespace Dialog3D;

/// <summary>The texts and the picture on the card of a newcomer.</summary>
public sealed class NewMemberOutput
{
    /// <summary>The name of the dialog for which the texts are meant.</summary>
    public string dlgType { get; set; } = "";

    public GoodsBigType type { get; set; }

    public string id { get; set; } = "";

    public string title { get; set; } = "";

    public string name { get; set; } = "";

    /// <summary>The job of a new member of staff.</summary>
    public int smalltype { get; set; }

    public string description { get; set; } = "";

    public int quality { get; set; }

    public string qualityText { get; set; } = "";
}
