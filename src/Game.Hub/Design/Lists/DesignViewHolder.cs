using Engine;
using Gloabal;

namespace Dialog3D;

public enum DesignItemType
{
    Content = 0,
    Empty = 1,
    Locked = 2,
}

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
        {
            row.Children[i].Children[0].ActiveSelf = i < count;
        }
    }
}

/// <summary>A slot: it holds an item, is empty or is locked.</summary>
public sealed class DesignViewHolder : DesignCard
{
    public SceneObject? emptyPanel { get; set; }

    public SceneObject? lockedPanel { get; set; }

    public SceneObject stars { get; set; } = null!;

    public Button? detailButton { get; set; }

    public Button useButton { get; set; } = null!;

    public Button shopButton { get; set; } = null!;

    public Button labelButton2 { get; set; } = null!;

    public Button labelButton3 { get; set; } = null!;

    public SceneObject? shakeButton { get; set; }

    public Button? emptyClickArea { get; set; }

    public SceneObject? emptyReddot { get; set; }

    [NotASetting]
    public DesignOutput data { get; set; } = new();
}

/// <summary>An item of a catalogue.</summary>
public sealed class DesignViewHolder2 : DesignCard
{
    public Button developButton { get; set; } = null!;

    /// <summary>Names the item while the operate panel takes the place of its title.</summary>
    public Text caption { get; set; } = null!;

    public SceneObject? lastLevel { get; set; }

    public SceneObject? lastCompetition { get; set; }

    public Text? maxTag { get; set; }

    /// <summary>Says whether an owned cat works.</summary>
    public Text? state { get; set; }

    [NotASetting]
    public DesignOutput2 data { get; set; } = new();

    /// <summary>Shows either what can be done about the item, or its title and price.</summary>
    public void ShowOperatePanel(bool show)
    {
        operatePanel.ActiveSelf = show;
        title.Object.ActiveSelf = !show;
        priceGroup.ActiveSelf = !show;
    }
}
