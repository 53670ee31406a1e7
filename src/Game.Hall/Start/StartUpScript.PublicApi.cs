using System.Numerics;
using Engine;

public sealed partial class StartUpScript
{
    [PublicAPI]
    public static void AdjustScale_Logo(SceneObject canvas, float scale) =>
        canvas.Find("UI/logo")?.LocalScale = new Vector3(scale, scale, 1);
}
