using Engine;

namespace Davo3VScene;

/// <summary>The regulars of all shops.</summary>
[PublicAPI]
public sealed class CustomerListViewData
{
    public List<CustomerItemViewData> customerList = [];
}

[PublicAPI]
public sealed class CustomerItemViewData
{
    public string id = "";
    public Picture? imgSprite;
    public string name = "";
    public string work = "";
    public int rarityLevel;
    public int level = 1;
}

[PublicAPI]
public sealed class CustomerListViewDataProxy : ViewDataProxy<CustomerListViewData>
{
    public void UpdateCustomerListViewData(CustomerListViewData customers, string notification) => Show(customers, notification);
}
