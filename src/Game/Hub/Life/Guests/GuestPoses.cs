using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Names the states of a guest's animator. Where there are several of a kind, girls have 1 to 9 and boys 11 to 19.</summary>
public sealed class GuestPoses(BarCustomer3D guest)
{
    private const int OfBoys = 10;
    private const int Plain = 8;

    /// <summary>Only the guest of a staged table has one.</summary>
    public Animator? custAni_face { get; set; }

    private int Set => guest.gender == Person.Girl ? 0 : OfBoys;

    /// <summary>Stands at ease.</summary>
    public void stand() => ani_standMode(Plain + Set);

    /// <param name="barMode">1 stands straight at the bar and leans on it; the others find something to do.</param>
    public void WaitAtBar(int barMode)
    {
        int way = barMode == 1 ? 1 : Function.GetRandomNum(2, 8);
        if (way == 3) way = Function.GetRandomNum(3, 4);
        if (way < 4) ani_waitBarMode(way + Set);
        else ani_standMode(Set == 0 ? way : Function.GetRandomNum(16, 17));
    }

    /// <summary>Has been leaning on the bar for a while.</summary>
    public void FoundAtBar() => guest.Body.Play("waitingBar" + (1 + Set), guest.World.Random.NextSingle());

    public void ani_waitBarMode(int mode) => guest.Act("waitingBar" + mode);

    public void ani_standMode(int mode) => guest.Act("stand" + mode);

    public void ani_putPlateDown() => guest.Act("putPlateDown");

    /// <param name="sitMode">The side of the seat: 1 right of it, 2 left of it; 2 more for a high stool.</param>
    public void ani_sit(int sitMode) => guest.Act("sitdown" + sitMode);

    /// <inheritdoc cref="ani_sit"/>
    public void ani_eatOver(int sitMode) => guest.Act("eatOver" + sitMode);

    public void ani_eatMode(int mode) => guest.Act("eat" + mode);

    public void ani_chatMode(int mode) => guest.Act("chat" + mode);

    public void ani_playPiano(float blend) => guest.Body.Play(Set == 0 ? "playPiano_girl" : "playPiano", 0, blend);

    public void ani_lookPiano() => guest.Act("lookPiano");

    public void ani_playArcGame() => guest.Act("playArcGame");

    /// <summary>This and the two below are for the animators of a staged table.</summary>
    public void ani_wait(int mode) => Signal("wait", "waitMode", mode == 1 ? null : guest.gender);

    public void ani_vectory() => Signal("win", "winMode", Function.GetRandomNum(1, 4));

    public void ani_defeat() => Signal("lose", "loseMode", Function.GetRandomNum(1, 4));

    private void Signal(string trigger, string parameter, int? value)
    {
        foreach (var animator in (Animator?[])[guest.Body, custAni_face])
        {
            animator?.ResetTrigger("wait");
            animator?.SetInt("gender", guest.gender);
            animator?.SetTrigger(trigger);
            if (value != null) animator?.SetInt(parameter, value.Value);
        }
    }
}
