using System.Numerics;
using Engine;

namespace Davo3VScene;

public sealed partial class GetAllButtonPopupAniamte
{
    [PublicAPI]
    public void CloseAnimate() => Object.ScaleTo(new Vector3(0, 0, 1), Hidden).Ease(Ease.InBack);
}
