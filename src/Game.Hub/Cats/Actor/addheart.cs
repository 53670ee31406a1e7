using Engine;
using Gloabal;

#pragma warning disable CS8981 // Templates name the type.

/// <summary>A heart with a number that rises over somebody's head.</summary>
public sealed class addheart : Component
{
    public const string Template = "animation/addheart1";

    private const float PayDelay = 2;

    private long owed;

    public void Play(string text)
    {
        var gain = Object.Need("gain");
        gain.ActiveSelf = true;
        gain.Need<WorldText>("text").Text = text;
        Get<Timeline>()!.Play("rise");
    }

    /// <summary>Pays the hearts when the number has risen, or earlier if the cat or guest below it leaves the scene.</summary>
    public void AddHeartDelay(long count)
    {
        owed += count;
        After(PayDelay, Pay);
    }

    protected override void Destroyed() => Pay();

    private void Pay()
    {
        if (owed > 0)
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Heart, owed);

        owed = 0;
    }
}
