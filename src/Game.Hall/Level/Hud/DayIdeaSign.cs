using System.Collections;
using System.Globalization;
using Engine;
using GameScene;
using static PlayGameResourceAsset;

/// <summary>
/// Tells the player in a short sentence what is special about a day, when they come to its board. A tap on its lamp tells it again, and how
/// to go about it.
/// </summary>
public sealed class DayIdeaSign : Component
{
    // By then the level has begun to explain what is new in it.
    private const float BeforeIdea = 0.6f;

    private const string Short = "idea", Long = "advice";

    private const int FirstLesson = 1;
    private const string WhatLessonsAsk = "学新饮品，先把料备齐";

    private Routine? telling;

    public Text text { get; set; } = null!;

    public Timeline sign { get; set; } = null!;

    /// <summary>The button that tells the idea again, with the advice that it has. Days without an idea have none.</summary>
    public Button lamp { get; set; } = null!;

    /// <summary>Whether the player has the idea before them.</summary>
    internal bool IsRead => sign.Object.ActiveSelf;

    private static GameController Level => GameController.Instance;
    private static List<DayIdea> Ideas => LevelTable.Read<DayIdeaList>(ConfigLevel_DayIdeas_File).datas;

    /// <summary>
    /// Shows the idea of the level once, if it is a day that has one. The first lesson of a drink says what it is for. No popup and no
    /// notice may hide that.
    /// </summary>
    public void Show()
    {
        if (telling != null)
            return;

        if (Level.Idea is { Length: > 0 } idea)
        {
            lamp.Object.ActiveSelf = true;
            telling = Run(ShowUncovered(idea));
        }
        else if (Level.GetGameType() == GameTypeEnum.UnlockZodiziLevel && Level.GetLevel() == FirstLesson)
        {
            telling = Run(ShowUncovered(WhatLessonsAsk));
        }
    }

    /// <summary>What is special about a level, or null if it isn't a day that has an idea.</summary>
    internal static string? IdeaOf(GameTypeEnum type, int level) =>
        type is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel ? IdeaOf(level) : null;

    /// <summary>Whether an idea asks to wait with what could be done at once.</summary>
    internal static bool IsToWait(string idea) => Ideas.Exists(row => row.idea == idea && row.waits);

    /// <summary>What to try next, for who has lost a day with this idea. Some ideas have no such advice.</summary>
    internal static string AdviceFor(string idea) => Ideas.Find(row => row.idea == idea)?.next ?? "";

    /// <summary>Says that too little of a material is left for the day, where advice for it would mislead, and what still helps.</summary>
    /// <returns>Whether that is so.</returns>
    internal bool TellOfLack()
    {
        if (HexGrid.Instance.Supply.Lacking is not { } lacking)
            return false;

        Tell($"剩下的{lacking}不够客人要的，也不会再来了。用道具或猫咪补一补，或者重新开始", Long);
        return true;
    }

    protected override void Started()
    {
        sign.Object.ActiveSelf = false;
        lamp.AddClickMethod(() => TellMore(Level.Idea ?? ""));
    }

    private IEnumerator ShowUncovered(string idea)
    {
        yield return Wait.Seconds(BeforeIdea);
        yield return Wait.Until(() => GameCanvasController.Instance.dialogTool.GetCount() == 0 && !GameRule.Task.IsAnnouncing);

        // Who has tapped the lamp by now is reading more than this.
        if (Level.GetGameState() == GameStateEnum.Playing && !IsRead)
            Tell(idea, Short);
    }

    private void TellMore(string idea)
    {
        if (TellOfLack())
            return;

        string advice = AdviceFor(idea);
        if (advice.Length == 0)
            Tell(idea, Short);
        else
            Tell(char.IsPunctuation(idea[^1]) ? idea + advice : $"{idea}。{advice}", Long);
    }

    private void Tell(string words, string motion)
    {
        text.Text = words;
        text.Wrap = motion == Long;
        sign.Object.ActiveSelf = true;
        sign.Play(motion);
    }

    private static string? IdeaOf(int day)
    {
        string number = day.ToString(CultureInfo.InvariantCulture);
        return Ideas.Find(row => row.id == number)?.idea;
    }
}

namespace GameScene
{
    /// <summary>What is special about a day, in the player's words.</summary>
    [Serializable]
    public class DayIdea
    {
        public string id = "";
        public string idea = "";

        /// <summary>Whether it asks to wait with what could be done at once. Hints then wait, too.</summary>
        public bool waits;

        /// <summary>What to try next, for who has lost the day.</summary>
        public string next = "";
    }

    [Serializable]
    public class DayIdeaList
    {
        public List<DayIdea> datas = [];
    }
}
