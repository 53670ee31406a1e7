using System.Collections;
using System.Globalization;
using Engine;
using GameScene;
using static PlayGameResourceAsset;

/// <summary>Tells the player in a short sentence what is special about a day, when they come to its board.</summary>
public sealed class DayIdeaSign : Component
{
    // By then the level has begun to explain what is new in it.
    private const float BeforeIdea = 0.6f;

    private bool isTold;

    public Text text { get; set; } = null!;

    public Timeline sign { get; set; } = null!;

    private static GameController Level => GameController.Instance;

    /// <summary>Shows the idea of the level once, if it is a day that has one. No popup may hide it.</summary>
    public void Show()
    {
        bool isDay = Level.GetGameType() is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel;
        if (isTold || !isDay || IdeaOf(Level.GetLevel()) is not { } idea)
            return;

        isTold = true;
        Run(ShowUncovered(idea));
    }

    private IEnumerator ShowUncovered(string idea)
    {
        yield return Wait.Seconds(BeforeIdea);
        yield return Wait.Until(() => GameCanvasController.Instance.dialogTool.GetCount() == 0);
        if (Level.GetGameState() != GameStateEnum.Playing)
            yield break;

        text.Text = idea;
        sign.Object.ActiveSelf = true;
        sign.Replay();
    }

    protected override void Started() => sign.Object.ActiveSelf = false;

    private static string? IdeaOf(int day)
    {
        string number = day.ToString(CultureInfo.InvariantCulture);
        return LevelTable.Read<DayIdeaList>(ConfigLevel_DayIdeas_File).datas.Find(row => row.id == number)?.idea;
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
    }

    [Serializable]
    public class DayIdeaList
    {
        public List<DayIdea> datas = [];
    }
}
