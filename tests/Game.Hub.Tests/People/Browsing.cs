using System.Numerics;
using Engine;

namespace Game.Tests.Hub;

/// <summary>How the test player gets at the rows of long lists.</summary>
internal static class Browsing
{
    private const float Stroke = 300;

    /// <summary>Taps a button of the hub's side box, which may be pulled out already.</summary>
    public static void OpenFromSideBox(this JourneyPlayer player, string button)
    {
        var place = player.Seen(button) ?? throw player.Stuck($"found no {button} in the side box");
        if (player.World.DrawOrder.CenterOnScreen(place) == null)
            player.Tap("btn_arrow", 1);

        // The calendar, which opens by itself after the start, may have taken the tap.
        if (player.World.DrawOrder.CenterOnScreen(place) == null)
        {
            player.Settle();
            player.Tap("btn_arrow", 1);
        }

        player.Tap(button, 1);
    }

    /// <summary>Pushes the side box back, as it hides things behind it.</summary>
    public static void CloseSideBox(this JourneyPlayer player)
    {
        if (player.World.DrawOrder.CenterOnScreen(player.Seen("btn_goodsShop")!) != null)
            player.Tap("btn_arrow", 1);
    }

    /// <summary>Buys the furniture of a row that is being tried. False when it is owned and has no price.</summary>
    public static bool BuyFurniture(this JourneyPlayer player, int row)
    {
        if (!player.TryTap($"item{row}/buyBtn", 1))
            return false;

        // Diamonds are asked for.
        player.TryTap("Bottom/btn_right", 1);
        return true;
    }

    /// <summary>Closes what covers the first dialog, or the first few.</summary>
    public static void Uncover(this JourneyPlayer player, int dialogs = 1)
    {
        for (int presses = 0; player.Dialogs.Length > dialogs; presses++)
        {
            if (presses == 10)
                throw player.Stuck("something doesn't hear the back key");

            player.PressBack();
        }
    }

    /// <summary>Drags a vertical list until a record's row is clear of its edges, and returns the row.</summary>
    public static SceneObject ScrollTo(this JourneyPlayer player, string list, int index)
    {
        var rows = player.Seen(list)?.Get<RowsView>() ?? throw player.Stuck($"found no {list}");
        var middle = player.PlaceOf(rows.Object);
        for (int strokes = 0; strokes < 60; strokes++)
        {
            var row = rows.RowAt(index)?.Object;
            float? above = row == null ? null : player.World.DrawOrder.CenterOnScreen(row)?.Y - middle.Y;
            if (MathF.Abs(above ?? float.MaxValue) < (rows.Object.Rect!.Height / 2) - 80)
                return row!;

            bool goesUp = above > 0 || (above == null && index < rows.Shown.Min(shown => shown.Index));
            player.Drag(middle, middle + new Vector2(0, goesUp ? -Stroke : Stroke));
            player.Wait(0.5);
        }

        throw player.Stuck($"could not scroll to row {index} of {list}");
    }
}
