/*
 * Names the numbers saved in OwnedTakeoutInfo.status, so renumbering them would misread existing
 * saves.
 */
namespace Davo3VScene;

/// <summary>Where an order stands.</summary>
public static class TakeoutStatus
{
    public const int Open = 0;
    /// <summary>
    /// Only with this status does UpdateStatus store comment, score and time.
    /// </summary>
    public const int OnItsWay = 1;
    public const int Delivered = 2;
    public const int Finished = 3;
    public const int Expired = 4;
}
