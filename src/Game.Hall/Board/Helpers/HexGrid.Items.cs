using System.Collections;
using Engine;
using GameScene;
using static GameScene.MaterialEnum;

// The three items of the player that are used on a tapped place.
public sealed partial class HexGrid
{
    private const string OnlyClears = "厨擦只能清除材料呦", OnlyUpgrades = "甜味剂只能提升材料的等级", IsHighest = "已经是最大等级了",
        OnlySwaps = "勺子只能用来交换材料";
    private const float TipTime = 2, ComposeRest = 0.5f, SwapTail = 0.5f;
    private const int NoPlace = -1;

    /// <summary>Uses the picked item on a tapped place. False when no item is picked.</summary>
    public bool ClickProperty(HexCell cell)
    {
        var work = Items.Picked switch
        {
            PropertyEnum.ClearCell => Clear1Cell(cell),
            PropertyEnum.Upgrade1Level => Upgrade1Level(cell),
            PropertyEnum.Swap2Cell when Items.SwapCellIndex is >= 0 and < Count => SwapCellEnd(cell),
            _ => null,
        };
        if (work != null)
        {
            SetMapLock(true);

            // A player who thought it over with the item in hand may have got a hint, which the item makes untrue.
            SetAllCellsHideHelp(false);
            Begin(work);
        }
        else if (Items.Picked == PropertyEnum.Swap2Cell)
            SwapCellBegin(cell);
        else
            return false;

        return true;
    }

    /// <summary>Shows why the picked item has no effect on a material that can't be tapped.</summary>
    public void PropertyInvalid(HexCell cell)
    {
        if (Items.Picked == PropertyEnum.ClearCell)
        {
            if (!HexCellCommonMethod.IsCanClearWithClearProperty(cell))
                ShowBubbleTip(OnlyClears, TipTime);
        }
        else if (Items.Picked == PropertyEnum.Swap2Cell || Items.SwapCellIndex != NoPlace)
            ShowBubbleTip(OnlySwaps, TipTime);
        else if (Items.Picked == PropertyEnum.Upgrade1Level)
            ShowBubbleTip(OnlyUpgrades, TipTime);
    }

    public IEnumerator Clear1Cell(HexCell cell)
    {
        if (cell.IsOnMap && HexCellCommonMethod.IsCanClearWithClearProperty(cell))
        {
            yield return Watch(cell.ClearWithProperty());
            if (HexCellCommonMethod.TypeOf(cell) == CaramelCookies)
                EatCaramel(cell);

            cell.RemoveMaterial();
            Items.UpdateProperty(PropertyEnum.ClearCell);
            yield return SetGameFailedIfNeededAsync(0);
        }
        else if (Holds(cell))
            ShowBubbleTip(OnlyClears, TipTime);

        ReleaseBoard();
    }

    public IEnumerator Upgrade1Level(HexCell cell)
    {
        if (Holds(cell) && !HexCellCommonMethod.IsBasic(cell))
            ShowBubbleTip(OnlyUpgrades, TipTime);
        else if (Holds(cell) && cell.GetCellLevel(0) >= CellContent.HighestLevel)
            ShowBubbleTip(IsHighest, TipTime);
        else if (Holds(cell))
        {
            yield return Watch(cell.UpgradeWithProperty());
            yield return ComposeOrRemember(cell, ComposeRest);
            Items.UpdateProperty(PropertyEnum.Upgrade1Level);
        }

        ReleaseBoard();
    }

    /// <summary>Chooses the first material of an exchange.</summary>
    public void SwapCellBegin(HexCell cell)
    {
        if (!Holds(cell))
            return;

        cell.SwapBeginProperty();
        Items.SwapCellIndex = cell.Index;
        Items.UpdateCancelBar(PropertyEnum.Swap2Cell);
    }

    /// <summary>Exchanges the chosen material with that of a second place, or unselects it when it is tapped again.</summary>
    public IEnumerator SwapCellEnd(HexCell cell)
    {
        if (Items.SwapCellIndex is >= 0 and < Count and var first)
        {
            if (first != cell.Index && Holds(cells[first]))
            {
                yield return Exchange(cell, cells[first]);
                Items.SwapCellIndex = NoPlace;
                Items.UpdateProperty(PropertyEnum.Swap2Cell);

                // The last free place may lie now where no material can reach it.
                yield return SetGameFailedIfNeededAsync(0);
            }
            else
            {
                Items.SwapCellIndex = NoPlace;
                cells[first].SwapCancelProperty();
                Items.UpdateCancelBar(PropertyEnum.Swap2Cell);

                // A cat may have cleared the chosen material meanwhile. The tapped one is then chosen instead.
                if (first != cell.Index)
                    SwapCellBegin(cell);
            }
        }

        ReleaseBoard();
    }

    public IEnumerator SwapCellEndAsync(HexCell cell1, HexCell cell2, float time)
    {
        yield return Wait.Seconds(time);
        HexCellCommonMethod.SwapSprite(cell1, cell2, resetPosition: true);
        yield return ComposeOrRemember(cell1, 0);
        yield return ComposeOrRemember(cell2, 0);
    }

    private static bool Holds(HexCell cell) => cell.IsOnMap && cell.GetCellType(0) != 0;

    /// <summary>Waits while the animation of an item plays, and keeps touches out meanwhile.</summary>
    private IEnumerator Watch(float time)
    {
        KeepTouchesOut(time);
        yield return Wait.Seconds(time);
    }

    private void KeepTouchesOut(float time)
    {
        if (!IsPlain)
            UICommomMethod.__createEmptyMaskTouchCanvas(time);
    }

    private IEnumerator Exchange(HexCell second, HexCell first)
    {
        second.SwapEndWithProperty(first.kuaiChild);
        float time = first.SwapEndWithProperty(second.kuaiChild);
        first.SwapCancelProperty();
        KeepTouchesOut(time);
        return SwapCellEndAsync(first, second, time - SwapTail);
    }
}
