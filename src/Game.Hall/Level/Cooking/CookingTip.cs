using System.Numerics;
using Engine;
using GameScene;
using Review;
using static PlayGameResourceAsset;

/// <summary>A visitor's order, as the card over the ticket shows it.</summary>
public sealed class CookingTipInfo
{
    public string foodName = "";
    public CookingTipCupInfo? cup1;
    public CookingTipCupInfo? cup2;
    public CookingTipCupInfo? cup3;
}

public sealed class CookingTipCupInfo
{
    public CookingToolEnum type;
    public string cupName = "";
    public bool isPackage;
    public string require = ""; // only the first cup has one
}

/// <summary>
/// The card that rises over the ticket when a drink is begun. It shows the drink's name, its cups and the special wish for the first cup.
/// </summary>
public sealed partial class CookingTip : Component, INeedsRect
{
    private const float EntrySeconds = 0.5f, FadeDelay = 0.2f, Rise = 100;

    public void ShowCookingTip(CookingTipInfo? info)
    {
        if (string.IsNullOrEmpty(info?.foodName))
            return;

        Object.Write("Content/Text", info.foodName);
        ShowCup("Content/Cup1", info.cup1);
        ShowCup("Content/Cup2", info.cup2);
        ShowCup("Content/Cup3", info.cup3);

        string require = IsNamed(info.cup1) ? info.cup1!.require : "";
        var requier1 = Object.Need("Content/Cup1Require");
        requier1.ActiveSelf = require.Length > 0;
        if (require.Length > 0)
            requier1.Get<AutoText>()!.SetText(require);

        DoAnimate();
    }

    /// <summary>Lets the card grow and rise.</summary>
    /// <returns>The seconds that it takes.</returns>
    public float DoAnimate()
    {
        Object.FadeTo(Object.GetOrAdd<Group>().Alpha, EntrySeconds).From(1).Ease(Ease.OutBack).After(FadeDelay);
        Object.LocalScale = new Vector3(0.01f);
        Object.ScaleTo(1, EntrySeconds).Ease(Ease.OutBack);
        Object.MoveYTo(Rise, EntrySeconds).Relative().Ease(Ease.OutBack);
        return EntrySeconds;
    }

    public static Picture? LoadCupSprite(CookingToolEnum cupTool) =>
        PlayGameFactory.GetAssetFactory().LoadSpriteResource(SpriteCookingTip_Path, cupTool.ToString());

    private static bool IsNamed(CookingTipCupInfo? cup) => !string.IsNullOrEmpty(cup?.cupName);

    private void ShowCup(string path, CookingTipCupInfo? cup)
    {
        var place = Object.Need(path);
        place.ActiveSelf = IsNamed(cup);
        if (!place.ActiveSelf)
            return;

        place.Write("Image/Text", cup!.cupName);
        place.Need<Image>("Image").Picture = LoadCupSprite(cup.type);
        place.Need("Image/takeaway").ActiveSelf = cup.isPackage;
    }
}
