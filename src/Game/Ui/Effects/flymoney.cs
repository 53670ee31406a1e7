using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>Coins that burst out around their object, fly to a counter and show there how much came in. It ends with them.</summary>
public sealed class flymoney : Component
{
    private const float Spread = 110;
    private const float TextDepth = 60;
    private const float TextShift = 50;
    private const float BurstTime = 0.18f;
    private const float FlightTime = 0.32f;
    private const float Pause = 0.03f;
    private const float TextTime = 0.7f;
    private const float PopTime = 0.2f;

    /// <summary>How far a coin's way bends, as a share of its length.</summary>
    private const float Bend = 0.12f;

    /// <summary>The seconds until the first coin has arrived.</summary>
    public const float ArrivalTime = BurstTime + FlightTime;

    /// <summary>Makes the coins at an object.</summary>
    public static flymoney At(SceneObject place) => place.World.Templates.Make("animation/flymoney/flymoney", place).Get<flymoney>()!;

    /// <param name="target">Where they fly to, in the world.</param>
    /// <param name="randomSize">How far the coins burst apart; 1 is the usual way.</param>
    public void PlayFly(MoneyCostOutput money, Vector3 target, float startScale, float endScale, float randomSize, int coinCount)
    {
        if (money.num == 0)
        {
            Object.Destroy();
            return;
        }

        var picture = Rule.LoadGoodsSpriteById(GoodsBigType.Money, ((int)money.type).ToString());
        PlayFly(picture, "+" + money.priceText, target, startScale, endScale, randomSize, coinCount);
    }

    /// <summary>The same flight for what is no money.</summary>
    public void PlayFly(Picture? picture, string gain, Vector3 target, float startScale, float endScale, float randomSize, int coinCount)
    {
        var coin = Object.Need("coin");
        var text = Object.Need<Text>("text");
        coin.ActiveSelf = text.Object.ActiveSelf = false;
        coin.Get<Image>()!.Picture = picture;
        for (int i = 0; i < coinCount; i++)
            Fly(coin.Clone(), i * Pause, target, startScale, endScale, randomSize);

        text.Text = gain;
        After(ArrivalTime, () =>
        {
            text.Object.Position = target;

            // A counter's picture is at its left end.
            text.Object.LocalPosition += new Vector3(TextShift, -TextDepth, 0);
            text.Object.ActiveSelf = true;
            text.Object.ScaleTo(1, PopTime).From(new Vector3(0.5f)).Ease(Ease.OutBack);
            text.Object.MoveYTo(text.Object.LocalPosition.Y - TextDepth, TextTime);
            text.FadeTo(0, TextTime).Ease(Ease.InQuad).Then(Object.Destroy);
        });
    }

    private void Fly(SceneObject coin, float delay, Vector3 target, float startScale, float endScale, float randomSize)
    {
        coin.SetParent(Object, keepPlace: false);
        coin.ActiveSelf = true;

        float angle = World.Random.NextSingle() * MathF.Tau;
        float way = Spread * randomSize * (0.4f + World.Random.NextSingle());
        var burst = new Vector3(MathF.Cos(angle) * way, MathF.Sin(angle) * way, 0);
        var end = Object.ToLocal(target);
        var ahead = end - burst;
        var bend = new Vector3(ahead.Y, -ahead.X, 0) * (Bend * (World.Random.NextSingle() - 0.5f) * 2);
        coin.LocalScale = new Vector3(startScale);
        coin.MoveLocalTo(burst, BurstTime).Ease(Ease.OutQuad).Then(() =>
        {
            coin.MoveAlong([burst + (ahead / 2) + bend, end], FlightTime, curved: true).After(delay).Ease(Ease.InQuad).Then(coin.Destroy);
            coin.ScaleTo(endScale, FlightTime).After(delay);
        });
    }
}
