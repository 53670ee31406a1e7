using System.Collections;
using System.Numerics;
using Engine;
using KVX;
using static PlayGameResourceAsset;

/// <summary>The drinks of a lesson, shown as models while the player makes them.</summary>
public sealed class UnLockZodiziInfo
{
    public string zodiziName = "";
    public List<UnLockZodiziFood> zodizis = [];
}

public sealed class UnLockZodiziFood
{
    public string zodiziId = "";

    /// <summary>The cup, and below it the straw or spoon, both a <see cref="GameScene.CookingToolEnum"/>. 0 for none.</summary>
    public int cupTool;
    public int drinkTool;
}

/// <summary>Shows at the counter how the drinks of a lesson should look.</summary>
public sealed class UnLockZodizi : Component
{
    private const int LongName = 8;
    private const string ZodiziImg_Path = "du/zodiziimg/", ZodiziImg_File = "Zodiziimg";

    /// <summary>The position of a single drink, then the positions of two.</summary>
    public Vector3[] Position { get; } = [new(0, 0.78f, -1), new(-0.68f, 0.78f, -1), new(0.68f, 0.78f, -1)];

    private WorldText NameText => Object.Need<WorldText>("ZodiziName");

    public void ShowUnLockZodiziTip(UnLockZodiziInfo? info, float delayTime)
    {
        this.Run(Show());

        IEnumerator Show()
        {
            yield return Wait.Seconds(delayTime);
            if (info == null)
                yield break;

            HideUnLockZodizi();
            for (int i = 0; i < info.zodizis.Count; i++)
                Place(info.zodizis[i], i, info.zodizis.Count);

            NameText.Text = info.zodiziName;
            NameText.FontSize = info.zodiziName.Length > LongName ? 28 : 34;
        }
    }

    public void HideUnLockZodizi()
    {
        var cups = Object.Children.Where(child => child.Name.Contains(Prefab_UnLockZodiziCup_File, StringComparison.Ordinal));
        foreach (var cup in cups.ToList())
            cup.DestroyNow();

        NameText.Text = "";
    }

    private void Place(UnLockZodiziFood zodizi, int index, int count)
    {
        var assets = PlayGameFactory.GetAssetFactory();
        if (assets.LoadPrefabResource(Prefab_Path, Prefab_UnLockZodiziCup_File) is not { } cup)
            return;

        cup.SetParent(Object, keepPlace: false);
        if (count <= 2)
            cup.LocalPosition = Position[count == 1 ? 0 : index + 1];
        if (assets.LoadPrefabResource(ZodiziImg_Path, ZodiziImg_File) is not { } drink)
            return;

        drink.SetParent(cup, keepPlace: false);
        drink.LocalPosition = Vector3.Zero;
        drink.Get<ZodiziImg>()!.Init(zodizi.cupTool, zodizi.zodiziId, zodizi.drinkTool);
        VantorFunction.ResetAllLayer(cup, Object.Layer);

        // The model only serves to look at: touches are for the cups on the counter.
        foreach (var collider in drink.GetAllBelow<Collider2D>())
        {
            if (collider.Object.Name is "CupMaterialCollider" or "CupCollider")
                collider.IsOn = false;
        }
    }
}
