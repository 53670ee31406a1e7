namespace Davo3VScene;

/// <summary>Names the states of a clerk's animator, and remembers the pose of the work while the player helps.</summary>
public sealed partial class ClerkPoses(BarClerk3D clerk) : PersonPoses(clerk)
{
    private string work = "stand";

    private bool IsAtDoor => clerk.clerkJob == BarClerk3D.Waiter;

    public void ani_stand() => Work("stand");

    /// <param name="mode">From 1 to 6.</param>
    public void ani_wait(int mode) => Work("wait" + mode);

    public void ani_makeZodizi() => Work("pour");

    public void ani_makeBread() => Work("cook");

    public void ani_putOnBar() => clerk.Act("putOnBar");

    public void ani_accelerating() => clerk.Act(IsAtDoor ? "accelerating_rest" : "accelerating_cook");

    /// <summary>Lets the clerk cheer. The event at the end of this clip lets the work go on.</summary>
    public void ani_accelerated() => clerk.Act(IsAtDoor ? "accelerated_rest" : "accelerated_cook");

    public void ani_welcome() => clerk.Act("welcome");

    public void ani_dance(int danceMode) => Work("dance" + danceMode);

    public void ani_danceOver() => Work("danceOver");

    internal void Work(string state)
    {
        work = state;
        clerk.Act(state);
    }

    internal void ResumeWork() => clerk.Act(work);

    internal void ForgetWork() => work = "stand";
}
