using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Gloabal;

public abstract partial class RewardMediator<TView>
{
    /// <summary>Lets coins fly from an object to a point of the screen.</summary>
    [PublicAPI]
    public void Powerfly(SceneObject begin, Vector3 end, int count) => RewardScrollAdapter.Powerfly(begin, end, count);
}
