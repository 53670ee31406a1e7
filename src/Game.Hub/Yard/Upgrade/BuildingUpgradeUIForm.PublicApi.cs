using Engine;

namespace Davo3VScene;

public sealed partial class BuildingUpgradeUIForm
{
    [PublicAPI]
    public static void SetX(Rect rect, float x) => rect.Offset = rect.Offset with { X = x };
}
