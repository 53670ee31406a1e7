using System.Globalization;
using Engine;
using GameScene;
using static PlayGameResourceAsset;

/// <summary>Tells the player in a short sentence what is special about a day, when its first visitor comes.</summary>
public sealed class DayIdeaSign : Component
{
    public WorldText text { get; set; } = null!;

    public Timeline sign { get; set; } = null!;

    private static GameController Level => GameController.Instance;

    /// <summary>Shows the idea of the level, if it is a day that has one.</summary>
    public void Show()
    {
        if (Level.GetGameType() is not (GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel) || IdeaOf(Level.GetLevel()) is not { } idea)
            return;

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
