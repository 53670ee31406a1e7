using System.Collections;
using System.Globalization;
using Engine;
using GameScene;
using static PlayGameResourceAsset;

// Explains cats, obstacles and items when the player first meets them.
public sealed partial class CatsController
{
    internal const int SkillIntroduction = 1, LevelIntroduction = 2;
    private const float BeforeIntroduction = 1, BetweenMoves = 0.7f, TappingPause = 0.5f;

    private Routine? skillIntroduction;

    private static DialogManager Popups => DialogManager.Instance;

    /// <summary>Whether a day's board is played. The table goes by days, and boards of other levels have the same numbers.</summary>
    private static bool IsDay => Session.GetGameType() is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel;

    /// <summary>Explains what is new in the level. If nothing is, explains a new item.</summary>
    public IEnumerator ShowIntroductionIfNeeded()
    {
        yield return UntilHandRests(BeforeIntroduction, () => IsHandAtBoard);
        if (Session.GetGameState() == GameStateEnum.Playing && !ShowIntroductionIfNeeded(LevelIntroduction))
            PropertyController.Instance.ShowIntroductionDialogIfNeeded();
    }

    /// <param name="typeId">1 for the skill of the player's cat, 2 for the new things of the level.</param>
    /// <returns>Whether there was something to explain.</returns>
    public bool ShowIntroductionIfNeeded(int typeId)
    {
        string catId = GetCatId((int)PetTypeEnum.Skill);
        string? id = typeId switch
        {
            SkillIntroduction => GetSkill(catId).ToString(CultureInfo.InvariantCulture),
            LevelIntroduction when IsDay => LoadIntroductionLevel(Session.GetLevel())?.id,
            _ => null,
        };
        if (id == null || GetFinished(typeId)?.Contains(id) == true)
            return false;

        SaveFinished(typeId, id);
        var card = Popups.ShowIntroductionDialog(catId, typeId.ToString(CultureInfo.InvariantCulture), id, OnClick);
        if (catId.Length > 0)
            card.Object.Need<Image>("CatImage").Source = $"Cat/Sitting/{catId}";

        // The finger is still about the board.
        Settling.UntilTapsPause(card.Object, TappingPause);
        Hud.AddDialog(DialogManager.INTRODUCTION_POPUP_NAME);
        return true;
    }

    /// <summary>
    /// Explains the skill as soon as the board is at rest. The player then has seen what the skill does, and no explanation covers a chain
    /// of compositions, nor comes between the two taps of a move. A level that has ended explains nothing any more: a gift that comes with
    /// the defeat would be a mockery. The next use of the skill is explained then.
    /// </summary>
    private void ExplainSkillAtRest()
    {
        skillIntroduction?.Stop();
        skillIntroduction = Run(Explain());

        IEnumerator Explain()
        {
            yield return UntilHandRests(BetweenMoves,
                () => IsHandAtBoard || Board.IsMapLocked() || IsAtCounter || GestrueController.Instance.IsExistDialogPopup());
            if (!Session.Phase.IsDecided)
                ShowIntroductionIfNeeded(SkillIntroduction);
        }
    }

    private bool IsHandAtBoard => World.Input.IsPressed || HexCell.previousSelected != null;

    private static bool IsAtCounter => Session.GetGameState() == GameStateEnum.Cooking;

    /// <summary>
    /// Waits until the player pauses. A card that opened under the finger would take its tap, which counts only a moment later. After a
    /// loss nobody taps the board any more.
    /// </summary>
    private IEnumerator UntilHandRests(float seconds, Func<bool> isBusy)
    {
        float rest = 0;
        while (rest < seconds && Session.GetGameState() != GameStateEnum.Failed)
        {
            yield return null;
            rest = isBusy() ? 0 : rest + World.Time.Delta;
        }
    }

    public static IntroductionLevel? LoadIntroductionLevel(int level)
    {
        string number = level.ToString(CultureInfo.InvariantCulture);
        return LevelTable.Read<IntroductionLevelList>(ConfigLevel_Introducition_File).datas.Find(row => row.level == number);
    }

    /// <summary>The ids of all that was explained before, in any level.</summary>
    /// <param name="typeId"><see cref="SkillIntroduction"/> or <see cref="LevelIntroduction"/>. Cats' skills have a file of their
    /// own.</param>
    public static List<string>? GetFinished(int typeId) => LevelFiles.ReadOrDelete<List<string>>(FinishedFile(typeId));

    /// <summary>Records that something was explained.</summary>
    public static void SaveFinished(int typeId, string id) => DoSaveFinished(new IntroSt { typeId = typeId, id = id });

    /// <inheritdoc cref="SaveFinished"/>
    public static void DoSaveFinished(IntroSt obj) =>
        LevelFiles.Write(FinishedFile(obj.typeId), (List<string>)[.. GetFinished(obj.typeId) ?? [], obj.id]);

    /// <summary>Called when the player has read the explanation.</summary>
    public void OnClick()
    {
        Popups.CloseDialog(DialogManager.INTRODUCTION_POPUP_NAME);
        Hud.RemoveDialog(DialogManager.INTRODUCTION_POPUP_NAME);
        PropertyController.Instance.ShowIntroductionDialogIfNeeded();
    }

    private static string FinishedFile(int typeId) =>
        GameData_Path + (typeId == SkillIntroduction ? GameData_IntroductionSkillFinished_File : GameData_IntroductionLevelFinished_File);

    /// <summary>An explanation that the player has seen.</summary>
    public struct IntroSt
    {
        /// <summary>What was explained: 1 for a cat's skill, 2 for something new in a level.</summary>
        public int typeId;
        public string id;
    }
}

namespace GameScene
{
    /// <summary>The explanation of a level, shown when it is first played.</summary>
    [Serializable]
    public class IntroductionLevel
    {
        public string level = "";

        /// <summary>Not read: these rows only name materials and obstacles.</summary>
        public string typeId = "";

        /// <summary>The row of the explanation.</summary>
        public string id = "";
    }

    [Serializable]
    public class IntroductionLevelList
    {
        public List<IntroductionLevel> datas = [];
    }
}
