using System.Collections;
using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>What a cat does once it has reached its bowl, toy, nest, litter box, perch or waiting point.</summary>
public sealed class CatPastimes(YardCat3D cat)
{
    private const float PlayTime = 20, SleepTime = 30, ClimberTime = 20, Leaving = 0.5f;
    private const float LitterWalk = 2.4f, LitterTime = 7.5f, LitterFloor = 0.3f;
    private const float Patience = 90;

    private static readonly Vector3 basin = new(-12, 0, -8);
    private static readonly Vector3 wc_pos = new(6, 0, 43);

    /// <summary>The toy or nest that the cat uses, or is falling onto.</summary>
    public YardToy3D? PlayObj { get; internal set; }

    /// <summary>Seconds of the clips with which a play starts (0) and ends (1).</summary>
    public static float GetToyPlayTime(int toyType, int startOrEnd)
    {
        if (toyType == YardToy3D.Tumbler)
            return startOrEnd == 0 ? 1.375f : 1.208f;

        return toyType > 100 ? 0.05f : 0;
    }

    public void eat(bool hasFood = true)
    {
        cat.Legs.SetObstacle(new(0, 0.3f), new(0.5f, 1.4f));
        cat.Legs.Face(basin);
        cat.Activity.Do(CatAct.Eat, CatState.Eat);
        cat.ishungry = !hasFood;
        if (hasFood)
            cat.Poses.ani_eat();
        else
            cat.Poses.ani_LookDown();

        cat.Begin(eatEnd(hasFood ? 12 : 10));
    }

    /// <param name="setCatStartPos">False for a cat that was dropped right onto its place.</param>
    public void playtoy(YardToy3D toy, int playmode, bool setCatStartPos)
    {
        bool isNest = YardToy3D.IsNest(toy.Kind);
        PlayObj = toy;
        cat.playToymethod = playmode;
        cat.actionState = isNest ? CatState.Sleep : CatState.PlayToy;
        toy.playToy(cat.catID);
        cat.Bubbles.TalkOff();
        cat.Bubbles.HeartDel();
        cat.Begin(isNest ? p_sleep(toy, playmode) : p_playToy(toy, playmode, setCatStartPos));
    }

    /// <param name="id">0 goes through the box to the right, 1 to the left.</param>
    public void shit(int id)
    {
        cat.Activity.Do(CatAct.Shit, CatState.Shit);
        cat.Begin(p_shit(id));
    }

    /// <summary>Raised by the clip as the cat leaps away over the tumbler.</summary>
    public void tiaochuxiangzi()
    {
        if (cat.cyc3D?.Spots.toy_list.Find(toy => toy.id == cat.TargetToyId)?.obj is not { } box)
            return;

        cat.Legs.Hop(box.px + YardToy3D.endbox_cat_pos);
    }

    /// <summary>Starts what the cat came for, which its state says.</summary>
    internal void CatPlay()
    {
        cat.Legs.navAgentOff();
        var spots = cat.cyc3D!.Spots;
        switch (cat.actionState)
        {
            case CatState.ComeToEat:
                eat(hasFood: ProxyCollection.feedProxy.data.foodNum > 0);
                break;
            case CatState.ComeToPlay when spots.GetToyObj(cat.targetid) is { } toy:
                playtoy(toy, cat.playToymethod, setCatStartPos: true);
                break;
            case CatState.ComeToSleep when spots.GetNestObj(cat.targetid) is { } nest:
                playtoy(nest, cat.playToymethod, setCatStartPos: true);
                break;
            case CatState.ComeToShit:
                shit(cat.targetid);
                break;
            case CatState.ComeToWaitPlay1:
                cat.WaitToPlay();
                break;
            case CatState.ComeToClimber:
                cat.Begin(CatPlayOnCatClimber());
                break;
            default:
                Finish();
                break;
        }
    }

    internal void Finish()
    {
        cat.HandBack();
        cat.Stroll(force: false);
    }

    internal void LeaveToy()
    {
        PlayObj.Alive()?.Catleave();
        PlayObj = null;
        cat.Bubbles.Dream(false);
    }

    /// <summary>Waits for a guest. A cat that no guest has chosen after a while gives up.</summary>
    internal IEnumerator WaitForGuest()
    {
        do
            yield return Wait.Seconds(Patience);
        while (cat.PlayWithCustomerID != 0 || cat.cyc3D is null or { IsGuiding: true });

        Finish();
    }

