namespace Gloabal;

/// <summary>How a small game ended, and what the player can do next.</summary>
public sealed class GlobalLittleGameViewData
{
    public string title { get; set; } = "";

    /// <summary>Makes the popup's cat cheer.</summary>
    public bool isWon { get; set; }

    /// <summary>What went wrong in a lost game, in a few words. The picture of it is <see cref="mishapPicture"/>.</summary>
    public string mishap { get; set; } = "";

    public string mishapPicture { get; set; } = "";

    public string score { get; set; } = "";

    public string playtime { get; set; } = "";

    /// <summary>The player's tickets.</summary>
    public string gameCoin { get; set; } = "";

    /// <summary>0 shows one button, 1 a left and a right one.</summary>
    public int showMode { get; set; }

    /// <summary>Without it there is no close button.</summary>
    public Action? closeAction { get; set; }

    public Action? confirmAction { get; set; }

    public Action? leftAction { get; set; }

    public Action? rightAction { get; set; }

    public string? centerTxt { get; set; }

    public string leftTxt { get; set; } = "";

    /// <summary>Stands under the left button, such as what the player gets for the advert.</summary>
    public string leftTipTxt { get; set; } = "";

    public string rightTxt { get; set; } = "";

    /// <summary>Going on costs tickets, which the player sees fly before the next game.</summary>
    public bool restart { get; set; }

    /// <summary>The tickets that another game costs, shown under its button. The back key then closes instead of paying.</summary>
    public int cost { get; set; }

    /// <summary>The left button leads to an advert.</summary>
    public bool leftIsAdvert { get; set; }
}
