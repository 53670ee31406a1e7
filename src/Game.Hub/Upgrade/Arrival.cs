using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>
/// A cat or clerk who moves in with a level of the shop. Nobody should learn of them from a small picture among others, so they stand
/// large in the notice, alive, with their name and story.
/// </summary>
public sealed class Arrival : Component
{
    /// <summary>Seconds from the start of the notice until the newcomer is seen and named.</summary>
    public const float SeenAfter = 1.9f;

    private const string Template = "Dialog/Prefabs/Arrival";
    private const float HeardAfter = 1;

    public SceneObject figure { get; set; } = null!;

    public Text nameplate { get; set; } = null!;

    /// <summary>
    /// Whom the notice celebrates: a cat, or else a clerk who comes alone. Null when only things have come, or the staff of a whole shop.
    /// </summary>
    public static ShopUnlockProperty? Of(List<ShopUnlockProperty> brought)
    {
        if (brought.Find(unlock => unlock.bigType == GoodsBigType.Cat) is { } cat)
            return cat;

        return brought.FindAll(unlock => unlock.bigType == GoodsBigType.Waiter) is [var clerk] ? clerk : null;
    }

    /// <summary>Makes way for the newcomer on the panel of the new level.</summary>
    public static void Celebrate(ShopUnlockProperty newcomer, upgrade panel)
    {
        var about = Rule.GetGoodsDetailInfo((int)newcomer.bigType, newcomer.id);
        var arrival = panel.World.Templates.Make(Template, panel.Object.Need("stage")).Get<Arrival>()!;
        panel.MakeWay(about.description);

        if (newcomer.bigType == GoodsBigType.Cat)
            arrival.Welcome(newcomer.id, about.name);
        else
            arrival.Employ(newcomer.id, about.name);
    }

    private void Welcome(string cat, string called)
    {
        nameplate.Text = $"{called}搬来啦";

        // The picture connects to the stage of live cats when it is first shown.
        figure.Need("Cat").ActiveSelf = true;
        CatPreview.Show(cat);
        CatPreview.Current!.LayCushion();
        this.After(HeardAfter, () =>
        {
            CatPreview.Current?.Cat?.Poses.Ani_sitDown(CatPoses.Greeting);
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Unlock_Cat);
        });
    }

    private void Employ(string clerk, string called)
    {
        nameplate.Text = $"{called}来上班啦";
        PersonFigure.Place(@"People\Waiter\" + clerk, figure.Need("Person"));
        this.After(HeardAfter, () => AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Unlock_Waiter));
    }
}
