namespace LocalServer;

/// <summary>A letter to a player. It can be fetched from the time it is sent until its end.</summary>
internal readonly record struct Mail(int Id, long Sent, long End, string Title, string Line, string Text, string Rewards);
