using System.Collections;
using System.Numerics;
using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>A cat in the player's hand: petted, lifted, and let go over the floor, a toy, a nest or a seated guest.</summary>
public sealed class CatHandling(YardCat3D cat)
{
    private const float Beimo_time = 2, LapTime = 5, GettingDown = 5.6f;
    private const float GreetingTime = 9;

    /// <summary>Seconds that the cat sits there and waits for the player to hear its word.</summary>
    private const float Patience = 30;

    private const int Voices = 3, LapPose = 2;

    /// <summary>The name by which guides wait for the player to have carried a cat.</summary>
    private const string Carried = "carried";

    private SceneObject? DragCatHand;

    private Routine? waiting;

    /// <summary>What the cat says when it has landed beside its goal; null for nothing.</summary>
    private string? complaint;

    /// <summary>The guest on whose lap the cat is, or is falling onto.</summary>
    private BarCustomer3D? guest;

    /// <summary>Whether the cat was called and waits to be lifted. A tap only pets it then.</summary>
    public bool IsCalled { get; private set; }

    /// <summary>Whether the cat waits to be carried to a guest. Whoever pulls at it then doesn't mean the view behind it.</summary>
    public bool AsksForLap { get; private set; }

    private string WordsForLap => cat.cyc3D?.customerCyc?.FindLap() == null ? "等人坐下来" : "按住再拖我";

    public void OnCatPressDown()
    {
        if (!cat.canDrag)
            return;

        Interrupt();
        cat.Legs.navAgentOff();
        cat.Legs.Face(Walker.ToViewer);
        cat.Poses.ani_kaixin();
        cat.Bubbles.Purr();
        AudioComponent.PlayClipAtPoint("Cat_Calls" + ((cat.catID % Voices) + 1));
        cat.After(Beimo_time, Recover);
    }

    /// <summary>Ends what the cat was doing. Its spot is free for others, and a guest who came for the cat gives up.</summary>
    private void Interrupt()
    {
        cat.StopRoutines();
        cat.HandBack();
        cat.Bubbles.TalkOff();
        cat.Activity.BeTouched();
        cat.PlayWithCustomerID = 0;
        cat.stopPos = cat.Object.Position;
    }

    private void Recover()
    {
        if (IsCalled)
        {
            cat.actionState = CatState.None;
            cat.sitdown(navObstacleIsOn: false, force: true);
            return;
        }

        cat.actionState = cat.StrollState;
        cat.SitAndStroll();
    }

    /// <summary>
    /// The player has fetched the cat's hearts. A cat that only sits there enjoys it as if it were petted, unless it has something to say.
    /// </summary>
    public void BeThanked()
    {
        if (cat.HasWord && cat is { action: CatAct.Sit, IsStrollState: true })
        {
            cat.Bubbles.Purr();
            cat.Bubbles.TalkON();
            cat.SitAndStroll(Patience);
        }
        else if (cat is { action: CatAct.Sit, IsStrollState: true, canDrag: true } && !IsCalled)
            OnCatPressDown();
        else if (cat.actionState != CatState.Drag)
            cat.Bubbles.Purr();
    }

    /// <summary>The player looks for what the cat has to say. It shows that, and waits a while where it is.</summary>
    public void BeHeard()
    {
        // One that waits for a guest to play with would leave with the first that comes.
        if (cat.CanOffer)
        {
            cat.HandBack();
            cat.actionState = cat.StrollState;
        }

        if (cat.IsStrollState)
            cat.SitAndStroll(Patience);

        cat.Bubbles.Invite();
        cat.cyc3D!.Run(AwaitPlayer());
    }

    /// <summary>Ends the invitation when the cat's patience does. That doesn't run out while a dialog hides the cat.</summary>
    private IEnumerator AwaitPlayer()
    {
        for (int waited = 0; waited < Patience && cat.Alive() is { Bubbles.IsInviting: true }; waited++)
        {
            yield return Wait.Seconds(1);
            if (UIManager.GetInstance().FrontPopup == null)
                continue;

            waited = 0;
            if (cat.Alive() is { AwaitsPlayer: true, IsStrollState: true })
                cat.SitAndStroll(Patience);
        }

        cat.Alive()?.Bubbles.EndInvitation();
    }

