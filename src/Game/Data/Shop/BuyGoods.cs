using Gloabal;

namespace Dialog3D;

/// <summary>A purchase that a dialog is asked to offer.</summary>
public class BuyGoodsInput : BaseOwnedProperty
{
    public GoodsBigType goodsType;
    public MoneyCostOutput money = new();
    public object? data;
    public BuyGoodsFrom from;
    public Action? OnSuccess;
    public Action? OnClose;
    public bool isAD;

    public BuyGoodsInput() => count = 1;
}
