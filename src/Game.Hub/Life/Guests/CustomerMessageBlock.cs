using System.Collections;
using System.Numerics;
using Davo3VScene;
using Engine;
using KVX;

/// <summary>The bubble over a guest or clerk: a line of gossip now and then, or a happy face. It shows one thing at a time.</summary>
public sealed partial class CustomerMessageBlock : Component
{
    /// <summary>The chance to speak that always succeeds.</summary>
    public const float Certain = 1000;

    /// <summary>How large the happy face grows.</summary>
    internal const float FaceScale = 0.8f;

    private const string Template = "3d/Prefab/Char/Girl/block";
    private const string SmallTalk = "今天真是愉快的一天啊";
    private const float Silence = 25, Showing = 3.5f;
    private const int Line = 10, Letter = 40;

    /// <summary>Where the bubble hangs, relative to the joint of the head, which lies at the neck.</summary>
    private static readonly Vector3 overHead = new(0, 2.5f, 0);

    private readonly Dictionary<CustMessageAction, string> messages = [];
    private SceneObject speaker = null!;
    private double lastSpoken;
    private bool isShowing;

    /// <summary>The occasions, by their numbers in the table of gossip.</summary>
    public enum CustMessageAction
    {
        None,
        PlayArcGame,
        PlayPiano,
        Order,
        Seat_start,
        PlayCat,
        NoPlace,
        ComeIn,
        WaitingBar,
        GetFood,
        Seat_on,
        Seat_end,

        /// <summary>A guest leaves no coins, as nobody has taken those of the guests before for a long time.</summary>
        CoinsInTheWay,
    }

    private static Camera? MainCamera => MainView.sceneViewHolder.camera3D is { Object.Active: true } camera ? camera : null;

    private SceneObject Words => Object.Need("words");

    private SceneObject Face => Object.Need("expression");

    public static CustomerMessageBlock Over(Person person)
    {
        var world = person.World;
        var block = world.Templates.Make(Template, world.Find("blockCanvas/custTalkRoot")).Get<CustomerMessageBlock>()!;
        block.speaker = person.HeadPos;
        block.Object.Name = (person is BarClerk3D ? "clerk" : "cust") + person.Name;

        // Each bubble starts with a random pause. Otherwise all guests of a full cafe would speak at the same time.
        block.lastSpoken = world.Time.Now - Function.RandomDoubleNum(0, 30);
        block.SetMessages();
        return block;
    }

    /// <summary>Draws a line for each occasion.</summary>
    public void SetMessages()
    {
        var root = Object.GetAbove<CustTalkRoot>()!;
        foreach (var occasion in Enum.GetValues<CustMessageAction>())
            messages[occasion] = root.Draw(occasion);
    }

    /// <summary>The line that this person says at an occasion. It is drawn once, so that they always say the same.</summary>
    /// <param name="messageX">The dish or the cat that the line may name.</param>
    public string GetRandomMessage(CustMessageAction occasion, int messageX)
    {
        string line = messages.GetValueOrDefault(occasion, "");
        var (blank, name) = occasion == CustMessageAction.PlayCat
            ? ("YY", ProxyCollection.bagProxy.NameOfCat(messageX.ToString()))
            : ("XX", ProxyCollection.foodSourceProxy.GetData(messageX.ToString())?.name);
        line = name == null ? line : line.Replace(blank, $"<color=#ff8400>{name}</color>");
        return line.Contains("XX") || line.Contains("YY") ? SmallTalk : line;
    }

    /// <summary>Speaks by chance, unless the guest has just spoken.</summary>
    public void RandomMessage(CustMessageAction occasion, int messageX, float messagePro)
    {
        if (World.Time.Now - lastSpoken <= Silence || messagePro <= Function.GetRandomNum(1, (int)Certain - 1))
            return;

        MessageOn(GetRandomMessage(occasion, messageX));
    }

    public void MessageOn(string message)
    {
        if (message.Length == 0 || !Begin(MessageDisappear()))
            return;

        lastSpoken = World.Time.Now;
        var text = Words.Need<Text>("customerBubble/text");
        text.Text = message;
        SetBubbleSize(text);
    }

    public void ExpressionOn() => Begin(ExpressionAnimation());

    public void MessageClose()
    {
        StopRoutines();
        SetBubbleOff();
        Face.ActiveSelf = false;
        isShowing = false;
    }

    /// <summary>Follows the speaker. Without the cafe's camera the bubble closes, or it would hang over the street.</summary>
    protected override void LateTick()
    {
        if (!isShowing)
            return;

        if (MainCamera is { } camera)
            SetMessagePos(camera);
        else
            MessageClose();
    }

    private static void SetBubbleSize(Text text)
    {
        int lines = Math.Min((text.Length + Line - 1) / Line, 3);

        // Lines of equal length, so that no single word is left for the last one.
        int letters = Math.Min((text.Length + lines - 1) / lines, Line);
        Resize(text, letters, lines);

        // Four of ten lines would tear a word then. Nearly all of them need only one letter more.
        while (letters < Line && text.Layout.TearsWords)
        {
            letters++;
            Resize(text, letters, lines);
        }
    }

    private static void Resize(Text text, int letters, int lines) =>
        text.Object.Parent!.Rect!.SetSize(new Vector2((letters + 2) * Letter, 60 + (lines * Letter)));

    private void SetMessagePos(Camera camera)
    {
        if (speaker.Alive() == null)
            return;

        var at = camera.WorldToScreen(speaker.Position + overHead);
        Object.Rect!.Offset = new Vector2(at.X, at.Y) - (World.Screen / 2);
    }

    private void SetBubbleOn()
    {
        Words.ActiveSelf = true;
        Words.Get<Group>()!.Alpha = 1;
        Words.ScaleTo(1, 0.25f).From(0.4f).Ease(Ease.OutBack);
    }

    private void SetBubbleOff() => Words.ActiveSelf = false;

    private void SetExpressionOn()
    {
        Face.ActiveSelf = true;
        Face.ScaleTo(FaceScale, 0.8f).From(0).Ease(Ease.OutBack);
    }

    private bool Begin(IEnumerator show)
    {
        if (isShowing || MainCamera == null)
            return false;

        isShowing = true;
        Run(show);
        return true;
    }

    private IEnumerator MessageDisappear()
    {
        SetBubbleOn();
        yield return Wait.Seconds(Showing);
        Words.FadeTo(0, 1).Ease(Ease.InQuart);
        yield return Wait.Seconds(1.1f);
        MessageClose();
    }

    private IEnumerator ExpressionAnimation()
    {
        SetExpressionOn();
        yield return Wait.Seconds(Showing);
        Face.ScaleTo(0, 0.5f).Ease(Ease.InQuart);
        yield return Wait.Seconds(0.6f);
        MessageClose();
    }
}
