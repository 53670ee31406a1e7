using System.Collections;
using System.Numerics;
using Engine;
using Gloabal;

namespace CatchDollScene;

/// <summary>The root of the claw machine: it fills the pool, takes the caught eggs, and locks the claw meanwhile.</summary>
public sealed class CatchDollSceneMain : QVFW.SingletonMono<CatchDollSceneMain>
{
    public const string EggTag = "egg", GroundTag = "ground";

    private const string EggResObj = "CatchDollScene/Prefabs/Eggs/egg0";
    private const int EggLayer = 5, CarriageLayer = 22;
    private const int EggsPerRow = 5;

    /// <summary>For which a new egg is seen in its nest before the popup covers it.</summary>
    private const float TimeToLook = 0.6f;

    /// <summary>The eggs in the machine, each named by the id of its record.</summary>
    public readonly List<SceneObject> eggsPool = [];

    private Routine? refill;

    /// <summary>The egg in the claw, which has its place in a house already.</summary>
    private SceneObject? gripped;

    public bool IsRefilling => refill is { IsDone: false };

    /// <summary>The machine is idle: neither catching nor filling.</summary>
    [NotASetting]
    public bool canClaw { get; set; } = true;

    public SceneObject ground { get; set; } = null!;

    /// <summary>The height that the camera looks at.</summary>
    public float ViewHeight { get; set; }

    private static CatchDollDataProxy Play => CatchDollDataProxy.Current;

    private static CatchDollArchiveProxy Archive => CatchDollArchiveProxy.Current;

    public void CatchDollGameStart()
    {
        if (!World.Templates.Exists(EggResObj))
            Log.Error("蛋资源加载失败");

        var record = Play.CatchDoll_Data;
        bool isStale = KVX.Rule.Time.current - record.lastResetTime >= ProConst.ConstValue.Time_ResetEggspool;
        if (isStale || record.eggPoolInfo.Count == 0)
            ReCreatEggs();
        else
            RecoveryEggs();
    }

    /// <summary>Replaces the pool as soon as the machine is idle. Asking again meanwhile changes nothing.</summary>
    public void ReCreatEggs()
    {
        if (!IsRefilling)
            refill = Run(reCreatEggs());
    }

    /// <summary>
    /// The claw has closed around an egg. It is the player's from now on, as they may leave or close the game before it is at the top.
    /// </summary>
    public void GripEgg(SceneObject egg)
    {
        if (!Play.HouseEgg(egg.Name))
            return;

        gripped = egg;
        Archive.CatchDoll_Archive.hasCaught = true;
        Archive.Save();
        KVX.Rule.Task.MakeStatistics(TaskType.Count_CatchDoll, 1);
    }

    /// <summary>The claw is back at the top, with an egg or without.</summary>
    public void CatchedEgg(SceneObject? egg)
    {
        // An egg may have gone with the others of its pool while the claw was on its way.
        if (egg is null or { IsDestroyed: true })
        {
            gripped = null;
            canClaw = true;
            return;
        }

        CatchDollAudioMgr.Instance.PlayMusic(MusicType.Catch);
        if (egg != gripped)
            GripEgg(egg);

        bool isHoused = egg == gripped;
        Log.Info(isHoused ? "Success" : "Fail");

        if (!isHoused)
        {
            PopuInitDataCommand.Show("没有位置", then: () => canClaw = true);
            var body = egg.Get<Body2D>()!;
            egg.Parent = Object.Need("eggs");
            body.Kind = BodyKind.Dynamic;
            body.Simulated = true;
            body.IsAwake = true;
            return;
        }

        gripped = null;
        var picture = egg.Get<Sprite>()!.Picture;
        Play.ShowCatch();
        eggsPool.Remove(egg);
        egg.DestroyNow();
        After(EggHouseView.FlightTime + TimeToLook, () => PopuInitDataCommand.Show(new PopuMessageViewData
        {
            msg = "获得一颗蛋",
            Subject = picture,
            centerTxt = "知道了",
            centerNotify = () => canClaw = true,
            IsGoodNews = true,
        }));
        if (eggsPool.Count == 0)
            ReCreatEggs();
    }

    protected override void Started()
    {
        World.Physics.WorldOf(Object).Layers.SetTouch(EggLayer, CarriageLayer, false);
        if (World.FindByTag(SmallGameMgr.CameraTag) is { } eye)
            eye.Position = eye.Position with { Y = ViewHeight };

        CatchDollAudioMgr.Instance.PlayMusic(MusicType.Bg);
    }

    private IEnumerator reCreatEggs()
    {
        if (!canClaw)
            yield return Wait.Until(() => canClaw);

        canClaw = false;

        if (eggsPool.Count > 0)
        {
            // Forgotten at once, so that whoever has paid and leaves now finds new eggs on the next visit.
            Archive.CatchDoll_Archive.eggPoolInfo.Clear();
            ground.ActiveSelf = false;
            eggsPool.ForEach(Wake);
            yield return Wait.Seconds(2);
            eggsPool.ForEach(egg => egg.Alive()?.DestroyNow());
            eggsPool.Clear();
            ground.ActiveSelf = true;
        }

        CreatEggs();
    }

    /// <summary>An egg that has gone meanwhile needs no waking. Stumbling over it would leave the claw shut.</summary>
    private static void Wake(SceneObject egg) => egg.Alive()?.Get<Body2D>()?.IsAwake = true;

    private void RecoveryEggs()
    {
        PlaceEggs();
        Play.ResetEggspool();
    }

    private void CreatEggs()
    {
        var saved = Archive.CatchDoll_Archive;
        saved.eggPoolInfo = CatchDollEggsDataProxy.Current.GetEggs().ConvertAll(row => new CatchDollEgg(int.Parse(row.id)));
        Archive.SaveResetEggspoolTime();
        Play.UpdateResetEggspoolData(saved.eggPoolInfo, saved.lastRefreshTime);
        PlaceEggs();
    }

    /// <summary>Drops the pool's eggs onto the top door, which frees the machine when they are through.</summary>
    private void PlaceEggs()
    {
        foreach (var record in World.Templates.Exists(EggResObj) ? Play.CatchDoll_Data.eggPoolInfo : [])
        {
            var egg = World.Templates.Make(EggResObj, Object.Need("eggs"));
            egg.Name = record.uuidn;
            egg.Get<Sprite>()!.Source = CatchDollEggsDataProxy.Current.GetEggByTypeID($"{record.eggTypeID}")!.PicturePath();
            egg.Position = new Vector3(float.Lerp(-2.8f, 2.8f, World.Random.NextSingle()), 14 + (3 * (eggsPool.Count / EggsPerRow)), 0);
            eggsPool.Add(egg);
        }

        canClaw = eggsPool.Count == 0;
    }
}
