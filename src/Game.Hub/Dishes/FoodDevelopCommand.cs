using Gloabal;
using QVFW;

namespace Davo3VScene;

public sealed class FoodDetailViewDataProxy : ViewDataProxy<FoodDetailViewData>
{
    public void UpdateFoodDetailViewData(FoodDetailViewData shown, string notification) => Show(shown, notification);
}

/// <summary>Asks the detail to show what the next star takes.</summary>
public sealed class FoodDevelopCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (Facade.InstanceProxy<FoodDetailViewDataProxy>().data is not { isOwned: true } shown)
            return;

        if (shown.star < ProxyCollection.foodSourceProxy.GetData(shown.id)!.upStarRule.Split('&').Length)
        {
            SendNotification(Define.Notify.FoodDetail_Develop, null, "TypeUI");
            return;
        }

        PopuInitDataCommand.Celebrate("您的餐品已经满星了");
    }
}
