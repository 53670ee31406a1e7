namespace Davo3VScene;

/// <summary>Names the states of a clerk's animator, and remembers the pose of the work while the player helps.</summary>
public sealed class ClerkPoses(BarClerk3D clerk) : PersonPoses(clerk)
{
    private string work = "stand";

    private bool IsAtDoor => clerk.clerkJob == BarClerk3D.Waiter;

    public void ani_stand() => Work("stand");

    /// <param name="mode">From 1 to 6.</param>
    public void ani_wait(int mode) => Work("wait" + mode);

    [PublicAPI]
    public void ani_standMode() => ani_wait(1);

    public void ani_makeZodizi() => Work("pour");

    public void ani_makeBread() => Work("cook");

    public void ani_putOnBar() => clerk.Act("putOnBar");

    [PublicAPI]
    public void ani_putDown() => clerk.Act("putPlateDown");

    public void ani_accelerating() => clerk.Act(IsAtDoor ? "accelerating_rest" : "accelerating_cook");

    /// <summary>Lets the clerk cheer. The event at the end of this clip lets the work go on.</summary>
    public void ani_accelerated() => clerk.Act(IsAtDoor ? "accelerated_rest" : "accelerated_cook");

    public void ani_welcome() => clerk.Act("welcome");

    public void ani_dance(int danceMode) => Work("dance" + danceMode);

    public void ani_danceOver() => Work("danceOver");

    [PublicAPI]
    public void ani_eat(bool on) => Work(on ? "eating" : "eat1");

    [PublicAPI]
    public void ani_walkWithCat1() => clerk.Act("walkWithCat1");

    [PublicAPI]
    public void ani_walkWithCat2() => clerk.Act("walkWithCat2");

    internal void Work(string state) => clerk.Act(work = state);

    internal void ResumeWork() => clerk.Act(work);

    internal void ForgetWork() => work = "stand";
}
