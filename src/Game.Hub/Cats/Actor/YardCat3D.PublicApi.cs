/*
 * Gives a cat direct orders through its activity, legs and poses, without asking the director's
 * planner.
 */
using System.Numerics;

public sealed partial class YardCat3D
{
    private static readonly Vector3 counterChair = new(-40.35f, 2.77f, -5.5f);

    [PublicAPI]
    public void StateEnd() => Activity.Do(CatAct.Run, StrollState);

    /// <summary>
    /// On arrival, CatReachTarget turns and seats the cat upright only if actionState is
    /// SitOnChairMode2.
    /// </summary>
    [PublicAPI]
    public void ComeToSitOnChairMode2() => Legs.Head(targetPx = counterChair);

    [PublicAPI]
    public void LookDown()
    {
        Legs.navAgentOff();
        Activity.Do(CatAct.Eat, CatState.Eat);
        Poses.ani_LookDown();
    }
}
