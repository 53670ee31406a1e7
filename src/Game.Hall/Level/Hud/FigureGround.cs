using Engine;
using GameScene;
using static PlayGameResourceAsset;

/// <summary>
/// Lays a ground below the places of a day's figure, so that a pond or a tower is seen as one also when it is empty. Each look has a rim
/// and a floor for every place. It may have parts that follow the figure's edge, and others that stand there once.
/// </summary>
public sealed class FigureGround : Component
{
    /// <summary>The ground of one place, with an object for each part.</summary>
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
        List<int> left = [.. HexGrid.Instance.cells.Where(cell => cell.IsOnMap && ground.Has(cell.Index)).Select(cell => cell.Index)];
        while (left.Count > 0)
        {
            var figure = HexGridCommonMethod.GetConIndexsAroundIndex(left, left[0]);
            LayFigure(ground.look, [.. figure.Select(HexGrid.Instance.GetCell)]);
            left = [.. left.Except(figure)];
        }
    }

    private void LayFigure(string look, List<HexCell> figure)
    {
        var crowned = figure.Where(cell => IsFree(cell.Index + HexGrid.width) && HasRoomAbove(cell)).ToList();
        var highest = Outermost(crowned, cell => -cell.Place.Y);
        var lowest = Outermost(figure, cell => cell.Place.Y);

        foreach (var cell in figure)
        {
            // It goes with its place when that turns into a hole.
            var laid = groundPrefab.Clone(cell.Object);
            laid.Position = cell.Place with { Z = Object.Position.Z };
            Show("rim", true);
            Show("floor", true);
            Show("top", IsFree(cell.Index + HexGrid.width));
            Show("foot", IsFree(cell.Index - HexGrid.width));
            Show("crown", cell == highest);
            Show("root", cell == lowest);

            void Show(string part, bool isThere)
            {
                string picture = $"Hex/Board/Ground/{look}/{part}";
                if (isThere && World.Pictures.Has(picture))
                    laid.Need<Sprite>(part).Source = picture;
            }
        }

        bool IsFree(int place) => !figure.Exists(cell => cell.Index == place);
    }

    /// <summary>Whether something tall can stand on a place. In the uppermost row, every second place touches the tray's edge.</summary>
    private static bool HasRoomAbove(HexCell cell) => cell.Index + HexGrid.width < HexGrid.Count || cell.coordinates.x % 2 == 1;

    /// <summary>The place with the least value. Of several, the one in the middle.</summary>
    private static HexCell? Outermost(List<HexCell> cells, Func<HexCell, float> value)
    {
        float limit = cells.Select(value).DefaultIfEmpty().Min() + 0.01f;
        var outermost = cells.Where(cell => value(cell) <= limit).ToList();
        return outermost.ElementAtOrDefault(outermost.Count / 2);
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
