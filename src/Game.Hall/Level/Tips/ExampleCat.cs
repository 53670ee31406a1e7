using System.Numerics;
using Engine;

namespace Review;

/// <summary>The cat beside an example, whose energy fills with the stars that fly to it.</summary>
public sealed class ExampleCat : Component
{
    private const int FullEnergy = 6;

    private int energy;

    public void Gain(int stars, Vector3 position)
    {
        var flights = Object.Need("Stars");
        var (from, to) = (flights.ToLocal(position), flights.ToLocal(Object.Need("bar").Position));
        for (int i = 0; i < stars; i++)
        {
            var star = World.Templates.Make("Prefabs/PlayGameScene/ComposeTips/Star", flights);
            star.LocalPosition = from;
            var bow = Vector3.Lerp(from, to, 0.5f) + Vector3.UnitX * Vector3.Distance(from, to) * (0.2f + 0.1f * i);
            star.MoveAlong([from, bow, to], 0.7f, curved: true).After(0.1f * i).Ease(Ease.OutQuad).Then(star.Destroy);
        }
        After(0.2f, () => Show(energy + stars));
    }

    public void Empty()
    {
        StopRoutines();
        KVX.VantorFunction.DestroyAllChild(Object.Need("Stars"));
        Show(0);
    }

    private void Show(int value)
    {
        energy = value;
        Object.Need<Image>("bar/Fill").FillAmount = (float)energy / FullEnergy;
        Object.Write("bar/Text", $"{energy}/{FullEnergy}");
        Object.GetBelow<mao_d>()?.Play(energy > FullEnergy / 2 ? "gaoxing" : "zz2", loop: true, 1);
    }
}
