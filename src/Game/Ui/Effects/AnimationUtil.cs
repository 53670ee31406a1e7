using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;

/// <summary>Movements that many screens use.</summary>
public static class AnimationUtil
{
    private const int InWorld = 1;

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
        MessageCenter.SendMessage<Davo3VScene.MainViewMediator>(Davo3VScene.MainViewMediator.MsgKey.FlyMoney, flight);
    }

    /// <summary>Lets money fly to a place of the world.</summary>
    public static void FlyNum(SceneObject parent, FlyMoneyInfo flight, Vector3 target)
    {
        var coins = flymoney.At(parent);
        if (flight.posMode == InWorld)
        {
            coins.Object.Position = flight.fromPosition;
        }
        else
        {
            coins.Object.LocalPosition = flight.fromPosition;
        }
        coins.PlayFly(flight.money, target, flight.startScale, flight.endScale, flight.randomSize, flight.startNum);
    }
}
