using System.Numerics;
using KVX;

namespace Davo3VScene;

/// <summary>Chooses what a cat does next, books the spot for it and sends it there.</summary>
public sealed class CatPlanner(CatCyc3D director)
{
    /// <summary>Seconds that a working cat stays in the yard, and in the cafe.</summary>
    public const float YardTotalTime = 100, StoreTotalTime = 200;

    /// <summary>Seconds for which a cat strolls at least before it gets something else to do.</summary>
    private const float StrollTime = 15;

    private const int EatingFromLevel = 4;

    private CatSpots Spots => director.Spots;

    /// <summary>Gives at most one cat something new to do.</summary>
    public void IfCatAction()
    {
        if (director.IsCleared)
            return;

        ListRandom(director.cat_list);
        if (SendToFront())
            return;

        foreach (var entry in director.cat_list)
        {
            if (entry.Cat is not { CanAct: true, IsStrollState: true, AwaitsPlayer: false } cat)
                continue;

            if (BelongsElsewhere(cat))
            {
                MoveAndPlay(cat, CatAct.WorkOrRest, 0);
                return;
            }

            if (!cat.isXianguang || cat.XianGuangTime <= StrollTime)
                continue;

            if (cat.actionState == CatState.StoreGuang)
                GetRandomStoreCatAction(cat, CatAct.None);
            else
                GetRandomYardCatAction(cat);

            return;
        }
    }

    /// <summary>
    /// Shuffles the cats. As in <see cref="Function.RandomList"/>, each changes places with one that isn't the last, so not all orders are
    /// equally likely.
    /// </summary>
    private void ListRandom(List<CatData> cats)
    {
        for (int i = 0; i < cats.Count; i++)
        {
            int other = director.World.Random.Next(cats.Count - 1);
            (cats[i], cats[other]) = (cats[other], cats[i]);
        }
    }

    /// <summary>Somebody always sits before the player. When the place is free, a cat that has nothing to do comes over.</summary>
    private bool SendToFront()
    {
        if (director.Ground.IsFirstPlaceTaken)
            return false;

        var idle = director.Cats.FirstOrDefault(cat =>
            cat is { CanAct: true, actionState: CatState.StoreGuang, action: CatAct.Sit, AwaitsPlayer: false, PlayWithCustomerID: 0 });
        idle?.Stroll(force: true);
        return idle != null;
    }

    /// <summary>
    /// Whether it is time for a cat to change between cafe and yard. Those that work go to and fro, and all others belong to the yard.
    /// </summary>
    private static bool BelongsElsewhere(YardCat3D cat)
    {
        if (cat.IsInYard)
            return cat.isWork && cat.YardTime > YardTotalTime;

        return !cat.isWork || cat.StoreTime > StoreTotalTime;
    }

    /// <param name="wanted">None lets chance decide. A cat that finds no spot for what is wanted strolls.</param>
    public void GetRandomStoreCatAction(YardCat3D cat, CatAct wanted)
    {
        if (wanted == CatAct.None)
        {
            TrySend(cat, DrawStoreAction());
            return;
        }

        bool isSent = wanted is CatAct.PlayClimber or CatAct.PlayWithCust && TrySend(cat, wanted);
        if (!isSent)
            cat.Stroll(force: false);
    }

    /// <summary>Draws what a cat in the cafe does. In many cases that is nothing, and it goes on as before.</summary>
    private CatAct DrawStoreAction()
    {
        const int Playing = 50, Nothing = 100;
        int climbing = Math.Max(director.catClimberPro, 0);
        int roll = Function.GetRandomNum(1, Playing + climbing + Nothing);
        if (roll <= Playing)
            return CatAct.PlayWithCust;

        return roll <= Playing + climbing ? CatAct.PlayClimber : CatAct.None;
    }

    public void GetRandomYardCatAction(YardCat3D cat)
    {
        int level = KVX.Rule.ShopUnlock.Level;
        TrySend(cat, YardActionOf(Function.GetRandomNum(1, level < EatingFromLevel ? 90 : 100), level));
    }

    /// <summary>
    /// What a cat in the yard does for a random number: from 1 to 90 while cats don't eat yet, from 1 to 100 once the shop's level lets
    /// them. The first ten of the hundred are for eating, and the others follow in the same order as before.
    /// </summary>
    public static CatAct YardActionOf(int roll, int shopLevel) => (roll - (shopLevel < EatingFromLevel ? 0 : 10)) switch
    {
        <= 0 => CatAct.Eat,
        <= 20 => CatAct.Play,
        <= 40 => CatAct.Sleep,
        <= 50 => CatAct.Shit,
        _ => CatAct.None,
    };

