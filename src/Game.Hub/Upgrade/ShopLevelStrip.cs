using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>
/// All levels side by side, one of them in the middle. A level is only drawn once it is near enough to be dragged into sight.
/// </summary>
public sealed class ShopLevelStrip : Component
{
    private const string Item = "Davo3V/Prefabs/shopLevelItem";
    private const string Folder = @"Davo3V\Textures\shop\";
    private const int Reach = 5;

    private static readonly SKColor inShadow = new(0xb8, 0xb0, 0xb4);

    private List<ShopLevelViewData> levels = [];
    private int reached;

    private SceneObject Places => Object.Need("Viewport/Content");

    /// <param name="looksAt">Called with each level that comes to the middle, the current one first.</param>
    public void SetLevelData(List<ShopLevelViewData> list, int current, Action<int> looksAt)
    {
        levels = list;
        reached = current;
        var size = World.Templates.Get(Item)!.Rect!.Size;
        foreach (var level in levels)
            new SceneObject($"level{level.level}", Places, World).MakeRect().SetSize(size);

        var centring = Object.Add<CenterOnChild>();
        centring.UnCenterScale = 0.74f;
        centring.SetCallBackRefresh(number =>
        {
            FillAround(number - 1);
            looksAt(number);
        });
        centring.SetCurrentIndex(Math.Min(current, levels.Count) - 1);
    }

    private void FillAround(int middle)
    {
        foreach (var (index, place) in Places.Children.Index())
        {
            if (Math.Abs(index - middle) <= Reach && place.Children.Count == 0)
                Fill(World.Templates.Make(Item, place), index);
        }
    }

    private void Fill(SceneObject item, int index)
    {
        var level = levels[index];
        var icon = item.Need<Image>("icon");
        icon.Picture = Rule.Load(Folder, "shop" + level.shopType);
        icon.Tint = level.level > reached ? inShadow : SKColors.White;
        item.Need("lock").ActiveSelf = level.level > reached;
        item.Need<Text>("level").Text = "等级" + level.level;
        foreach (var (i, star) in item.Need("Star").Children.Index())
        {
            star.Get<Image>()!.Picture = Rule.Load(Folder, "stone" + level.grade);
            star.ActiveSelf = level.starCount >= i;
        }

        SelfFunction.AddClickListener(item.Need<Button>("Button"),
            () => Get<CenterOnChild>()!.SetCurrentIndex(index, atOnce: false), SoundAudio3DEnum.No_Sound);
    }
}
