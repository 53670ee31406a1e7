/*
 * Gives the signed way from the ground's x to GetEndX's target.
 */
namespace Davo3VScene;

public sealed partial class DragAndMoveScript
{
    [PublicAPI]
    public static float GetDistanceX(float disX) => GetEndX(disX) - GroundX;
}
