/*
 * Places one row of obstacles for each call of Add, which picks a kind and a direction and leaves
 * the pieces to that kind's method. The direction, way, is 1 to send the cat right and -1 to send
 * it left. The random source is shared with the level's opening, so another draw here changes the
 * later rows too.
 */
namespace MiniGames.Tools.CatGame;

/// <summary>Puts things into a falling cat's way. Each kind is new in one level, and may come up in all later ones.</summary>
internal sealed class Obstacles(LevelSketch sketch, int level, Random random)
{
    private (int Level, Action<float, float, int> Add)[] Kinds =>
        [(1, Shelf), (4, Pegs), (7, Seesaw), (10, Mill), (11, Spring), (14, Trapdoor), (22, Funnel), (31, Stairs), (42, Cannon)];

    /// <param name="x">Where the cat comes down.</param>
    public void Add(float x, float y, bool isFirst)
    {
        var known = Array.FindAll(Kinds, kind => kind.Level <= level);
        // Kinds has to stay sorted by level, as the last known one counts as the newest: level 7
        // starts with a Seesaw, level 8 with any of the first three.
        var chosen = isFirst && known[^1].Level == level ? known[^1] : known[random.Next(known.Length)];

        // Near a wall the cat is sent back towards the middle.
        int way = Math.Abs(x) > 1.8f ? -Math.Sign(x) : random.Next(2) * 2 - 1;
        chosen.Add(Math.Clamp(x, -4.2f, 4.2f), y, way);
    }

    private void Shelf(float x, float y, int way) => sketch.Add("Shelf", x + way * 0.2f, y, -way * random.Between(20, 32));

    private void Pegs(float x, float y, int way)
    {
        float first = x - way * random.Between(0.5f, 0.8f);
        for (int k = -3; k <= 3; k++)
        {
            // With x = 0, way = 1 and an offset of 0.6, pegs stand at -3.3, -0.6, 2.1 and 4.8; the
            // rest would lie beyond 4.9.
            if (Math.Abs(first + k * 2.7f) < 4.9f)
                sketch.Add("Peg", first + k * 2.7f, y - Math.Abs(k) % 2 * 0.6f);
        }
    }

    private void Seesaw(float x, float y, int way) => sketch.Add("Seesaw", Math.Clamp(x - way * 0.6f, -3.4f, 3.4f), y);

    private void Mill(float x, float y, int way) =>
        sketch.Add("Mill", Math.Clamp(x - way * 0.4f, -3.7f, 3.7f), y, random.Next(90)).SetAttributeValue("spin", -way * (50 + level / 2));

    private void Spring(float x, float y, int way) => sketch.Add("Spring", x, y, -way * random.Between(18, 28));

    private void Cannon(float x, float y, int way) => sketch.Add("AimedSpring", x, y, -way * random.Between(22, 40));

    private void Trapdoor(float x, float y, int way) => sketch.Add("Trapdoor", Math.Clamp(x - way * 0.6f, -4.2f, 4.2f), y);

    private void Funnel(float x, float y, int way)
    {
        // The limit keeps both shelf centres within 4.7 of the middle.
        float mouth = Math.Clamp(x + way * 1.9f, -2.4f, 2.4f);
        sketch.Add("Shelf", mouth - 2.3f, y, -30);
        sketch.Add("Shelf", mouth + 2.3f, y, 30);
    }

    private void Stairs(float x, float y, int way)
    {
        for (int k = -1; k <= 2; k++)
            sketch.Add("Peg", x + way * k * 0.9f, y + 0.3f - k * 0.45f);
    }
}
