using Engine;

namespace Davo3VScene;

/// <summary>The display cabinet as its dialog shows it.</summary>
public sealed class DisplayCabinetViewData
{
    public DisplayCabinetFoodViewData[] foodList = [];
}

/// <summary>A place of the cabinet as its dialog shows it.</summary>
public sealed class DisplayCabinetFoodViewData
{
    public string id = "";
    public string name = "";
    public int time; // seconds left on show

    /// <summary>Seconds for which the dish is on show in all.</summary>
    public int totaltime;

    public string coin = ""; // percent

    /// <summary>The shop level that opens the place.</summary>
    public int lockLevel;

    public bool isUnlock;

    /// <summary>
    /// <see cref="KVX.Rule.DisplayCabinet.OnShow"/>, <see cref="KVX.Rule.DisplayCabinet.Over"/>, or 0 for an empty place.
    /// </summary>
    public int status;
}

public sealed class DisplayCabinetViewDataProxy : ViewDataProxy<DisplayCabinetViewData>
{
    public void UpdateDisplayCabinetViewData(DisplayCabinetViewData cabinet) => Show(cabinet, Define.Notify.DisplayCabinet_InitData);
}

/// <summary>The dishes that can be cooked for one place today.</summary>
public sealed class DisplayCabinetDetailViewData
{
    /// <summary>The place in the cabinet, from 0.</summary>
    public int idx;

    public DisplayFoodItemViewData[] foodList = [];
}

public sealed class DisplayFoodItemViewData
{
    public string id = "";
    public Picture? imgSprite;
    public string name = "";
    public int coin; // thousandths of a dish's price
    public int level; // stars
}

public sealed class DisplayCabinetDetailViewDataProxy : ViewDataProxy<DisplayCabinetDetailViewData>
{
    public void UpdateDisplayCabinetDetailViewData(DisplayCabinetDetailViewData place) =>
        Show(place, Define.Notify.DisplayCabinetDetail_InitData);
}
