using System.Collections;
using System.Numerics;
using GameScene;

// Cats and items take part in the board's steps here. As it stands none does.
public sealed partial class HexGrid
{
    public bool ClickProperty(HexCell cell) => false;

    public void PropertyInvalid(HexCell cell) { }

    public bool ClickSkillMaterial(HexCell cell) => false;

    public IEnumerator UpdatePetsSkillAsync(float delaytime, bool isStartSkill) => Nothing();

    public IEnumerator UpdatePetsTalentAsync(float time) => Nothing();

    public IEnumerator StartBombByPetSkillAsync(List<HexCell> list, HexCell cell, float time) => Nothing();

    /// <summary>Sends a material to a point of the board, where it vanishes.</summary>
    public void StartProcess(HexCell cell, Vector3 composePostion) => cell.ClearCell(true, false);

    /// <summary>The player taps the talent cat. False when the board is busy or there is nothing to do.</summary>
    public bool Clear1BadMaterial() => false;

    /// <inheritdoc cref="Clear1BadMaterial"/>
    public bool Add1GoodMaterial() => false;

    /// <inheritdoc cref="Clear1BadMaterial"/>
    public bool Add1CurrentAddMaterial(EffectCellInfo info) => false;

    /// <summary>Makes room in the middle of a full board.</summary>
    public bool Clear1CellArround() => false;

    private static IEnumerator Nothing()
    {
        yield break;
    }
}
