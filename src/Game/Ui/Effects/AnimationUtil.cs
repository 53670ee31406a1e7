using System.Numerics;
using System.Runtime.CompilerServices;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using Modules;

/// <summary>Movements that many screens use.</summary>
public static class AnimationUtil
{
    private const int InWorld = 1;
    private const float Grown = 1.2f;
    private const float SwellTime = 0.35f;
    private const float SwellSwings = 6;

    private static readonly ConditionalWeakTable<SceneObject, object> restingHeights = [];

    /// <summary>Lets money fly to its counter in the hub.</summary>
    /// <param name="posMode">1 for a place in the world, 2 for one on the canvas of the forms, from its middle.</param>
    public static void FlyMoney(Vector3 startPosition, MoneyType type, long amount, float startScale = 1.1f, float endScale = 0.9f,
        float randomSize = 1, int coinCount = 10, int posMode = InWorld)
    {
        var flight = new FlyMoneyInfo
        {
            money = new MoneyCostOutput(type, amount),
            fromPosition = startPosition,
            posMode = posMode,
            startScale = startScale,
            endScale = endScale,
            randomSize = randomSize,
            startNum = coinCount,
        };
        IHub.Instance.FlyMoney(flight);
    }

    /// <summary>Lets money fly to a place of the world.</summary>
    public static void FlyNum(SceneObject parent, FlyMoneyInfo flight, Vector3 target)
    {
        var coins = flymoney.At(parent);
        if (flight.posMode == InWorld)
            coins.Object.Position = flight.fromPosition;
        else
            coins.Object.LocalPosition = flight.fromPosition;

        coins.PlayFly(flight.money, target, flight.startScale, flight.endScale, flight.randomSize, flight.startNum);
    }

    /// <summary>Ends whatever moves an object.</summary>
    public static void StopItween(SceneObject? shown) => shown.Alive()?.StopTweens();

    /// <summary>Lets an object bob up and down without end.</summary>
    /// <param name="time">The seconds of each way.</param>
    /// <param name="isRandomStart">Waits up to 0.6 s, so that neighbours don't bob as one.</param>
    /// <param name="clearExisting">Replaces the tweens of an object that moves already, which is left alone otherwise.</param>
    public static void UpDownAnimation(SceneObject shown, float distance,
        float time, bool isRandomStart = false, bool clearExisting = false)
    {
        if (clearExisting)
            StopItween(shown);
        else if (shown.World.Tweens.IsRunning(shown))
            return;

        // One that is started again in mid-air would climb a little higher each time.
        float rest = (float)restingHeights.GetValue(shown, static first => first.LocalPosition.Y);
        shown.LocalPosition = shown.LocalPosition with { Y = rest };
        shown.MoveYTo(rest + distance, time).Ease(Ease.OutQuad).Loop(mode: LoopMode.PingPong)
            .After(isRandomStart ? RandomMethod.getRandomNum(0, 600) / 1000f : 0);
    }

    /// <param name="callEnd">Runs when the picture has its last transparency.</param>
    public static void FadeTo(Sprite shown, float from, float to, float time, Ease ease, float delay = 0, Action? callEnd = null) =>
        shown.FadeTo(to, time).From(from).Ease(ease).After(delay).Then(() => callEnd?.Invoke());

    /// <summary>Lets an object spring out of nothing, to a little more than its size.</summary>
    public static void PopAnimation(SceneObject shown, float delay)
    {
        shown.LocalScale = Vector3.Zero;
        shown.ScaleTo(Grown, 1).After(delay).Ease(Ease.OutElastic);
        VantorFunction.Instance.After(delay + 0.6f, () => StopItween(shown));
    }

    /// <summary>Lets an object swell for a moment, whatever else moves it.</summary>
    /// <param name="by">How much it grows, as a share of its size.</param>
    public static void Swell(SceneObject shown, float by) => shown.PunchScale(new Vector3(by, by, 0), SwellTime, SwellSwings);

    /// <summary>Lets an object grow a little and shrink back.</summary>
    public static void ScaleAnimation(SceneObject shown, float time, float delay = 0)
    {
        StopItween(shown);
        shown.LocalScale = Vector3.One;
        shown.ScaleTo(Grown, time / 2).After(delay).Ease(Ease.OutElastic);
        shown.ScaleTo(1, time / 2).After(delay + (time / 2)).Ease(Ease.OutElastic);
    }
}
