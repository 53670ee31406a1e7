using System.Numerics;

namespace Davo3VScene;

public sealed partial class GuestCatPlay
{
    private readonly List<long> unpaidHearts = [];

    [PublicAPI]
    public void addHeartList(long count) => unpaidHearts.Add(count);

    /// <summary>Shows and pays the first of the amounts of hearts that are still to be paid.</summary>
    [PublicAPI]
    public void addHeart()
    {
        if (unpaidHearts.Count == 0)
            return;

        addHeartTL ??= guest.Attach(addheart.Template, new Vector3(0, 8, 0))!;
        addHeartTL.Angles = Vector3.Zero;
        addHeartTL.Get<addheart>()!.Play("+" + unpaidHearts[0]);
        addHeartTL.Get<addheart>()!.AddHeartDelay(unpaidHearts[0]);
        unpaidHearts.Clear();
    }

    [PublicAPI]
    public void ani_walkWithCat1() => guest.Act("walkWithCat1");

    [PublicAPI]
    public void ani_walkWithCat2() => guest.Act("walkWithCat2");
}
