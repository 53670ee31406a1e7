using Gloabal;

namespace Dialog3D;

public enum GiftTipInputType
{
    Gift = 0,
    Ad = 1,
}

/// <summary>What the dialog that recommends a gift is to show.</summary>
public sealed class GiftTipInput
{
    public GiftTipInputType inputType;
    public GiftTipSourceData? tipSourceData;
    public string adTipId = "";
}
