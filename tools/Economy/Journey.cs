namespace Economy;

/// <summary>Leads a player through the days, from one shop level to the next.</summary>
internal sealed class Journey(Content content)
{
    private static readonly double[] sittings = [8 * 60, 12.5 * 60, 18.5 * 60, 21.5 * 60];

    private readonly ILookup<int, Row> tasks = content.Read(Content.Dialog + "task_main")
        .ToLookup(task => (int)task.Number("unlockShopLevel"));

    public Player Player { get; } = new(new Shop(content));

    /// <summary>Minutes since the first start, nights included.</summary>
    public double Clock { get; private set; }

    public double Played { get; private set; }

    /// <summary>Asks at the end of every minute whether the next level is bought, until the top or the last day.</summary>
    public void Run(int days, Func<Journey, bool> reached)
    {
        var start = sittings[0];
        var tasksLeft = TaskMinutes();
        for (var day = 0; day < days && Player.Level < Curves.Top; day++)
        {
            for (var sitting = 0; sitting < sittings.Length && Player.Level < Curves.Top; sitting++)
            {
                var now = (day * 1440) + sittings[sitting] - start;
                if (now > Clock) Player.ComeBack(now - Clock);
                Clock = Math.Max(now, Clock);
                for (var left = day == 0 && sitting == 0 ? 50 : 16; left > 0 && Player.Level < Curves.Top; left -= 2)
                {
                    Player.Play(left == 16 ? 8 : 2);
                    Clock += 2;
                    Played += 2;
                    tasksLeft -= 2;
                    if (tasksLeft > 0 || !reached(this)) continue;
                    tasksLeft = TaskMinutes();
                }
            }
            Player.EndDay();
        }
    }

    /// <summary>A task takes a minute or two of doing; its reward comes with it.</summary>
    private double TaskMinutes()
    {
        var level = Player.Level;
        foreach (var task in tasks[level])
        {
            double gold = 0, hearts = 0, fish = 0, diamonds = 0;
            foreach (var entry in task.Text("reward").Split('#').Select(text => text.Split(',')))
            {
                var growth = entry[2].Split('-');
                var amount = growth.Length < 4
                    ? double.Parse(entry[2])
                    : double.Parse(growth[2]) * Math.Pow(double.Parse(growth[3]), level);
                if (entry is ["5", "9", _]) gold += amount;
                else if (entry is ["5", "10", _]) hearts += amount;
                else if (entry is ["5", "2", _]) fish += amount;
                else if (entry is ["5", "1", _]) diamonds += amount;
            }
            Player.TakeTask(gold, hearts, fish, diamonds);
        }
        return tasks[level].Count() * (level < 4 ? .8 : 2.5);
    }
}
