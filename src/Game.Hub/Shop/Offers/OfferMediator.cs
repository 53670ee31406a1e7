using Engine;

namespace Dialog3D;

/// <summary>What dialogs with a list of offers have in common.</summary>
public abstract class OfferMediator<TView, TSelf> : LiveMediator<TView, TSelf>
    where TView : OfferDialog<TSelf> where TSelf : class, IMediator, new()
{
    private List<Offer>? shown;

    protected virtual string WhyEmpty => "都被你带回家啦，下次再来看看吧";

    protected abstract IEnumerable<Offer> ListOffers();

    protected override void Refresh()
    {
        bool isFirst = shown == null;
        shown = [.. ListOffers()];
        view.empty.ActiveSelf = shown.Count == 0;
        view.empty.Need<Text>("Text").Text = WhyEmpty;
        if (isFirst)
            view.offers.Show(shown.Count, row => shown[row.Index].ShowIn(row.Object.Need("card")));
        else
            view.offers.Refresh(shown.Count);
    }

    /// <summary>Binds the toggles below "tabs", which are named after their shops.</summary>
    protected void BindTabs(RMBShopType first, Action<RMBShopType> choose)
    {
        foreach (var tab in view.Object.FindDeep("tabs")!.Children)
        {
            var shop = Enum.Parse<RMBShopType>(tab.Name);
            var toggle = tab.Get<Toggle>()!;
            toggle.SetQuietly(shop == first);
            toggle.Changed.Add(isOn =>
            {
                if (!isOn)
                    return;

                choose(shop);
                Refresh();
                view.offers.ScrollToStart();
            });
        }

        choose(first);
    }
}
