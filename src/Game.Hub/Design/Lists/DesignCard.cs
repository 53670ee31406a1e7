using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>The parts that show a cat, a dish or a member of staff on a card. Each is called like its object in the template.</summary>
public abstract class DesignCard : Component
{
    public SceneObject contentPanel { get; set; } = null!;

    public Button clickArea { get; set; } = null!;

    public Image? ownedBg { get; set; }

    public Group head { get; set; } = null!;

    public Image icon { get; set; } = null!;

    public Image quality { get; set; } = null!;

    public Text level { get; set; } = null!;

    public Text title { get; set; } = null!;

    public SceneObject priceGroup { get; set; } = null!;

    public Text price { get; set; } = null!;

    public SceneObject operatePanel { get; set; } = null!;

    public Button labelButton { get; set; } = null!;

    public SceneObject? newMark { get; set; }

    public SceneObject? reddot { get; set; }

    [NotASetting]
    public int index { get; set; }

    /// <summary>Shows level and rarity. An item that the player doesn't own has neither a level nor the background of its rarity.</summary>
    public void ShowRank(int rarity, int ownedLevel, bool isOwned)
    {
        quality.ShowQuality(rarity);
        level.Text = $"{ownedLevel}";
        level.Object.Parent!.ActiveSelf = isOwned;
        ownedBg?.Object.ActiveSelf = isOwned;
        ownedBg?.Picture = isOwned ? Rule.LoadQualityBgSprite($"{rarity}") : null;
    }

    /// <summary>Lights the first stars of a row, in which each star holds its lit picture. Without any the row isn't shown.</summary>
    public static void ShowStars(SceneObject row, int count)
    {
        row.ActiveSelf = count > 0;
        for (int i = 0; i < row.Children.Count; i++)
            row.Children[i].Children[0].ActiveSelf = i < count;
    }
}
