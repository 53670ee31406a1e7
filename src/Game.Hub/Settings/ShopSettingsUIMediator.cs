using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;
using Dot = KVX.Rule.RedDot.DesktopPlace;
using Lock = Gloabal.UnlockEntranceType;
using Names = Dialog3D.Define.UIName;

namespace Dialog3D;

/// <summary>The page that leads to all that the player can arrange in the shop.</summary>
public sealed class ShopSettingsUIMediator : BaseDialogMediator<ShopSettingsUI>
{
    private static readonly Entry[] entries =
    [
        new("menuDevelop", Names.MenuDevelop, Lock.MenuDevelop, Dot.FoodDevelop),
        new("menuDesign", Names.MenuDesign, Lock.FoodDesign, Dot.FoodDesign),
        new("employeeDesign", Names.EmployeeDesign, Lock.EmployeeDesign, Dot.EmployeeDesign),
        new("catDesign", Names.CatDesign, Lock.CatDesign, Dot.CatDesign),
        new("customer", Davo3VScene.Define.UI.CustomerListDialog, Lock.Customer),
        new("store", Names.Bag, Lock.Store),
    ];

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [ProConst.Notify.Notify_UnlockFoodMenu] = _ => ShowDot(Dot.FoodDevelop, true),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.btnClose, Dismiss, SoundAudio3DEnum.Dialog_Close);

        foreach (var entry in entries)
        {
            var button = view.Panel.Need<Button>(entry.Name);
            view.AddClickEvent(button, () => SendInstanceCommand<ShowDialogCommand>(entry.Dialog), SoundAudio3DEnum.Dialog_Open);
            if (entry.Dot is { } place)
                Refresh(place);

            RedDot.CheckFunctionState(button, entry.Lock);
        }
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (what == RedDot.Hide && obj is Dot place)
            Refresh(place);
    }

    private void Refresh(Dot place) => ShowDot(place, RedDot.reddotDic.GetValueOrDefault(place));

    private void ShowDot(Dot place, bool show)
    {
        if (Array.Find(entries, entry => entry.Dot == place) is not { } entry)
            return;

        RedDot.ShowReddot(view.Panel.Need(entry.Name + "/reddot"), show && CheckDot.IsOpen(entry.Lock));
    }

    private sealed record Entry(string Name, string Dialog, Lock Lock, Dot? Dot = null);
}
