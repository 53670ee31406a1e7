using Dialog3D;
using Gloabal;
using Modules;

namespace KVX.Rule;

/// <summary>The flight of a harvest into the bag.</summary>
public static partial class Yard
{
    private const string Mask = "MaskDialog";

    private static IHub Hub => IHub.Instance;

    /// <summary>Prepares the animation of a harvest that flies into the bag. A mask blocks touches until it ends.</summary>
    /// <param name="guideType">The guide that may follow when the first task asks for a harvest.</param>
    public static harvestfly GetPlayHarvest(GuideType guideType)
    {
        ProxyCollection.GetFacade().SendInstanceCommand<ShowDialogCommand>(Mask);
        var flight = Hub.Store.Need<harvestfly>("harvest");
        flight.SetCallBackRefresh(() =>
        {
            ProxyCollection.GetFacade().SendInstanceCommand<CloseDialogCommand>(Mask);
            flight.Object.ActiveSelf = false;
            flight.Object.ActiveSelf = true;

            if (guideType is GuideType.Plant or GuideType.Fish && Task.GetFirstMainTask().extraType == (int)GuideType.FishAndPlant_F)
                Hub.CheckGuide(guideType);
        });
        return flight;
    }
}