    private IEnumerator eatEnd(float seconds)
    {
        yield return Wait.Seconds(seconds);
        cat.ishungry = false;

        // A guide decides when its cat goes on.
        if (cat.cyc3D is not { IsGuiding: true })
            Finish();
    }

    private IEnumerator p_playToy(YardToy3D toy, int mode, bool isStart)
    {
        int kind = toy.Kind;
        cat.TargetToyId = toy.toyID;
        if (isStart)
            cat.Legs.Hop(toy.GetCatAniStartPos(mode), toy.GetCatAniStartRot(mode).Y);

        cat.Poses.ani_playToy(kind, mode, isStart);
        toy.StartMoving(mode);

        // The leap at the tumbler is the last third of its clip.
        float start = GetToyPlayTime(kind, 0);
        yield return Wait.Seconds(start * 2 / 3);
        cat.Legs.Hop(toy.GetCatAniLoopPos(mode), toy.GetCatAniLoopRot(mode).Y);
        yield return Wait.Seconds((start / 3) + PlayTime);
        yield return playToyEnd(toy, mode);
    }

    private IEnumerator p_sleep(YardToy3D nest, int mode)
    {
        cat.Legs.Hop(nest.GetCatAniLoopPos(mode), nest.GetCatAniLoopRot(mode).Y);
        cat.Poses.ani_sleep(nest.Kind, mode);
        if (nest.Kind is YardToy3D.Pumpkin or YardToy3D.EggNest)
            nest.StartMoving(1);

        cat.Bubbles.Dream(true);
        yield return Wait.Seconds(SleepTime);
        yield return playToyEnd(nest, mode);
    }

    private IEnumerator playToyEnd(YardToy3D toy, int mode)
    {
        cat.Legs.navObstacleOff();
        yield return Wait.Seconds(Leaving);
        cat.HandBack();

        if (toy is { IsDestroyed: false, Kind: YardToy3D.Tumbler })
        {
            cat.Poses.ani_playToyEnd(toy.Kind);
            cat.Legs.Face(toy.end_cat_rot.Y);
            yield return Wait.Seconds(GetToyPlayTime(toy.Kind, 1) + 0.1f);
        }
        else if (!toy.IsDestroyed)
        {
            cat.Legs.Hop(toy.GetCatAniEndPos(mode));
            cat.Poses.CatAniAct("zhanli", CatAniMode.State);
        }

        Finish();
    }

    private IEnumerator p_shit(int id)
    {
        int way = id == 0 ? 1 : -1;
        yield return MoveToShit(wc_pos + new Vector3(0, LitterFloor, -0.75f * way), way, isOut: false);
        cat.action = CatAct.Shit;
        cat.Poses.ani_shit();
        yield return Wait.Seconds(LitterTime);
        yield return MoveToShit(CatSpots.wc_Position[1 - id] + new Vector3(0, 0, -1.5f * way), way, isOut: true);
        Finish();
    }

    /// <summary>Walks into the litter box or out of it, in three straight parts. In the middle one the cat steps over the rim.</summary>
    private IEnumerator MoveToShit(Vector3 end, int way, bool isOut)
    {
        const float Step = LitterWalk / 4.5f;
        var first = cat.Object.Position + new Vector3(way * (isOut ? 2.5f : 1), 0, 0);
        cat.Legs.Face(end);
        cat.run(1);
        cat.Poses.catAni.Speed = 0.6f;
        yield return cat.Legs.Glide(first, isOut ? 2.5f * Step : Step);
        yield return cat.Legs.Glide(new Vector3(first.X + way, end.Y, first.Z), Step);
        yield return cat.Legs.Glide(end, isOut ? Step : 2.5f * Step);
        cat.Poses.catAni.Speed = 1;
    }

    private IEnumerator CatPlayOnCatClimber()
    {
        cat.actionState = CatState.Climber;
        cat.sitdown(navObstacleIsOn: false, Function.GetRandomNum(101, 103));
        cat.Bubbles.TalkOff();
        cat.Bubbles.HeartDel();
        cat.Bubbles.Dream(true);
        if (CatClimbers.YawOn(cat.TargetToyId) is { } yaw)
            cat.Legs.Face(yaw);

        yield return Wait.Seconds(ClimberTime + Leaving);
        Finish();
    }
}
