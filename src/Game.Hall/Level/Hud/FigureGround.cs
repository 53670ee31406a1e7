using Engine;
using GameScene;
using static PlayGameResourceAsset;

/// <summary>
/// Lays a ground below the places of a day's figure, so that a pond or a tower is seen as one also when it is empty. Each look has a rim and
/// a floor for every place. It may have parts that follow the figure's edge, and others that stand there once.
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
        float middle = figure.Average(cell => cell.Place.X);
        var highest = Outermost(cell => -cell.Place.Y);
        var lowest = Outermost(cell => cell.Place.Y);
        bool hasRoomAbove = highest.Index + HexGrid.width < HexGrid.Count;

        foreach (var cell in figure)
        {
            // It goes with its place when that turns into a hole.
            var laid = groundPrefab.Clone(cell.Object);
            laid.Position = cell.Place with { Z = Object.Position.Z };
            Show("rim", true);
            Show("floor", true);
            Show("top", !figure.Exists(other => other.Index == cell.Index + HexGrid.width));
            Show("foot", !figure.Exists(other => other.Index == cell.Index - HexGrid.width));
            Show("crown", cell == highest && hasRoomAbove);
            Show("root", cell == lowest);

            void Show(string part, bool isThere)
            {
                string picture = $"Hex/Board/Ground/{look}/{part}";
                if (isThere && World.Pictures.Has(picture))
                    laid.Need<Sprite>(part).Source = picture;
            }
        }

        // Of several places at the same height, the one in the middle of the figure.
        HexCell Outermost(Func<HexCell, float> height)
        {
            float limit = figure.Min(height) + 0.01f;
            return figure.Where(cell => height(cell) <= limit).MinBy(cell => (MathF.Round(MathF.Abs(cell.Place.X - middle), 2), cell.Index))!;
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
