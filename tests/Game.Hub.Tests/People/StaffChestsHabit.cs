/*
 * Opens the staff page from the side box, taps the chest and closes what it shows until no chest
 * answers, and does nothing while that entrance is locked.
 */
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Empties the chests that the coffee shop's staff have filled.</summary>
public sealed class StaffChestsHabit : Habit
{
    public override void Indulge(JourneyPlayer player)
    {
        if (!ShopUnlock.IsEntrancenOpened(Gloabal.UnlockEntranceType.EmployeeDesign))
            return;

        player.OpenFromSideBox("btn_waiter");
        player.TryTap("shopToggleGroup/Zodizi");
        while (player.TryTap("chest/animation", 2))
            player.Uncover();

        player.Settle();
        player.CloseSideBox();
    }
}
