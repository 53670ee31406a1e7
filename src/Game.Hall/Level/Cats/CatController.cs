using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using GameScene;

/// <summary>The place of a cat that helps in the level. It carries the cat's figure and takes the taps on it.</summary>
public sealed partial class CatController : Component
{
    private const int PowerOfCheat = 100;

    private bool isCanStartTanlent;

    private static GameController Level => GameController.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;
    private static HexGrid Board => HexGrid.Instance;

    /// <summary>Shows the cat's id to developers.</summary>
    public WorldText? catId { get; set; }

    public WorldText? power { get; set; }

    /// <summary>The record of the cat in the level.</summary>
    [NotASetting]
    public CatInfo catInfo { get; private set; } = new();

    [NotASetting]
    public cat? Cat { get; private set; }

    private static CatsController Cats => CatsController.Instance;

    public void SetInfo(CatInfo info)
    {
        catInfo = info;
        catId?.Text = info.petId;
        Get<Purring>()?.CatId = QVFW.Cell.Number(info.petId);
        ShowCat(info.petId);
    }

    public void ShowCat(string catId)
    {
        if (!Cats.catDic.TryGetValue(catId, out var figure) || figure == null)
            return;

        Cat = figure;
        figure.Object.ActiveSelf = true;
        figure.Object.SetParent(Object, keepPlace: false);
        figure.Object.LocalPosition = Vector3.Zero;
        figure.show();
        GameUtility.SetAllChildLayer(figure.Object, "Layer2");
    }

    public void UpdatePower(int powerValue)
    {
        power?.Text = powerValue.ToString(CultureInfo.InvariantCulture);
        Cat?.SetMp(powerValue);
    }

    /// <summary>Fills the cat's bar when an item is used.</summary>
    /// <param name="position">The position of the item.</param>
    public void AddPower(Vector3 position) => Cat?.AddMp(position);

    public void SetSkillValue(int value) => Cat?.SetSkill(value);

    /// <param name="skill">A <see cref="PetSkillEnum"/>; 0 plays nothing.</param>
    /// <param name="param">The position in the world where the skill acts, if it has one.</param>
    public void PlaySkill(int skill, Vector3? param)
    {
        if (skill != 0)
            Cat?.PlaySkill(skill, param);
    }

    public void PlayTalent(int talent, Vector3? param)
    {
        if (talent != 0)
            Cat?.PlayTalent(talent, param);
    }

    public void HidePorcess() => Cat?.HidePorcess();

    public SceneObject? GetGameObject() => Cat?.Object;

    public void ShowHelp(bool show) => Cat?.Help(show);

    /// <summary>Shows what a tap on the cat would bring or clear. From then on the cat accepts taps.</summary>
    /// <param name="tanlent">Is not used.</param>
    public void SetTalentCatState(int tanlent, EffectCellInfo info)
    {
        Cat?.ShowTalent(info.cellInfo.type, info.cellInfo.level);
        isCanStartTanlent = true;
    }

    public IEnumerator SetTalentCatStateAsync(int tanlent, EffectCellInfo info, float delayTime)
    {
        yield return Wait.Seconds(delayTime);

        // The player may have used the talent already.
        bool isStillReady = tanlent == (int)PetTalentEnum.Add1CurrentAddMaterial
            ? Cats.WaitingMaterial != null : Cats.IsCanStartTalent((PetTalentEnum)tanlent);
        if (isStillReady)
            SetTalentCatState(tanlent, info);
    }

    protected override void Enabled() => GestrueController.OnAnyTapEventHandler += OnTapEvent;

    protected override void Disabled() => GestrueController.OnAnyTapEventHandler -= OnTapEvent;

    private void OnTapEvent(Vector2 screenPosition)
    {
        if (Level.GetGameState() != GameStateEnum.Playing
            || !(IsAt(Object) || IsAt(Cat?.TalentObj2.Object)))
        {
            return;
        }

        if (catInfo.petType == (int)PetTypeEnum.Skill)
        {
            if (Hud.IsCheat)
                Cats.UpdatePower(PowerOfCheat, default, isProperty: false);
        }
        else if (catInfo.petType == (int)PetTypeEnum.Talent && isCanStartTanlent)
            StartTalent(Board);

        bool IsAt(SceneObject? target) => GameUtility.IsClicked(new Vector3(screenPosition, 0), target);
    }

    private static void StartTalent(HexGrid board)
    {
        if (Cats.IsCanStartTalent(PetTalentEnum.ClearBadMaterial))
            board.Clear1BadMaterial();
        if (Cats.IsCanStartTalent(PetTalentEnum.AddGoodMaterial))
            board.Add1GoodMaterial();
        if (!Cats.IsCanStartTalent(PetTalentEnum.Add1CurrentAddMaterial))
            return;

        if (Cats.GetCatExternInfo(PetTypeEnum.Talent, (int)PetTalentEnum.Add1CurrentAddMaterial, needMatchCat: true).Length > 0)
            board.Add1CurrentAddMaterial(Cats.WaitingMaterial ?? new());
    }
}
