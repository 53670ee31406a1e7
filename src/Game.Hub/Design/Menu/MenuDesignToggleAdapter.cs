using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>Drives the tabs of the shops, and those that filter the dishes off the menu.</summary>
public sealed class MenuDesignToggleAdapter : DesignToggleAdapter
{
    private const string ShopStyle = "Shop";

    private static readonly Dictionary<string, string> styles = new()
    {
        ["All"] = Define.CommandType.MenuDesign_ToggleShop_Style_All,
        [ShopStyle] = Define.CommandType.MenuDesign_ToggleShop_Style_Shop,
        ["Sweet"] = Define.CommandType.MenuDesign_ToggleShop_Style_Sweet,
    };

    private string mSelectedStyle = Define.CommandType.MenuDesign_ToggleShop_Style_All;

    public MenuDesignToggleAdapter(ToggleGroup shops, ToggleGroup styleTabs) : base([shops, styleTabs]) => OpenAt(ShopType.Zodizi);

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        if (group != firstToggleGroup)
        {
            ChangeToggleTextColor(group, toggle, isOn);
            if (isOn)
                mSelectedStyle = styles.GetValueOrDefault(toggle.Name, mSelectedStyle);
        }
        else if (isOn)
        {
            ShowShopName(toggle.Object.Need<Text>("label").Text[..^1]);
        }

        base.OnToggleChanged(group, toggle, isOn);
    }

    public override void SwitchShop(ShopType type) => SwitchShopMenu(type, mSelectedStyle);

    public void SwitchShopMenu(ShopType type, string style)
    {
        mSelectedStyle = style;
        useParam.selectedStyle = style;
        SendPlacement(Define.Command.MenuDesign_ToggleShop, type);
    }

    private void ShowShopName(string name)
    {
        GetToggle(groupList[1], ShopStyle)?.Object.Need<Text>("label").Text = name;
        KVX.MessageCenter.SendMessage<MenuDesignUIMediator>(MenuDesignUIMediator.MsgKey.ChangeStyleToggleName, name);
    }
}
