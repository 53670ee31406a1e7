using System.Numerics;
using Engine;

namespace Gloabal;

public abstract partial class RewardMediator<TView>
{
    /// <summary>Lets coins fly from an object to a point of the screen.</summary>
    [PublicAPI]
    public void Powerfly(SceneObject begin, Vector3 end, int count) => RewardScrollAdapter.Powerfly(begin, end, count);
}
