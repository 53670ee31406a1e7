namespace Dialog3D;

/// <summary>Broadcasts about dialogs.</summary>
public static class DialogBroadcast
{
    /// <summary>With true or false.</summary>
    public const int ShowSceneCamera = 6;

    /// <summary>With a <see cref="RedirectInfo"/>: leads the player to another feature.</summary>
    public const int Redirect = 7;

    /// <summary>With the name that the dialog was opened by.</summary>
    public const int DialogClosed = 10;

    /// <summary>With the <see cref="BuyGoodsInput"/> of what a shop has just sold.</summary>
    public const int GoodsBought = 11;

    /// <summary>An hour has begun on the player's clock, and perhaps a day. It is sent again with the server's news.</summary>
    public const int HourBegan = 14;

    /// <summary>
    /// Whether a broadcast tells that the player may own more than before: another dialog has closed, or a payment has brought its goods.
    /// What a dialog below shows of money and goods follows then.
    /// </summary>
    public static bool MayBringGoods(int what) => what is DialogClosed or KVX.Rule.Pay.Delivered;
}
