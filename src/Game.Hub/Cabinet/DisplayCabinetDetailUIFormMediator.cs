using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Chooses a dish for a place in the display cabinet, which the player then cooks.</summary>
public sealed class DisplayCabinetDetailUIFormMediator : BaseDialogMediator<DisplayCabinetDetailUIForm>
{
    private int index;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.DisplayCabinet_Make] = typeof(DisplayCabinetMakeCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.DisplayCabinetDetail_InitData] = told => InitData((DisplayCabinetDetailViewData)told.Body!),
        // The cabinet below has new offers once a dish is over. Only what it offers can be put on show after the cooking.
        [Define.Notify.DisplayCabinet_InitData] = _ => ListOffers(),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.backBtn, Dismiss, SoundAudio3DEnum.Dialog_Close);
        index = (int)data;
        ListOffers();
    }

    /// <summary>A new day has other offers.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        if (what == DialogBroadcast.HourBegan)
            ListOffers();
    }

    private void ListOffers() =>
        SendDisposableCommand<DisplayCabinetDetailInitCommand>(index, Define.Notify.DisplayCabinetDetail_InitData);

    private void InitData(DisplayCabinetDetailViewData place)
    {
        foreach (var (index, panel) in view.DesignPanel.Children.Index())
        {
            panel.ActiveSelf = index < place.foodList.Length;
            if (panel.ActiveSelf)
                Fill(panel, place.foodList[index]);
        }
    }

    private void Fill(SceneObject panel, DisplayFoodItemViewData dish)
    {
        panel.Need<Image>("foodImg").Picture = dish.imgSprite;
        panel.Need<Text>("name").Text = dish.name;
        panel.Need<Text>("coinTxt").Text = $"+{CabinetDishes.Percent(dish.coin)}%";
        foreach (var (index, star) in panel.Need("stars").Children.Index())
            star.ActiveSelf = index < dish.level;

        view.AddClickEvent(panel.Need<Button>("addBtn"), () => SendCommand(Define.Notify.DisplayCabinet_Make, dish.id));
    }
}