    /// <summary>Sends a cat to any free spot for an action. Returns false if there is none.</summary>
    private bool TrySend(YardCat3D cat, CatAct action)
    {
        int spot = action switch
        {
            CatAct.Eat => Spots.GetRandomBowl(),
            CatAct.Play => Spots.GetRandomToy(),
            CatAct.Sleep => Spots.GetRandomNest(),
            CatAct.Shit => Spots.GetRandomWc(),
            CatAct.PlayWithCust => Spots.FreeWaitPointInView(director.StoreID) ?? Spots.GetRandomPlayArea(),
            CatAct.PlayClimber => Spots.GetRandomCatClimber(),
            _ => -1,
        };
        if (spot >= 0)
            MoveAndPlay(cat, action, spot);

        return spot >= 0;
    }

    /// <param name="spot">The index of the spot among those of its kind.</param>
    public void MoveAndPlay(YardCat3D cat, CatAct action, int spot)
    {
        var toy = action switch { CatAct.Play => Spots.GetToyObj(spot), CatAct.Sleep => Spots.GetNestObj(spot), _ => null };
        if (action is CatAct.Play or CatAct.Sleep && toy == null)
            return;

        int playMode = Function.GetRandomNum(1, toy?.gameMode ?? 1);
        var (state, target) = action switch
        {
            CatAct.Eat => (CatState.ComeToEat, CatSpots.bowl_Position[spot]),
            CatAct.Play => (CatState.ComeToPlay, toy!.GetCatAniStartPos(playMode)),
            CatAct.Sleep => (CatState.ComeToSleep, toy!.GetCatAniStartPos(playMode)),
            CatAct.Shit => (CatState.ComeToShit, CatSpots.wc_Position[spot]),
            CatAct.WorkOrRest => (CatState.ComeToChangeView, director.Ground.StrollPoint(!cat.IsInYard, cat)),
            CatAct.PlayWithCust => (CatState.ComeToWaitPlay1, CatSpots.GetWaitPoint(director.StoreID, spot)),
            CatAct.PlayClimber => (CatState.ComeToClimber, CatClimbers.GetClimberPoint(director.Climber, spot)),
            _ => throw new ArgumentOutOfRangeException(nameof(action)),
        };

        // A spot that isn't known lies at the origin. The line in the log shows that the cat is sent there.
        if (target == Vector3.Zero)
            Log.Info("sssssssssssssssssssssssssssssss");

        cat.Claim(KindOf(action), spot);
        cat.TargetToyId = action == CatAct.PlayClimber ? (director.Climber * 1000) + spot : toy?.toyID ?? 0;
        cat.targetid = spot;
        cat.targetPx = target;
        cat.Activity.Do(action, state);
        cat.Move(target, playMode, action == CatAct.WorkOrRest ? CatPace.ChangeSide : CatPace.Run);
    }

    private static SpotKind KindOf(CatAct action) => action switch
    {
        CatAct.Eat => SpotKind.Bowl,
        CatAct.Play => SpotKind.Toy,
        CatAct.Sleep => SpotKind.Nest,
        CatAct.Shit => SpotKind.LitterBox,
        CatAct.PlayWithCust => SpotKind.PlayArea,
        CatAct.PlayClimber => SpotKind.Climber,
        _ => SpotKind.None,
    };

    /// <summary>Sends the cats that stroll in the yard to the toys that have just been put there.</summary>
    public void TakeRandomCatsToPlayNewToys(List<int> newIds)
    {
        var toys = Spots.toy_list.Index().Where(toy => newIds.Contains(toy.Item.id) && toy.Item.obj != null);
        var idle = director.Cats.Where(cat => cat is { CanAct: true, actionState: CatState.YardGuang });
        foreach (var (toy, cat) in toys.Zip(idle))
            MoveAndPlay(cat, CatAct.Play, toy.Index);
    }

    /// <summary>
    /// Called when the bowls are filled: the cats that sit before them begin to eat. If there are none, the nearest one that has time runs
    /// to them, also out of the cafe. Whoever feeds wants to see one eat.
    /// </summary>
    public void CallToEat()
    {
        var waiting = director.Cats.Where(cat => cat is { actionState: CatState.Eat, ishungry: true }).ToList();
        waiting.ForEach(cat => cat.Pastimes.eat());
        if (waiting.Count > 0)
            return;

        var hungry = director.Cats.Where(HasTimeToEat);
        if (hungry.MinBy(cat => Vector3.Distance(cat.Object.Position, CatSpots.bowl_Position[0])) is { } nearest)
            TrySend(nearest, CatAct.Eat);
    }

    /// <summary>Whether a cat has nothing to do, or only waits for a guest.</summary>
    private static bool HasTimeToEat(YardCat3D cat) => cat.CanAct || cat is { actionState: CatState.WaitPlay1, PlayWithCustomerID: 0 };
}
