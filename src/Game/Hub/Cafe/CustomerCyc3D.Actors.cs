using System.Numerics;
using Davo3VScene;
using Engine;

/// <summary>Those who play in a guide. They stand below "Frame_Guide", where the steps find them by their names.</summary>
public sealed partial class CustomerCyc3D
{
    private const string People = "3d/Prefab/Char/Girl/";
    private const string Effects = "animation/店员加速/";

    private SceneObject GuideRoot => Object.Need("Frame_Guide");

    public BarCustomer3D? CreatGuideCust(int custID, Vector3 at)
    {
        if (MakePerson<BarCustomer3D>("cust" + custID, "cust_" + custID, at, SetGender(custID, OfGuests)) is not { } guest) return null;
        (guest.customerID, guest.customerType) = (custID, 1);
        return guest;
    }

    public YardCat3D? CreatGuideCat(int catID, Vector3 at)
    {
        if (Make<YardCat3D>(CatCyc3D.Template + catID, "guide_cat_" + catID, at) is not { } cat) return null;
        cat.catID = catID;
        // It may come in from the back of the room, where cats don't stroll.
        cat.Get<NavigationAgent>()!.Areas += ",people";
        return cat;
    }

    /// <param name="personName">"boss" or "dessert".</param>
    public BarCustomer3D? CreatGuidePerson(Vector3 at, string personName)
    {
        var person = MakePerson<BarCustomer3D>(personName == "boss" ? "boss" : "clerk2", personName, at, Person.Girl);
        person?.ani_standMode(7);
        return person;
    }

    /// <summary>Somebody who waits on guests.</summary>
    /// <param name="clerkID">Whom they look like.</param>
    /// <param name="withUI">With a badge, which is hidden for now.</param>
    public BarClerk3D? CreatGuideClerk1(int clerkID, Vector3 at, bool withUI)
    {
        if (MakePerson<BarClerk3D>("clerk" + clerkID, "clerk1", at, Person.Boy) is not { } waiter) return null;
        (waiter.clerkID, waiter.location, waiter.clerkJob, waiter.clerkShape) = (6, 0, BarClerk3D.Waiter, 2);
        if (withUI && BadgeOf(BarClerk3D.Waiter) is { } badge)
        {
            Equip(waiter, badge, "促销员", 3, 0);
            badge.InitClerkRateData(BarClerk3D.Waiter, clerkID);
            badge.Object.ActiveSelf = false;
        }
        return waiter;
    }

    /// <summary>The cook at the bar.</summary>
    /// <param name="withUI">With a badge, whose bar only moves while the player helps.</param>
    public BarClerk3D? CreatGuideClerk2(int clerkID, bool withUI)
    {
        if (MakePerson<BarClerk3D>("clerk" + clerkID, "clerk2", ClerkPlace(Waiting).Place, SetGender(clerkID, OfStaff)) is not { } cook) return null;
        (cook.clerkID, cook.location, cook.clerkJob, cook.clerkShape) = (1, 1, BarClerk3D.Cook, 1);
        if (withUI && BadgeOf(BarClerk3D.Cook) is { } badge)
        {
            Equip(cook, badge, "制作", 5.03f, 5.2f);
            badge.SetClerkiconBG(clerkID);
            (badge.rateMode, badge.speed, badge.speed_normal) = (ClerkRate.Cooker, 0, 0);
            badge.Object.ActiveSelf = true;
            cook.Object.Add<ClerkRateUpdate>();
        }
        return cook;
    }

    private static void Equip(BarClerk3D clerk, ClerkRate badge, string work, float heightOfHurry, float heightOfJoy)
    {
        (badge.clerk, clerk.CookingRate) = (clerk, badge);
        clerk.accelerating_animation = clerk.Attach(Effects + work + "加速", new Vector3(0, heightOfHurry, 0));
        clerk.accelerated_animation = clerk.Attach(Effects + work + "完成", new Vector3(0, heightOfJoy, 0));
        clerk.accelerating_animation?.ActiveSelf = false;
        clerk.accelerated_animation?.ActiveSelf = false;
    }

    /// <summary>A cat that takes the orders of the cats' director.</summary>
    private YardCat3D? RegisteredCat(int catID, Vector3 at)
    {
        var cat = CreatGuideCat(catID, at);
        if (cat != null) cyc3D?.Cat_DataGuide(cat);
        return cat;
    }

    private T? MakePerson<T>(string look, string name, Vector3 at, int gender) where T : Person, new()
    {
        if ((Make<T>(People + "new/" + look, name, at) ?? Make<T>(People + look, name, at)) is not { } person) return null;
        (person.customerCyc, person.gender) = (this, gender);
        return person;
    }

    /// <summary>Nobody stands there twice, however often a step is played.</summary>
    private T? Make<T>(string template, string name, Vector3 at) where T : Walker, new()
    {
        if (!World.Templates.Exists(template)) return null;
        Dismiss(name);
        var made = World.Templates.Make(template, GuideRoot);
        made.Name = name;
        var actor = made.Add<T>();
        actor.StandAt(at, Walker.ToViewer);
        return actor;
    }

    private T? Actor<T>(string name) where T : class => Object.Find("Frame_Guide/" + name)?.Get<T>();

    private void Dismiss(params ReadOnlySpan<string> actors)
    {
        foreach (string name in actors)
        {
            Object.Find("Frame_Guide/" + name)?.DestroyNow();
        }
    }
}
