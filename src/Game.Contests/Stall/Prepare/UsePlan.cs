using Engine;
using Gloabal;

namespace StallMatchScene;

/// <summary>What one side fields in a duel: an item for each requirement of the floor.</summary>
public class UsePlan
{
    public UseGameData require1 = new();
    public UseGameData require2 = new();
    public UseGameData require3 = new();

    public UseGameData[] All => [require1, require2, require3];

    public static UsePlan Of(UseGameData first, UseGameData second, UseGameData third) =>
        new() { require1 = first, require2 = second, require3 = third };
}

public class UseGameData
{
    /// <summary>The id of the label that the floor asks for.</summary>
    public int label;

    public string id = "";
    public Picture? icon;
    public int lv;
    public int rarityLevel;
    public Picture? rarityIcon;
    public int exp; // what it is worth for the label
    public bool isShowWinOrFail; // it is marked as better or worse than the rival's
    public bool isWin;
    public RequireType requireType;
}
