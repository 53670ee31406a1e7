using Gloabal;

namespace Dialog3D;

public enum GiftTipInputType
{
    Gift = 0,
    Ad = 1,
}

/// <summary>What the dialog with a suggestion is opened for.</summary>
public sealed class GiftTipInput
{
    public GiftTipInputType inputType { get; set; }

    public GiftTipSourceData? tipSourceData { get; set; }

    public string adTipId { get; set; } = "";

    public GiftServerData? giftData { get; set; }
}
