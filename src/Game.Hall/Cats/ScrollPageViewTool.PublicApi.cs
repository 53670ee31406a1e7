using Engine;
using KVX;

namespace Review;

public abstract partial class ScrollPageViewTool
{
    /// <summary>Destroys the pages of a panel that itself stays open.</summary>
    [PublicAPI]
    public void OnDestroy()
    {
        VantorFunction.DestroyAllChild(panelView.Need<ScrollView>("ScrollView").Content);
        dots.ForEach(dot => dot.Object.Destroy());
        dots.Clear();
    }
}
