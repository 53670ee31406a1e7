using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using QVFW;

namespace CookingScene;

/// <summary>The ways in which a judged dessert leaves the kitchen.</summary>
internal sealed class KitchenExit(DessertKitchen kitchen)
{
    private readonly Facade facade = Facade.GetInstance();

    /// <summary>Lets a button grow in once the result has been shown.</summary>
    public static void Reveal(SceneObject button)
    {
        (button.ActiveSelf, button.LocalScale) = (true, Vector3.Zero);
        button.ScaleTo(1, 0.3f).Ease(Ease.OutBack).After(3.5f);
    }

    /// <summary>Packs an order, which counts as delivered whatever its grade.</summary>
    public IEnumerator DaBao()
    {
        kitchen.Ui(DessertUi.Share).ActiveSelf = false;
        yield return Wait.Seconds(0.8f);
        kitchen.Table.Paper?.Parent = kitchen.Dish;
        kitchen.Table.Plate?.Parent = kitchen.cloth;
        kitchen.Table.Plate?.GlideX(5, 0.3f);
        kitchen.Packing.Play();
        yield return Wait.Seconds(2.5f);
        CookingRun.Win();
    }

    /// <summary>Presents a newly developed dish, and leaves when the player has closed the dialog.</summary>
    public IEnumerator popclose()
    {
        const string dialog = Dialog3D.Define.UIName.NewFoodMenu_Unlock;
        yield return Wait.Seconds(2.2f);
        facade.SendInstanceCommand<ShowDialogCommand>(dialog, CookingRun.Record.foodId);
        yield return Wait.While(() => UIManager.GetInstance().HasUI(dialog));
        CookingRun.Win();
    }

    /// <summary>Only a contest's entry can be shown to the guild.</summary>
    public void ShowGoBack()
    {
        var back = kitchen.goback.Rect!;
        var besideGuild = back.Offset;
        back.Offset = besideGuild with { X = 0 };
        Reveal(kitchen.goback);
        if (!kitchen.Setup.OffersGuildShare || kitchen.cookingType != CookingType.Challenge) return;
        facade.InstanceProxy<GuildProxy>().FindMyGuild(guild =>
        {
            if (guild < 1 || kitchen.IsDestroyed) return;
            back.Offset = besideGuild;
            Reveal(kitchen.Ui(DessertUi.Guild));
        }, needwait: false);
    }
}
