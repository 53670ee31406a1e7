namespace Davo3VScene;

/// <summary>Those parts of the hub that are only known by the messages they take.</summary>
public static class Receivers
{
    public const string Yard = "Davo3VScene.YardMediator";
    public const int Yard_OnClick_Basin = 0;
    public const int Yard_OnClick_Pan = 3;
    public const int Yard_OnClick_TV = 4;
    public const int Yard_ShowUIPanel = 22;

    public const string SwitchShop = "Davo3VScene.SwitchShopMediator";
    public const int SwitchShop_ShowUIPanel = 0;
    public const int SwitchShop_SwitchTag = 3;
}
