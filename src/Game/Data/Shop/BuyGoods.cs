using Gloabal;

namespace Dialog3D;

/// <summary>A purchase that a dialog is asked to offer.</summary>
public class BuyGoodsInput : BaseOwnedProperty
{
    public GoodsBigType goodsType;

    /// <summary>What all of it costs together.</summary>
    public MoneyCostOutput money = new();

    public object? data;
    public BuyGoodsFrom from;
    public Action? OnSuccess;
    public Action? OnClose;

    /// <summary>Whether an advert pays for it in place of the money.</summary>
    public bool isAD;

    public BuyGoodsInput() => count = 1;
}
