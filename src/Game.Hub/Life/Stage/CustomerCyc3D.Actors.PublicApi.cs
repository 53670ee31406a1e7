using System.Numerics;
using Davo3VScene;
using Engine;

public sealed partial class CustomerCyc3D
{
    /// <param name="personName">"boss" or "dessert".</param>
    [PublicAPI]
    public BarCustomer3D CreatGuidePerson(Vector3 at, string personName) =>
        Cast(Person.Make<BarCustomer3D>(personName == "boss" ? "boss" : "clerk2", "", GuideRoot), personName, at);

    /// <summary>Makes a waiter for a guide.</summary>
    /// <param name="withUI">Whether the waiter has a badge on the guide's panel, which stays hidden until a step shows it.</param>
    [PublicAPI]
    public BarClerk3D CreatGuideClerk1(int clerkID, Vector3 at, bool withUI = false)
    {
        var waiter = Cast(BarClerk3D.Make(clerkID, BarClerk3D.Waiter, this, GuideRoot), "clerk1", at);
        if (withUI && badges.Alive()?.Need<ClerkRate>("clerkRate_1") is { } badge)
        {
            badge.InitClerkRateData(BarClerk3D.Waiter, clerkID);
            badge.Object.ActiveSelf = false;
            waiter.Wear(badge);
        }

        return waiter;
    }

    /// <summary>Makes a cat that takes orders from the cats' director.</summary>
    [PublicAPI]
    private YardCat3D? RegisteredCat(int catID, Vector3 at)
    {
        var cat = CreatGuideCat(catID, at);
        if (cat != null)
            cyc3D?.Cat_DataGuide(cat);

        return cat;
    }
}
