using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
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

    public void CountWin()
    {
        var save = facade.InstanceProxy<CookingSaveProxy>();
        kitchen.Setup.Wins(save.data!)++;
        save.Save();
    }

    /// <summary>Packs an order, which counts as delivered whatever its grade.</summary>
    public IEnumerator DaBao()
    {
        kitchen.Ui(DessertUi.Share).ActiveSelf = false;
        yield return Wait.Seconds(0.8f);
        kitchen.Table.Paper?.Parent = kitchen.Dish;
        kitchen.Table.Plate?.Parent = kitchen.cloth;
        kitchen.Table.Plate?.MoveXTo(5, 0.3f).Ease(Ease.OutSine);
        kitchen.Packing.Play();
        yield return Wait.Seconds(2.5f);
        LeaveAsWinner();
    }

    /// <summary>Presents a newly developed dish, and leaves when the player has closed the dialog.</summary>
    public IEnumerator popclose()
    {
        const string dialog = Dialog3D.Define.UIName.NewFoodMenu_Unlock;
        yield return Wait.Seconds(2.2f);
        facade.SendInstanceCommand<ShowDialogCommand>(dialog, facade.InstanceProxy<CookingProxy>().data!.foodId);
        yield return Wait.While(() => UIManager.GetInstance().HasUI(dialog));
        LeaveAsWinner();
    }

    public void ShowGoBack()
    {
        Reveal(kitchen.goback);
        if (!kitchen.Setup.OffersGuildShare) return;
        facade.InstanceProxy<GuildProxy>().FindMyGuild(guild =>
        {
            if (kitchen.IsDestroyed) return;
            if (guild >= 1) Reveal(kitchen.Ui(DessertUi.Guild));
            else kitchen.goback.LocalPosition = kitchen.goback.LocalPosition with { X = 0 };
        }, needwait: false);
    }

    public void LeaveAsWinner()
    {
        var record = facade.InstanceProxy<CookingProxy>();
        (record.data!.win, record.data.gameState, record.data.finishTimestamp) = (true, GameState.Over_Normal, KVX.Rule.Time.currentStamp);
        record.Save();
        facade.SendCommand("SwitchScene", new SwitchSceneData
        {
            nextSceneName = kitchen.cookingType == CookingType.Challenge ? "RareviZudiriMatchScene" : "Davo3V",
            minShowLoadingTime = 0,
            loadingUIFormName = "LoadingUIForm",
        }, SwitchSceneCommand.SwitchToScene);
    }
}
