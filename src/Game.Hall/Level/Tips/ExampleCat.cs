/*
 * Serves an example's board as its ILevelCats: it keeps the energy last passed to Show, reports it
 * through GetPower and mirrors it on the cat's figure.
 */
using Engine;
using GameScene;

namespace Review;

/// <summary>The cat beside an example. Its bar fills with the stars that fly to it.</summary>
internal sealed class ExampleCat : ILevelCats
{
    private const int Breed = 1, FullEnergy = 6;

    private readonly cat figure;
    private int energy;

    public ExampleCat(cat figure)
    {
        this.figure = figure;
        figure.initcat(Breed, FullEnergy, mp: 0, skill: 0);
        var model = figure.Object.GetBelow<mao_d>()!;
        model.Object.ActiveSelf = true;
        model.Play("dz1", loop: true, 1);
    }

    public int GetPower() => energy;

    public SceneObject GetSkillCatGameObject() => figure.Object;

    public void Show(int power)
    {
        // Stored as given, without a limit at FullEnergy, so GetPower returns 7 after Show(7);
        // zero or less takes the TipsSetMp branch.
        energy = power;
        if (power > 0)
            figure.SetMp(power);
        else
            figure.TipsSetMp();
    }
}
