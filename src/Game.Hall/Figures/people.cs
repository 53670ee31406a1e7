using Engine;
using KVX;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>A visitor as far as they show above a counter: they come and go, talk, nod, and change their face.</summary>
public sealed class people : Component
{
    private const int Body = 0, Gesture = 1;

    private string role = "";
    private Routine? talk;

    private Skeleton Figure => Get<Skeleton>()!;

    public void InitPeople(string roleId)
    {
        role = roleId;
        expression("1");
    }

    public void Come()
    {
        Figure.Play(Body, "come", loop: false);
        Figure.Queue(Body, "idle");
    }

    public void Leave()
    {
        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Visitor_LeaveSound);
        Figure.Play(Body, "leave", loop: false);
    }

    /// <param name="text">A face and a gesture, as "2-3": happy, and shaking the head. Face 0 is the one that is worn.</param>
    public void expression(string text)
    {
        string[] parts = text.Split('-');
        if (parts is [_, "2" or "3", ..]) Figure.Play(Gesture, parts[1] == "2" ? "nod" : "shake", loop: false);
        if (parts[0] == "0") return;
        // Only the roles of the stories have more than their portrait.
        Figure.Joint("face")!.Get<Image>()!.Picture =
            World.Pictures.Find($"People/Mood/{parts[0]}/{role}") ?? ResourceManager.GameStore.LoadRoleHeadPicture(role);
    }

    public void PlaySay(float seconds)
    {
        var mouth = Figure.Joint("mouth")!;
        talk?.Stop();
        mouth.ActiveSelf = seconds > 0;
        if (seconds > 0) talk = After(seconds, () => mouth.ActiveSelf = false);
    }
}
