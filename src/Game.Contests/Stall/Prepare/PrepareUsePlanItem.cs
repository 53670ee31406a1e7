using Engine;
using LevelScene;

namespace StallMatchScene;

/// <summary>The three items that one side fields.</summary>
public sealed class PrepareUsePlanItem : Component
{
    public SceneObject[] requires { get; set; } = [];

    public void SetItemData(UsePlan plan)
    {
        foreach (var (slot, item) in requires.Zip(plan.All))
            SetItem(slot, item);
    }

    private static void SetItem(SceneObject slot, UseGameData item)
    {
        slot.Paint("RarityLevel", item.rarityIcon);
        Gloabal.Rule.AddShiny(slot.Part("RarityLevel"), item.rarityLevel);
        slot.Paint("HeadImage", item.icon);
        slot.Write("Level/LevelText", $"{item.lv}级");

        if (slot.FindDeep("Exp") is { } value)
        {
            value.Write("Text", $"{item.exp}");
        }
        else if (item.isShowWinOrFail)
        {
            slot.Show("WinExp", item.isWin);
            slot.Show("FailExp", !item.isWin);
            slot.Part(item.isWin ? "WinExp" : "FailExp").Write("Text", $"{item.exp}");
        }
    }
}