    /// <summary>The cat comes running, says something and goes its own ways again.</summary>
    public void Greet(Vector3 place, string words)
    {
        cat.Bubbles.Say(words);
        Call(place);
        cat.cyc3D!.After(GreetingTime, GoOn);
    }

    /// <summary>
    /// The cat comes running and waits for the player to carry it to a guest. It says how, or that nobody sits there yet.
    /// </summary>
    public void AskForLap(Vector3 place)
    {
        string words = WordsForLap;
        cat.Bubbles.HeartDel();
        cat.Bubbles.Say(words);
        Call(place);
        AsksForLap = true;
        waiting?.Stop();
        waiting = cat.cyc3D!.Run(AwaitLift(words));
    }

    private IEnumerator AwaitLift(string words)
    {
        for (int waited = 0; waited < Patience && cat.Alive() is { Handling.IsCalled: true }; waited++)
        {
            yield return Wait.Seconds(1);
            if (cat.Alive() == null || words == WordsForLap)
                continue;

            words = WordsForLap;
            cat.Bubbles.GoOn(words);
        }

        GoOn();
    }

    /// <summary>The cat has its own word again, and goes its own ways unless the player has lifted it.</summary>
    private void GoOn()
    {
        if (cat.Alive() == null)
            return;

        cat.Get<CatDrag>()?.RefreshCatWord(cat, $"{cat.catID}");
        SendAway();
    }

    /// <summary>
    /// The cat stops what it does, runs to a place, and sits there until the player lifts it or <see cref="SendAway"/> is called.
    /// </summary>
    public void Call(Vector3 place)
    {
        if (cat.actionState == CatState.PlayWithCust1)
            cat.cyc3D!.customerCyc?.Guests.Find(cat.PlayWithCustomerID)?.CatPlay.Part();

        IsCalled = true;
        Interrupt();
        cat.actionState = CatState.None;
        cat.Move(cat.cyc3D!.Ground.Reachable(place));
    }

    /// <summary>Lets a cat that was called go its own ways again.</summary>
    public void SendAway()
    {
        AsksForLap = false;
        if (!IsCalled)
            return;

        IsCalled = false;
        Recover();
    }

    public void Drag()
    {
        IsCalled = false;
        AsksForLap = false;
        Interrupt();
        cat.Activity.BeLifted();
        cat.Bubbles.HeartDel();
        cat.Legs.LetGo();
        cat.Poses.ani_beCaught();
        cat.Object.LocalAngles = new Vector3(0, Walker.ToViewer, 0);
        DragCatHand = cat.Bubbles.Attach("3d/Prefab/Tableware/DragCatHand", new Vector3(0, 2, 0));
    }

    /// <summary>The player has tried to lift the cat, and it tells them why it stays where it is.</summary>
    public void StayDown() => cat.Bubbles.Remark(cat switch
    {
        { canDrag: true } => "再按久一点",
        { action: CatAct.PlayWithCust } => "正陪客人呢",
        { actionState: CatState.Sleep } => "让我再睡会",
        { actionState: CatState.Eat } => "先让我吃完",
        { actionState: CatState.PlayToy } => "先让我玩完",
        _ => "等我一下下",
    });

