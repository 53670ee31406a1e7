/*
 * Reports the shown power and uses, both -1 until first set, and plays an exit that destroys
 * nothing.
 */
using Engine;

#pragma warning disable CS8981 // Templates name it so.
public sealed partial class cat
{
    [PublicAPI]
    public int GetMp() => mp;

    [PublicAPI]
    public int GetSkill() => skills;

    [PublicAPI]
    public void bye()
    {
        qipao.FadeTo(0, 0.2f).Ease(Ease.Linear);
        Run(Ac(Leave, loop: false, 0, 1));
    }
}
