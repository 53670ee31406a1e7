using System.Collections;
using System.Numerics;
using GameScene;

// Cats, items, hints and lessons take part in the board's steps here. As it stands none does.
public sealed partial class HexGrid
{
    public void StartHelpTimer() { }

    public void RemoveHelpTimer() { }

    public void SetAllCellsHideHelp(bool onlyStopHelp) { }

    public bool IsCanClick4GameGuide(int index, int operate) => true;

    public IEnumerator UpdateGuide(bool skipCurrentGameVisitor) => Nothing();

    public bool ClickProperty(HexCell cell) => false;

    public void PropertyInvalid(HexCell cell) { }

    public bool ClickSkillMaterial(HexCell cell) => false;

    public IEnumerator UpdatePetsSkillAsync(float delaytime, bool isStartSkill) => Nothing();

    public IEnumerator UpdatePetsTalentAsync(float time) => Nothing();

    public IEnumerator StartBombByPetSkillAsync(List<HexCell> list, HexCell cell, float time) => Nothing();

    /// <summary>Sends a material to a point of the board, where it vanishes.</summary>
    public void StartProcess(HexCell cell, Vector3 composePostion) => cell.ClearCell(true, false);

    /// <summary>Marks the materials of a good move: one that the order needs, or one and the place where it composes.</summary>
    public void SetAllCellsShowHelp(List<int>? list) { }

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
