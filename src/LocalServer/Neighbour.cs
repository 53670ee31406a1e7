namespace LocalServer;

/// <summary>Somebody who runs a cafe in the same town, played by nobody.</summary>
internal sealed class Neighbour
{
    public int Id { get; set; }
    public string Name { get; set; } = "";

    /// <summary>1 for a man, 0 for a woman.</summary>
    public int Sex { get; set; }

    /// <summary>The portrait, as <see cref="Player.Head"/>.</summary>
    public string Head { get; set; } = "";

    /// <summary>The name of the cafe.</summary>
    public string Cafe { get; set; } = "";

    /// <summary>How much they play: 1 is a player of middling habits.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>For how many days they had their cafe when the game was first played here.</summary>
    public int Age { get; set; }

    /// <summary>Their own sentences for chats and comments.</summary>
    public List<string> Words { get; set; } = [];

    /// <summary>About one in six wears a member's crown.</summary>
    public bool IsVip => Town.Draw(Id, 3).Next(6) == 0;
}
