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

    /// <summary>The gift's row; null where an advert is offered.</summary>
    public GiftTipSourceData? tipSourceData { get; set; }

    /// <summary>Which advert is offered; empty for a gift.</summary>
    public string adTipId { get; set; } = "";

    /// <summary>The offer behind the gift. The dialog looks for it where it is missing.</summary>
    public GiftServerData? giftData { get; set; }
}
