using System.Collections;
using Engine;

namespace GameScene;

/// <summary>
/// The three items of the player that work on a tapped place: the wiper removes a material, the sweetener raises it by a level, and the
/// spoon exchanges two.
/// </summary>
internal sealed class ItemUse(HexGrid grid)
{
    private const string OnlyClears = "厨擦只能清除材料呦", OnlyUpgrades = "甜味剂只能提升材料的等级", IsHighest = "已经是最大等级了",
        OnlySwaps = "勺子只能用来交换材料";
    private const float TipTime = 2, ComposeRest = 0.5f, SwapTail = 0.5f;
    private const int NoPlace = -1;

    private IBoardItems Items => grid.Items;

    /// <summary>Uses the picked item on a tapped place. False when no item is picked.</summary>
    public bool Use(HexCell cell)
    {
        var work = Items.Picked switch
        {
            PropertyEnum.ClearCell => Clear(cell),
            PropertyEnum.Upgrade1Level => Upgrade(cell),
            PropertyEnum.Swap2Cell when Items.SwapCellIndex is >= 0 and < HexGrid.Count => ChooseSecond(cell),
            _ => null,
        };
        if (work != null)
        {
            grid.SetMapLock(true);

            // A player who thought it over with the item in hand may have got a hint, which the item makes untrue.
            grid.SetAllCellsHideHelp(false);
            grid.Begin(work);
        }
        else if (Items.Picked == PropertyEnum.Swap2Cell)
            ChooseFirst(cell);
        else
            return false;

        return true;
    }

    /// <summary>Shows why the picked item has no effect on a material that can't be tapped.</summary>
    public void ExplainRefusal(HexCell cell)
    {
        if (Items.Picked == PropertyEnum.ClearCell)
        {
            if (!HexCellCommonMethod.IsCanClearWithClearProperty(cell))
                grid.ShowBubbleTip(OnlyClears, TipTime);
        }
        else if (Items.Picked == PropertyEnum.Swap2Cell || Items.SwapCellIndex != NoPlace)
            grid.ShowBubbleTip(OnlySwaps, TipTime);
        else if (Items.Picked == PropertyEnum.Upgrade1Level)
            grid.ShowBubbleTip(OnlyUpgrades, TipTime);
    }

    public IEnumerator Clear(HexCell cell)
    {
        if (cell.IsOnMap && HexCellCommonMethod.IsCanClearWithClearProperty(cell))
        {
            yield return Watch(cell.ClearWithProperty());
            if (HexCellCommonMethod.TypeOf(cell) == MaterialEnum.CaramelCookies)
                grid.Materials.EatCaramel(cell);

            cell.RemoveMaterial();
            Items.UpdateProperty(PropertyEnum.ClearCell);
            yield return grid.SetGameFailedIfNeededAsync(0);
        }
        else if (HoldsMaterial(cell))
            grid.ShowBubbleTip(OnlyClears, TipTime);

        grid.ReleaseBoard();
    }

    public IEnumerator Upgrade(HexCell cell)
    {
        if (HoldsMaterial(cell))
        {
            if (!HexCellCommonMethod.IsBasic(cell))
                grid.ShowBubbleTip(OnlyUpgrades, TipTime);
            else if (cell.GetCellLevel(0) >= CellContent.HighestLevel)
                grid.ShowBubbleTip(IsHighest, TipTime);
            else
            {
                yield return Watch(cell.UpgradeWithProperty());
                yield return grid.Pause.ComposeOrRemember(cell, ComposeRest);
                Items.UpdateProperty(PropertyEnum.Upgrade1Level);
            }
        }

        grid.ReleaseBoard();
    }

    /// <summary>Waits while the animation of an item plays, and keeps touches out meanwhile.</summary>
    private IEnumerator Watch(float time)
    {
        KeepTouchesOut(time);
        yield return Wait.Seconds(time);
    }

    private void KeepTouchesOut(float time)
    {
        if (!grid.IsPlain)
            UICommomMethod.__createEmptyMaskTouchCanvas(time);
    }

    /// <summary>Chooses the first material of an exchange.</summary>
    public void ChooseFirst(HexCell cell)
    {
        if (!HoldsMaterial(cell))
            return;

        cell.SwapBeginProperty();
        Items.SwapCellIndex = cell.Index;
        Items.UpdateCancelBar(PropertyEnum.Swap2Cell);
    }

    /// <summary>Exchanges the chosen material with that of a second place, or unselects it when it is tapped again.</summary>
    public IEnumerator ChooseSecond(HexCell cell)
    {
        if (Items.SwapCellIndex is >= 0 and < HexGrid.Count and var first)
        {
            if (first != cell.Index && HoldsMaterial(grid.cells[first]))
            {
                yield return Exchange(cell, grid.cells[first]);
                Items.SwapCellIndex = NoPlace;
                Items.UpdateProperty(PropertyEnum.Swap2Cell);

                // The last free place may lie now where no material can reach it.
                yield return grid.SetGameFailedIfNeededAsync(0);
            }
            else
            {
                Items.SwapCellIndex = NoPlace;
                grid.cells[first].SwapCancelProperty();
                Items.UpdateCancelBar(PropertyEnum.Swap2Cell);

                // A cat may have cleared the chosen material meanwhile. The tapped one is then chosen instead.
                if (first != cell.Index)
                    ChooseFirst(cell);
            }
        }

        grid.ReleaseBoard();
    }

    /// <summary>Shows an exchange at once. The routine that it returns carries it out.</summary>
    public IEnumerator Exchange(HexCell second, HexCell first)
    {
        second.SwapEndWithProperty(first.kuaiChild);
        float time = first.SwapEndWithProperty(second.kuaiChild);
        first.SwapCancelProperty();
        KeepTouchesOut(time);
        return Exchange(first, second, time - SwapTail);
    }

    public IEnumerator Exchange(HexCell first, HexCell second, float time)
    {
        yield return Wait.Seconds(time);
        HexCellCommonMethod.SwapSprite(first, second, resetPosition: true);
        yield return grid.Pause.ComposeOrRemember(first, 0);
        yield return grid.Pause.ComposeOrRemember(second, 0);
    }

    private static bool HoldsMaterial(HexCell cell) => cell.IsOnMap && cell.GetCellType(0) != 0;
}
