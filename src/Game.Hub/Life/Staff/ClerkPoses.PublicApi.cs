/*
 * Adds further clerk poses; ResumeWork can replay those set through Work, but not those sent
 * straight to Act.
 */
namespace Davo3VScene;

public sealed partial class ClerkPoses
{
    [PublicAPI]
    public void ani_standMode() => ani_wait(1);

    [PublicAPI]
    public void ani_putDown() => clerk.Act("putPlateDown");

    /// <summary>
    /// False remembers "eat1" as the work, and doesn't bring back the earlier pose.
    /// </summary>
    [PublicAPI]
    public void ani_eat(bool on) => Work(on ? "eating" : "eat1");

    [PublicAPI]
    public void ani_walkWithCat1() => clerk.Act("walkWithCat1");

    [PublicAPI]
    public void ani_walkWithCat2() => clerk.Act("walkWithCat2");
}
