using System.Globalization;
using QVFW;

/// <summary>What the tower keeps of its rivals.</summary>
public sealed partial class PKScript
{
    /// <summary>A stall of the tower with the rival who holds it, and the three items that the rival fields.</summary>
    public struct Robotdata
    {
        public string name; // "" in the player's own stall
        public string img; // the kind of head and its number, parted by "$"
        public int score;
        public long duration; // since when the stall is held, in seconds of the game's clock

        /// <summary>
        /// The item for the first thing that the floor asks for: its place among the wares of its kind, its id, its level, and what it is
        /// worth for the label. The second item and the cat follow in the same way.
        /// </summary>
        public int zodiziindex;
        public int zodiziid;
        public int zodiziLevel;
        public int zodiziValue;

        public int sweetindex;
        public int sweetid;
        public int sweetLevel;
        public int sweetValue;
        public int catindex;
        public int catid;
        public int catLevel;
        public int catValue;

        public readonly bool IsEmpty => string.IsNullOrEmpty(name);

        /// <summary>
        /// Reads a stall as <see cref="ToString"/> writes it, with the fields in their order: "name,0$1,5200,1700000000,4,1005,9,33,…".
        /// </summary>
        public static Robotdata Parse(string text)
        {
            string[] cells = text.Split(',');

            int Number(int index) => Cell.NumberAt(cells, index);

            return new Robotdata
            {
                name = cells[0], img = cells.ElementAtOrDefault(1) ?? "", score = Number(2),
                duration = Cell.Long(cells.ElementAtOrDefault(3)),
                zodiziindex = Number(4), zodiziid = Number(5), zodiziLevel = Number(6), zodiziValue = Number(7),
                sweetindex = Number(8), sweetid = Number(9), sweetLevel = Number(10), sweetValue = Number(11),
                catindex = Number(12), catid = Number(13), catLevel = Number(14), catValue = Number(15),
            };
        }

        public override readonly string ToString() => string.Create(
            CultureInfo.InvariantCulture,
            $"{name},{img},{score},{duration},{zodiziindex},{zodiziid},{zodiziLevel},{zodiziValue},{sweetindex},{sweetid},{sweetLevel},"
            + $"{sweetValue},{catindex},{catid},{catLevel},{catValue}");
    }
}
