/*
 * Undoes the staging in two independent halves: one refills the cafe and reopens the cat tree, the
 * other removes the props and restores `messageOn`.
 */
namespace Davo3VScene;

public sealed partial class TableStaging
{
    [PublicAPI]
    public void SetStoreTOMode2To1()
    {
        CameraMode = Normal;
        cafe.SetPersonData();
        CustomerCyc3D.cyc3D?.Fill(guestsReturn: true);
        // Also makes the negated climbing chance positive again.
        MakeRoom(false);
    }

    /// <summary>Takes away all that was staged.</summary>
    [PublicAPI]
    public void SetCameraMode2To1()
    {
        cafe.messageOn = true;
        foreach (var staged in furnitureExtra.Children.ToArray())
            staged.DestroyNow();
    }
}