    /// <summary>Lets the cat fall onto the toy, nest or lap below it, or else onto the floor.</summary>
    public void DragEnd()
    {
        var drag = cat.Get<CatDrag>()!;
        var director = cat.cyc3D!;

        // A quick hand lets go before the cat has come to the guest.
        var place = drag.Diner?.Object.Position ?? cat.Object.Position;
        cat.Activity.LeaveFloor();
        guest = null;
        complaint = null;
        switch (director.GetCatDropPoint(place, cat.IsInYard, out var state))
        {
            case YardToy3D { IsPlay: false } toy:
                cat.playToymethod = Function.GetRandomNum(1, toy.gameMode);
                drag.DropPos = toy.GetCatAniLoopPos(cat.playToymethod);
                drag.DropRot = toy.GetCatAniLoopRot(cat.playToymethod);
                cat.actionState = state;
                toy.IsPlay = true;
                cat.Pastimes.PlayObj = toy;
                break;
            case BarCustomer3D diner:
                (drag.DropPos, drag.DropRot) = diner.CatPlay.GetCatAniLoopPos(out long hearts);
                guest = diner;
                cat.actionState = state;
                if (hearts > 0)
                    cat.Bubbles.ShowGain(hearts);

                KVX.Rule.Task.MakeStatistics(TaskType.Count_Cat_Interact_Customer, 1);
                break;
            default:
                drag.DropPos = director.Ground.Reachable(place);
                drag.DropRot = new Vector3(0, Walker.ToViewer, 0);
                complaint = cat.IsInYard ? null : drag.ExplainMiss();
                break;
        }

        cat.stopPos = drag.DropPos;
        DelDragCatHand();
        cat.Poses.ani_drop();
    }

    public void DelDragCatHand() => DragCatHand.Alive()?.Destroy();

    /// <summary>Called by the clip of the cat: 0 begins the fall.</summary>
    public void catDrop(int dropStart)
    {
        if (dropStart != 0)
            return;

        cat.Get<CatDrag>()?.IsDrop();
        cat.Poses.ani_toGround(1);
    }

    /// <summary>Called by the clip when the cat has landed.</summary>
    public void dropToPlay()
    {
        GuideCommand.Note(Carried);
        var toy = cat.Pastimes.PlayObj.Alive();
        var diner = guest.Alive();
        cat.Activity.Land(onFloor: toy == null && diner == null);

        if (toy != null)
            cat.Pastimes.playtoy(toy, cat.playToymethod, setCatStartPos: false);
        else if (diner != null)
            playWithSitCustomer(diner);
        else
            Recover();

        if (complaint != null)
            cat.Bubbles.Remark(complaint);
    }

    public void playWithSitCustomer(BarCustomer3D diner)
    {
        guest = diner;
        cat.PlayWithCustomerID = diner.customerID;
        cat.Activity.Do(CatAct.PlayWithCust, CatState.PlayWithCust2);
        cat.Begin(p_playWithSitCustomer(diner));
    }

    private IEnumerator p_playWithSitCustomer(BarCustomer3D diner)
    {
        cat.Poses.ani_sitDown(LapPose);
        cat.Bubbles.Purr();
        yield return Wait.Seconds(LapTime);
        diner.Alive()?.CatPlay.putCatdown();
        cat.Poses.ani_putCatdown_sit(diner.seatMode);
        yield return Wait.Seconds(GettingDown);
        cat.PlayWithCustomerID = 0;
        cat.Pastimes.Finish();
    }

    /// <summary>Called by the clip: the cat leaps from the guest's lap to the side from which the guest sat down.</summary>
    public void putCatDown_sit_start()
    {
        if (guest.Alive() is not { } diner)
            return;

        // Guests on seats with odd numbers look to the right, the others to the left.
        float ahead = diner.seatID % 2 == 1 ? 1 : -1;
        float aside = diner.seatMode == 1 ? -ahead : ahead;
        var floor = cat.Object.Position + new Vector3(1.747f * ahead, 0, 3.131f * aside);
        cat.Activity.LeaveLap();
        cat.Legs.Hop(cat.cyc3D!.Ground.Reachable(floor), Spot.Facing(Vector3.Zero, new Vector3(ahead, 0, aside)).Yaw);
    }

    /// <summary>Called by the clip: the cat stands on the floor again, and others walk around it.</summary>
    public void putCatDown_sit()
    {
        cat.Legs.navAgentOff();
        cat.PlayWithCustomerID = 0;
        guest = null;
    }
}
