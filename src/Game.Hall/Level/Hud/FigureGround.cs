using Engine;
using GameScene;
using static PlayGameResourceAsset;

/// <summary>Lays a ground below the places of a day's figure, so that a pond or a tower is seen as one also when it is empty.</summary>
public sealed class FigureGround : Component
{
    /// <summary>The ground of one place, with its parts "rim" and "floor".</summary>
    public SceneObject groundPrefab { get; set; } = null!;

    private static GameController Level => GameController.Instance;

    protected override void Started()
    {
        if (Level.GetGameType() is not (GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel))
            return;

        int day = Level.GetLevel();

        // A day that is continued keeps its board, and may have begun before this figure was drawn.
        if (Level.Idea != DayIdeaSign.IdeaOf(Level.GetGameType(), day))
            return;

        foreach (var ground in LevelTable.Read<DayGroundList>(ConfigLevel_DayGrounds_File).datas.Where(row => row.days.Contains(day)))
            Lay(ground);
    }

    private void Lay(DayGround ground)
    {
        foreach (var cell in HexGrid.Instance.cells.Where(cell => cell.IsOnMap && ground.Has(cell.Index)))
        {
            // It goes with its place when that turns into a hole.
            var laid = groundPrefab.Clone(cell.Object);
            laid.Position = cell.Place with { Z = Object.Position.Z };
            foreach (string part in (string[])["rim", "floor"])
                laid.Need<Sprite>(part).Source = $"Hex/Board/Ground/{ground.look}/{part}";
        }
    }
}

namespace GameScene
{
    /// <summary>The ground of a figure on the boards of some days. A day may have several.</summary>
    [Serializable]
    public class DayGround
    {
        public int[] days = [];

        /// <summary>The name of its pictures.</summary>
        public string look = "";

        /// <summary>The rows of the board, the uppermost first, with a # for each place of the ground.</summary>
        public string[] rows = [];

        internal bool Has(int place) => rows[HexGrid.height - 1 - place / HexGrid.width][place % HexGrid.width] == '#';
    }

    [Serializable]
    public class DayGroundList
    {
        public List<DayGround> datas = [];
    }
}
