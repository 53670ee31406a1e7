using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>The book of recipes, from which the player goes to the kitchen to develop one.</summary>
public sealed class MenuDevelopUIMediator : DesignPageMediator<MenuDevelopUI>
{
    private MenuDevelopScrollAdapter? mMenuScrollAdapter;

    /// <summary>The dish whose recipe is looked for.</summary>
    private string asked = "";

    public enum MsgKey { Guide_FoodMenu_develop, Guide_FoodMenu_close }

    public override Dictionary<string, Type> ListCommand() =>
        new() { [Define.Command.MenuDevelop_ToggleLabel] = typeof(ToggleMenuDevelopCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.MenuDevelop_SetScrollView] = Show,
        ["Notify_UpdateFoodMenu"] = _ => RequestList(),
    };

    /// <param name="data">The id of the dish whose recipe is looked for.</param>
    public override void OnRegister(object data)
    {
        asked = data as string ?? "";
        OnRegister();
    }

    public override void OnRegister()
    {
        base.OnRegister();
        SetTopBar("菜谱", HelpPlace.MenuDevelop);
        RequestList();
    }

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what)
        {
            case MsgKey.Guide_FoodMenu_develop when obj is int position:
                mMenuScrollAdapter?.Develop(position);
                break;
            case MsgKey.Guide_FoodMenu_close:
                Dismiss();
                break;
        }
    }

    public override void Dismiss()
    {
        AnnounceReddot(RedDot.DesktopPlace.FoodDevelop);
        KVX.MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.UpdateExhibition);
        base.Dismiss();
    }

    protected override void OnBought(GoodsBigType type)
    {
        if (type == GoodsBigType.FoodMaterial)
            RequestList();
    }

    private void RequestList() => SendCommand(Define.Command.MenuDevelop_ToggleLabel, null, Define.CommandType.MenuDevelop_Toggle_List);

    private void Show(INotification told)
    {
        view.MenuListPanel.ActiveSelf = told.Type == Define.CommandType.MenuDevelop_Toggle_List;
        if (!view.MenuListPanel.ActiveSelf)
            return;

        bool isFirst = mMenuScrollAdapter == null;
        SetScrollView(view.ScrollView, ref mMenuScrollAdapter, told.Body, (List<MenuDevelopOutput> list) => new(view, list, asked));
        if (isFirst && mMenuScrollAdapter!.dataList!.FindIndex(dish => dish.id == asked) is >= 0 and var place)
            view.ScrollView.Get<RowsView>()!.GoTo(place, share: 0.5f);
    }
}

/// <summary>Lists the recipes; those that can be cooked at once come first.</summary>
public sealed class ToggleMenuDevelopCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Type != Define.CommandType.MenuDevelop_Toggle_List)
            return;

        List<MenuDevelopOutput> recipes =
            [.. FoodMenu.GetFoodMenu().OrderBy(dish => (!dish.isUnlocked, dish.notEnough, Cell.Number(dish.id)))];
        SendNotification(Define.Notify.MenuDevelop_SetScrollView, recipes, notification.Type);
    }
}
