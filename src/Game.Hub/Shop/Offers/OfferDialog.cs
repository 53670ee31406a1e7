using Engine;

namespace Dialog3D;

/// <summary>A dialog that consists of a list of offers. Its template includes "OfferList".</summary>
public abstract class OfferDialog<T> : LiveDialog<T> where T : class, IMediator, new()
{
    public GridView offers { get; set; } = null!;

    /// <summary>Says why the list is empty.</summary>
    public SceneObject empty { get; set; } = null!;

    /// <summary>The player is led here again, perhaps to another tab.</summary>
    protected internal override void OnReopened(object? data)
    {
        base.OnReopened(data);
        if (data is RMBShopType shop)
            Object.FindDeep("tabs")?.Find($"{shop}")?.Get<Toggle>()?.Checked = true;
    }
}
