using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>Lets coins fly out of its object, one flight at a time.</summary>
public sealed class flymoneyM : Component
{
    private flymoney? flight;

    public void PlayFly(Vector3 target, float startScale, int coinCount, float delay)
    {
        if (flight.Alive() != null)
            return;

        flight = flymoney.At(Object);
        var coins = flight;
        var coin = Gloabal.Rule.LoadGoodsSpriteById(Gloabal.GoodsBigType.Money, $"{Gloabal.MoneyType.Gold:D}");
        After(delay, () => coins.Alive()?.PlayFly(coin, "", target, startScale, startScale, 1, coinCount));
    }
}
