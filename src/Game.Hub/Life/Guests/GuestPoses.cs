using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Names the states of a guest's animator. Where there are several of a kind, girls have 1 to 9 and boys 11 to 19.</summary>
public sealed partial class GuestPoses(BarCustomer3D guest) : PersonPoses(guest)
{
    private const int OfBoys = 10;
    private const int Plain = 8;

    private int waitBarMode = 1, eatMode = 1, chatMode = 26;

    /// <summary>The animator of the face, which only the guest of a staged table has.</summary>
    public Animator? custAni_face { get; set; }

    private IEnumerable<Animator> BodyAndFace => custAni_face == null ? [guest.Body] : [guest.Body, custAni_face];

    private int Set => guest.gender == Person.Girl ? 0 : OfBoys;

    public override void ani_gender()
    {
        foreach (var animator in BodyAndFace)
            animator.SetInt("gender", guest.gender);
    }

    /// <summary>Lets the guest stand at ease.</summary>
    public void stand() => ani_standMode(Plain + Set);

    /// <param name="leans">Whether the guest leans on the bar. Otherwise they do something.</param>
    public void WaitAtBar(bool leans)
    {
        int way = leans ? 1 : Function.GetRandomNum(2, 8);

        // Half of those who would take the third way take the fourth.
        if (way == 3)
            way = Function.GetRandomNum(3, 4);

        // The first three ways belong to the bar. From the fourth on the guest stands as anywhere else, for which boys have only two ways.
        if (way < 4)
            ani_waitBarMode(way + Set);
        else
            ani_standMode(Set == 0 ? way : Function.GetRandomNum(16, 17));
    }

    /// <summary>For a guest who is at the bar already when the shop opens: starts somewhere within the pose.</summary>
    public void FoundAtBar() => guest.Body.Play("waitingBar" + (1 + Set), guest.World.Random.NextSingle());

    public void ani_waitBarMode(int mode)
    {
        waitBarMode = mode;
        ani_waitingBar();
    }

    public void ani_waitingBar() => guest.Act("waitingBar" + waitBarMode);

    public void ani_standMode(int mode) => guest.Act("stand" + mode);

    public void ani_stand() => guest.Act("stand");

    public void ani_putPlateDown() => guest.Act("putPlateDown");

    /// <summary>Chooses the movement with which the guest gets onto their seat from a side.</summary>
    public void ani_sitMode_Pre(int side) => ani_sitMode(side + (guest.Seat.IsHigh ? 2 : 0));

    /// <summary>Gets up to the side from which they sat down.</summary>
    public void ani_eatOver() => guest.Act("eatOver" + sitMode);

    public void ani_eatMode(int mode) => eatMode = mode;

    public void ani_eat() => guest.Act("eat" + eatMode);

    public void ani_chatMode(int mode) => chatMode = mode;

    public void ani_chat() => guest.Act("chat" + chatMode);

    public void ani_playWithCat(int playMode) => guest.Act("luCat" + playMode);

    public void ani_putCatIn5() => guest.Act("putCatIn5");

    public void ani_playPiano(float blend) => guest.Body.Play(Set == 0 ? "playPiano_girl" : "playPiano", 0, blend);

    public void ani_lookPiano() => guest.Act("lookPiano");

    public void ani_playArcGame() => guest.Act("playArcGame");

    /// <summary>For the guest of a staged table only, as are the two methods below.</summary>
    public void ani_wait(int mode) => Signal("wait", "waitMode", mode == 1 ? null : guest.gender);

    public void ani_vectory() => Signal("win", "winMode", Function.GetRandomNum(1, 4));

    public void ani_defeat() => Signal("lose", "loseMode", Function.GetRandomNum(1, 4));

    private void Signal(string trigger, string parameter, int? value)
    {
        ani_gender();
        foreach (var animator in BodyAndFace)
        {
            animator.ResetTrigger("wait");
            animator.SetTrigger(trigger);
            if (value != null)
                animator.SetInt(parameter, value.Value);
        }
    }
}
