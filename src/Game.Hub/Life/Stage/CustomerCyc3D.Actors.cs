using System.Numerics;
using Davo3VScene;
using Engine;

/// <summary>
/// Makes the people and cats who appear in guides. They stand below "Frame_Guide", where the steps of a guide find them by name.
/// </summary>
public sealed partial class CustomerCyc3D
{
    private SceneObject GuideRoot => Object.Need("Frame_Guide");

    public BarCustomer3D CreatGuideCust(int custID, Vector3 at) =>
        Cast(BarCustomer3D.Make(custID, BarCustomer3D.Regular, GuideRoot), "cust_" + custID, at);

    public YardCat3D? CreatGuideCat(int catID, Vector3 at)
    {
        if (!World.Templates.Exists(CatCyc3D.Template + catID))
            return null;

        Dismiss(NameOfCat(catID));
        var cat = YardCat3D.Make(catID, GuideRoot, at, cyc3D);
        cat.Object.Name = NameOfCat(catID);

        // The cat may come in from the back of the room, where only people walk.
        cat.Get<NavigationAgent>()!.Areas += ",people";
        return cat;
    }

    /// <summary>Makes the cook at the bar for a guide.</summary>
    /// <param name="withUI">Whether the cook has a badge, whose bar only moves while the player helps.</param>
    public BarClerk3D CreatGuideClerk2(int clerkID, bool withUI)
    {
        var cook = Cast(BarClerk3D.Make(clerkID, BarClerk3D.Cook, this, GuideRoot), "clerk2", Layout.Clerks[StoreLayout.Waiting].Place);
        if (withUI && Badge is { } badge)
        {
            cook.Wear(badge);
            badge.SetClerkiconBG(clerkID);
            badge.speed_normal = 0;
        }

        return cook;
    }

    /// <summary>
    /// If the player owns the guest whom a guide has made, lets the new figure stand for them, so that they don't come in twice.
    /// </summary>
    private BarCustomer3D OnRoster(BarCustomer3D guest)
    {
        if (customer_list.Find(known => known.id == guest.customerID) is { } own)
        {
            own.obj = guest;
            own.InShop = true;
        }

        return guest;
    }

    /// <summary>Puts an actor into the scene. One with the same name is removed, as a step may be played twice.</summary>
    private T Cast<T>(T actor, string name, Vector3 at) where T : Person
    {
        Dismiss(name);
        actor.Object.Name = name;
        actor.StandAt(new Spot(at));
        actor.customerCyc = this;
        return actor;
    }

    private static string NameOfCat(int catID) => "guide_cat_" + catID;

    private T? Actor<T>(string name) where T : class => Object.Find("Frame_Guide/" + name)?.Get<T>();

    private void Dismiss(params ReadOnlySpan<string> actors)
    {
        foreach (string name in actors)
            Object.Find("Frame_Guide/" + name)?.DestroyNow();
    }
}
